/*
 * Lists the jobs that the employment offers and marks the one whose id the route already carries.
 * A press moves on with the route's params plus the chosen job and its position, so the choices
 * travel from page to page in the route.
 */
import { isIos } from '#/core/platform';
import { CLOCK_JOB } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { PageFrame } from '#/ui/page/PageFrame';
import { FormSelectable } from '#/ui/pickers/FormSelectable';
import { useEmployment } from '../useEmployment';
import { nextPageAfterChoice } from './nextPageAfterChoice';
import { getJobs } from './workPlaces';

export const ClockInOutJob = () => {
  const navigation = useTypedNavigation();
  // nextPageAfterChoice gets these as they were before the press, without the new job.
  const params = useRouteParams(CLOCK_JOB);
  return (
    <PageFrame title={t(isIos ? 'Select Job' : 'Select job')}>
      {getJobs(useEmployment()).map(({ id, job, isPrimary, positionId }) => (
        <FormSelectable
          key={id}
          label={`${job?.name ?? ''}${isPrimary ? ' (Primary)' : ''}`}
          selected={job?.id === params.jobId}
          onPress={() => navigation.navigate(nextPageAfterChoice(params), { ...params, jobId: job?.id, positionId })}
        />
      ))}
    </PageFrame>
  );
};
