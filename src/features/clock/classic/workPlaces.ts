import { currentPositionsOf } from '#/core/access/timeKeeping';
import type { OrgUser } from '#/core/session/person';
import { truthy } from '#/core/utils/typing';

const trackedPositionsOf = (employment?: OrgUser) =>
  employment ? currentPositionsOf(employment).filter(({ timeIsTracked }) => timeIsTracked) : [];

/** Where the person may clock, each school once. */
export function getLocations(employment?: OrgUser) {
  const locations = trackedPositionsOf(employment).flatMap((position) => position.locations?.filter(truthy) ?? []);
  return [...new Map(locations.map((location) => [location.id, location])).values()];
}

/** What the person may clock for at a school, with the position to which each job belongs. */
export const getJobs = (employment: OrgUser | undefined, locationId: string | null | undefined) =>
  trackedPositionsOf(employment)
    .filter(({ locations }) => locations?.some((location) => location?.id === locationId))
    .flatMap(({ id: positionId, currentEffectivePositionJobs }) =>
      (currentEffectivePositionJobs ?? []).filter(truthy).map((entry) => ({ ...entry, positionId })),
    );
