/*
 * Offers the jobs at the chosen school and passes the choice on to the comment page or the main
 * page.
 */
import { CLOCK_JOB } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useEmployment } from '#/core/session/useEmployment';
import { nextPageAfterChoice } from './nextPageAfterChoice';
import { getJobs } from './workPlaces';

export function useSelectJob() {
  const navigation = useTypedNavigation();
  const params = useRouteParams(CLOCK_JOB);
  return {
    jobs: getJobs(useEmployment(), params.locationId),
    selectedJobId: params.jobId,
    // A job is listed under its position, so both ids go on together; the other params stay as
    // they were.
    onSelect: (jobId: string | undefined, positionId: string) =>
      navigation.navigate(nextPageAfterChoice(params), { ...params, jobId, positionId }),
  };
}
