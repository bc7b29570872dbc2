import { recordFromEntries } from '../foundations/records';

interface PlannedHours {
  positionId: string;
  locationId: string | null;
  startTime: number | null;
  endTime: number | null;
}

/** The hours planned at each position on one day, in seconds from midnight. */
export const plannedHoursByPosition = (list: readonly (PlannedHours | null)[] | null) =>
  recordFromEntries(
    (list ?? [])
      .filter((hours) => hours !== null)
      .map(({ positionId, locationId, startTime, endTime }) => [positionId, { locationId, startTime, endTime }]),
  );
