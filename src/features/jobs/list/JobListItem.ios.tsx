import { t } from '#/core/text';
import { ListRow } from '#/ui/lists/ListRow';
import { AssignmentListItemWithPeriod } from '../AssignmentListItemWithPeriod';
import type { Job } from './findJobs';
import { onNavigate } from './onNavigate';

type Props = { job: Job; onDismiss: (job: Job) => void; onUndo: (job: Job) => void };

export const JobListItem = ({ job, onDismiss, onUndo }: Props) => (
  <ListRow
    onPress={() => onNavigate(job)}
    menuOpts={[
      job.isRejected
        ? { text: t('Undo'), handler: () => onUndo(job) }
        : { text: t('dismiss'), handler: () => onDismiss(job) },
    ]}
  >
    <AssignmentListItemWithPeriod vacancy={job.vacancy} />
  </ListRow>
);
