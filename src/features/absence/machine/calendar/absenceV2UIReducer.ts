import { lastDayOfMonth, startOfMonth } from 'date-fns';
import { AppCmd } from '#/core/store/appCmd';
import { type Reduced, withCommand } from '#/core/store/commandLoop/withCommand';
import { type AbsentEmployeeSchedule, GetAbsenceEmployeeSchedule } from '../../operations.generated';
import { dateStr } from '../foundations/dateStr';
import { reuseEqualParts } from '../foundations/reuseEqualParts';
import { absenceAssignmentFiltersReducer } from '../substitutes/absenceAssignmentFiltersReducer';
import {
  type AbsenceScheduleDate,
  AbsenceV2UIAction,
  type AbsenceV2UIState,
  type ScheduleDateLookup,
} from './AbsenceV2UIState';

const Action = AbsenceV2UIAction;
type UILoop = Reduced<AbsenceV2UIState, AbsenceV2UIAction>;

/** The calendar reports its months one by one while it is swiped. */
const fetchDelayMs = 300;

function fetchScheduleCmd(months: readonly string[], employeeId: string): AppCmd<AbsenceV2UIAction> {
  const [first, ...others] = [...months].sort();
  if (!first) return AppCmd.none;
  const fetch = AppCmd.queryOnce(GetAbsenceEmployeeSchedule, {
    variables: {
      employeeId,
      fromDate: dateStr.serialize(startOfMonth(dateStr.parse(first))),
      toDate: dateStr.serialize(lastDayOfMonth(dateStr.parse(others.at(-1) ?? first))),
    },
    fetchPolicy: 'no-cache',
    successActionCreator: ({ employee }) =>
      employee
        ? Action.recieveEmployeeScheduleSuccess({ data: employee })
        : Action.recieveEmployeeScheduleError('missing'),
    failActionCreator: Action.recieveEmployeeScheduleError,
  });
  return AppCmd.setTimeout(fetch, fetchDelayMs, { scheduledActionCreator: Action.setScheduleTimeout });
}

/** What the screens of a loaded absence start with. Without a schedule they ask for one. */
export function makeInitialAbsenceV2UILoop(
  viewingMonths: string[],
  employeeId: string,
  initialSchedule?: AbsentEmployeeSchedule,
): UILoop {
  const state: AbsenceV2UIState = { viewingMonths, scheduleDateLookup: {} };
  return initialSchedule
    ? { ...state, scheduleDateLookup: mergeSchedule({}, initialSchedule) }
    : withCommand(state, fetchScheduleCmd(viewingMonths, employeeId));
}

export function absenceV2UIReducer(
  state: AbsenceV2UIState,
  action: AbsenceV2UIAction,
  { employeeId }: { employeeId: string },
): UILoop {
  switch (action.type) {
    case 'changeMonths':
      return withCommand(
        { ...state, viewingMonths: action.payload, scheduleTimerId: undefined, scheduleError: undefined },
        AppCmd.list([absenceV2UICleanupCmd(state), fetchScheduleCmd(action.payload, employeeId)]),
      );
    case 'setScheduleTimeout':
      return { ...state, scheduleTimerId: action.payload };
    case 'recieveEmployeeScheduleSuccess':
      return {
        ...state,
        scheduleTimerId: undefined,
        scheduleError: undefined,
        scheduleDateLookup: mergeSchedule(state.scheduleDateLookup, action.data),
      };
    case 'recieveEmployeeScheduleError':
      return { ...state, scheduleError: action.payload };
    case 'assignmentFilterAction':
      return { ...state, assignFilters: absenceAssignmentFiltersReducer(state.assignFilters, action.payload) };
    case 'setAssignCancelData':
      return { ...state, assignCancelData: action.payload };
    case 'openPicker':
      return { ...state, picker: action.payload };
    case 'closePicker':
      return { ...state, picker: undefined };
  }
}

/** Ends the wait of a fetch that hasn't gone out yet. */
export const absenceV2UICleanupCmd = ({ scheduleTimerId }: AbsenceV2UIState): AppCmd<never> =>
  scheduleTimerId === undefined ? AppCmd.none : AppCmd.clearTimeout(scheduleTimerId);

type Filled<Lists> = { [Name in keyof Lists]: Lists[Name] extends readonly (infer Item)[] ? Item[] : never };

/**
 * Every date that the answer mentions is told anew. The others, and those without news, stay the same records. Absences are
 * listed whole, also with days beyond the months asked for: of those, nothing else is said.
 */
function mergeSchedule(lookup: ScheduleDateLookup, answer: AbsentEmployeeSchedule): ScheduleDateLookup {
  const told: Record<string, Filled<AbsenceScheduleDate>> = {};
  const at = (date: string | null) => {
    if (!date || !dateStr.validate(date)) return undefined;
    told[date] ??= { absenceDetails: [], contracts: [], scheduledPositions: [], plannedHoursPositions: [] };
    return told[date];
  };
  for (const absence of answer.employeeAbsenceSchedule ?? []) {
    for (const detail of absence?.details ?? []) {
      if (detail?.endDate && dateStr.validate(detail.endDate)) at(detail.startDate)?.absenceDetails.push(detail);
    }
  }
  for (const contract of answer.employeeContractSchedule ?? []) {
    if (contract) at(contract.date)?.contracts.push(contract);
  }
  for (const position of answer.employeePositionSchedule ?? []) {
    if (position) at(position.workDate)?.scheduledPositions.push(position);
  }
  for (const position of answer.employeePositionPlannedHours ?? []) {
    if (position) at(position.workDate)?.plannedHoursPositions.push(position);
  }
  for (const [date, { absenceDetails, ...work }] of Object.entries(told)) {
    const known = lookup[date];
    if (!known || Object.values(work).some((list) => list.length > 0)) continue;
    const isToldAnew = ({ absenceId }: { absenceId: string | null }) =>
      absenceDetails.some((detail) => detail.absenceId === absenceId);
    const others = known.absenceDetails.filter((detail) => !isToldAnew(detail));
    told[date] = { ...(known as Filled<AbsenceScheduleDate>), absenceDetails: [...others, ...absenceDetails] };
  }
  return reuseEqualParts(lookup, { ...lookup, ...told });
}
