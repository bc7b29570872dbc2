/*
 * Lists the jobs to choose from and marks the selected one. Entries are keyed by their own id, but
 * selected by the id of the job inside, and the position goes along with the choice.
 */
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { FormSelectable } from '#/ui/pickers/FormSelectable';
import { useSelectJob } from './useSelectJob';

export const ClockInOutJob = () => {
  const { jobs, selectedJobId, onSelect } = useSelectJob();
  return (
    <PageFrame title={t(isIos ? 'Select Job' : 'Select job')}>
      {jobs.map(({ id, job, isPrimary, positionId }) => (
        <FormSelectable
          key={id}
          label={`${job?.name ?? ''}${isPrimary ? ' (Primary)' : ''}`}
          selected={job?.id === selectedJobId}
          onPress={() => onSelect(job?.id, positionId)}
        />
      ))}
    </PageFrame>
  );
};
