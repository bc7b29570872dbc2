import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';

/** The picker that a row of a day asks for. */
export const DayDetailsPickerRequest = variant({
  dayPart: {},
  startTime: {},
  endTime: {},
  startPeriod: {},
  endPeriod: {},
  reason: {},
  plannedHoursStartTime: fields<{ positionId: string }>(),
  plannedHoursEndTime: fields<{ positionId: string }>(),
  plannedHoursLocation: fields<{ positionId: string }>(),
});
export type DayDetailsPickerRequest = VariantOf<typeof DayDetailsPickerRequest>;
