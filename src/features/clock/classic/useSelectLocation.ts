/*
 * Offers the schools where somebody may clock, next to their present status, and passes the chosen
 * one on. The job page comes next unless the job is already settled.
 */
import { CLOCK_JOB, CLOCK_LOCATION } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useEmployment } from '#/core/session/useEmployment';
import { useGetClockStatusQuery } from '../operations.generated';
import { nextPageAfterChoice } from './nextPageAfterChoice';
import { getJobs, getLocations } from './workPlaces';

export function useSelectLocation() {
  const navigation = useTypedNavigation();
  const params = useRouteParams(CLOCK_LOCATION);
  const employment = useEmployment();
  // The main page has just asked for it.
  const { data, isLoading: loading } = useGetClockStatusQuery();
  return {
    locations: getLocations(employment),
    selectedLocationId: params.locationId,
    clockStatus: data?.user?.clockInStatus ?? undefined,
    loading,
    onSelect: (locationId: string) => {
      const [job, ...others] = getJobs(employment, locationId);
      // The job page is left out only where the school has a single job and it is the one in the
      // params: with jobs A and B, or with A alone but B in the params, the question is still
      // asked.
      const isJobKnown = job?.job && others.length === 0 && job.job.id === params.jobId;
      if (!isJobKnown) navigation.navigate(CLOCK_JOB, { ...params, locationId });
      else navigation.navigate(nextPageAfterChoice(params), { ...params, locationId, positionId: job.positionId });
    },
  };
}
