/*
 * Draws one job on iOS as a row that opens it when pressed and has a single menu action, undo for
 * a dismissed job and dismiss for any other.
 */
import { t } from '#/core/text';
import { ListRow } from '#/ui/lists/ListRow';
import { AssignmentListItemWithPeriod } from '../AssignmentListItemWithPeriod';
import type { Job } from './findJobs';
import { onNavigate } from './onNavigate';
import { useJobRejection } from './useJobRejection';

export const JobListItem = ({ job }: { job: Job }) => {
  const { onDismiss, onUndo, isUndoing } = useJobRejection(job);
  // The row disappears as soon as the undo begins.
  if (isUndoing) return null;
  return (
    <ListRow
      onPress={() => onNavigate(job)}
      menuOpts={[job.isRejected ? { text: t('Undo'), handler: onUndo } : { text: t('dismiss'), handler: onDismiss }]}
    >
      <AssignmentListItemWithPeriod vacancy={job.vacancy} />
    </ListRow>
  );
};
