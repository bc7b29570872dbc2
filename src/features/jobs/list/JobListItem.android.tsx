/*
 * Draws one job on Android as a row that opens it when pressed, with a menu to accept, dismiss or
 * undo.
 */
import { t } from '#/core/text';
import { ListRow } from '#/ui/lists/ListRow';
import { AssignmentListItemWithPeriod } from '../AssignmentListItemWithPeriod';
import type { Job } from './findJobs';
import { onNavigate } from './onNavigate';
import { useJobRejection } from './useJobRejection';

type Props = {
  job: Job;
  /** The job is being accepted. */
  isBusy: boolean;
  /** Not given while any job is being accepted. */
  onAccept?: (job: Job) => void;
};

export const JobListItem = ({ job, isBusy, onAccept }: Props) => {
  const { onDismiss, onUndo, isUndoing } = useJobRejection(job);
  if (isUndoing) return null;
  // A dismissed job can only be restored. Any other can be dismissed, and accepted too if a
  // handler was given: while some job is being accepted, the menu holds just the dismissal.
  const menuOpts = job.isRejected
    ? [{ text: t('Undo'), handler: onUndo }]
    : [
        ...(onAccept ? [{ text: t('accept'), handler: () => onAccept(job) }] : []),
        { text: t('dismiss'), handler: onDismiss },
      ];
  return (
    <ListRow onPress={() => onNavigate(job)} menuOpts={menuOpts} isBusy={isBusy}>
      <AssignmentListItemWithPeriod vacancy={job.vacancy} />
    </ListRow>
  );
};
