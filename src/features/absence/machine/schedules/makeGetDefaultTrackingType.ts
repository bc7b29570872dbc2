import { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import { type DateStr, dateStr } from '../foundations/dateStr';
import type { ParsedEmployee } from '../loading/parseEmployee';

/** In what a reason is counted on these days, which stand in their order, as long as no balance says it. */
export const makeGetDefaultTrackingType =
  (employee?: ParsedEmployee) =>
  (currentDays: readonly DateStr[]): AbsenceReasonTrackingTypeId => {
    const [start, end] = [currentDays[0], currentDays.at(-1)];
    const position =
      start && end
        ? employee?.effectivePositions.find((one) =>
            dateStr.intervalsOverlap({ start: one.startDate, end: one.endDate }, { start, end }),
          )
        : undefined;
    return position?.positionType?.absenceReasonTrackingTypeId ?? AbsenceReasonTrackingTypeId.Daily;
  };
