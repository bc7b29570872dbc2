import type { TimerId } from '#/core/store/appCmd';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type {
  AbsentEmployeeContractDate,
  AbsentEmployeePositionPlannedHoursDate,
  AbsentEmployeePositionScheduleDate,
  AbsentEmployeeSchedule,
  AbsentEmployeeScheduledAbsenceDetail,
} from '../../operations.generated';
import type { AbsenceAssignmentFilters, AbsenceAssignmentFiltersAction } from '../substitutes/AbsenceAssignmentFilters';

/** What is known of the employee on one date. */
export interface AbsenceScheduleDate {
  /** Of all absences, the open one too, by the day they start on. */
  absenceDetails: readonly AbsentEmployeeScheduledAbsenceDetail[];
  contracts: readonly AbsentEmployeeContractDate[];
  scheduledPositions: readonly AbsentEmployeePositionScheduleDate[];
  plannedHoursPositions: readonly AbsentEmployeePositionPlannedHoursDate[];
}

export type ScheduleDateLookup = Readonly<Record<string, AbsenceScheduleDate>>;

type OfDate = { date: string };
type OfPosition = OfDate & { positionId: string };

/** The picker that is open, and the day that it edits. */
export const AbsenceV2PickerData = variant({
  dayPart: fields<OfDate>(),
  startTime: fields<OfDate>(),
  endTime: fields<OfDate>(),
  startPeriod: fields<OfDate>(),
  endPeriod: fields<OfDate>(),
  /** The index names one of several reasons. */
  reason: fields<OfDate & { allocationIndex?: number }>(),
  plannedHoursStartTime: fields<OfPosition>(),
  plannedHoursEndTime: fields<OfPosition>(),
  plannedHoursLocation: fields<OfPosition>(),
  needsReplacement: fields<OfPosition>(),
});
export type AbsenceV2PickerData = VariantOf<typeof AbsenceV2PickerData>;

export interface AbsenceV2UIState {
  /** The months that the calendar shows, each by one of its dates. */
  viewingMonths: string[];
  scheduleDateLookup: ScheduleDateLookup;
  scheduleTimerId?: TimerId;
  /** Why the shown months have no schedule. */
  scheduleError?: unknown;
  assignFilters?: AbsenceAssignmentFilters;
  /** Chosen before a substitute is replaced by another. */
  assignCancelData?: AssignCancelData;
  picker?: AbsenceV2PickerData;
}

export interface AssignCancelData {
  /** The assignment that the reason was given for. */
  assignmentId: string;
  cancellationReasonId: string;
  comment?: string;
}

export const AbsenceV2UIAction = variant({
  changeMonths: (payload: string[]) => ({ payload }),
  setScheduleTimeout: (payload: TimerId) => ({ payload }),
  recieveEmployeeScheduleSuccess: fields<{ data: AbsentEmployeeSchedule }>(),
  recieveEmployeeScheduleError: (payload: unknown) => ({ payload }),
  assignmentFilterAction: (payload: AbsenceAssignmentFiltersAction) => ({ payload }),
  setAssignCancelData: (payload?: AssignCancelData) => ({ payload }),
  openPicker: (payload: AbsenceV2PickerData) => ({ payload }),
  closePicker: {},
});
export type AbsenceV2UIAction = VariantOf<typeof AbsenceV2UIAction>;
