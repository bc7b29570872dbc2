/*
 * Loads an existing absence in two steps that depend on each other. The watch started by
 * makeInitialLoop brings the absence, whose dates select the school year; reducer then queries the
 * employee, reasons and balances for that range, with the parsed absence kept in the state. The
 * second answer completes the server data, and a gap on the way ends in its own error.
 */
import { addMonths, startOfMonth } from 'date-fns';
import { AppCmd } from '#/core/store/appCmd';
import { type Reduced, withCommand } from '#/core/store/commandLoop/withCommand';
import type { AbsenceV2ReducerContext } from '#/core/store/rootState';
import { GetAdditionalDataForAbsenceEdit } from '../../operations.generated';
import { dateStr } from '../foundations/dateStr';
import { AbsenceLoadingError, AbsenceLoadingResult } from './AbsenceLoadingResult';
import { EditLoaderAction, EditLoaderState } from './AbsenceLoadingState';
import type { AbsenceServerData } from './AbsenceServerData';
import { absenceWatchCmd } from './absenceWatchCmd';
import { findSchoolYears } from './findSchoolYear';
import { parseAbsence } from './parseAbsence';
import { readAdditionalData } from './readAdditionalData';

type Loaded = Reduced<AbsenceLoadingResult<EditLoaderState, AbsenceServerData>, EditLoaderAction>;

const Result = AbsenceLoadingResult;

/** Loads an absence, then what it stands on in the school years that it reaches. */
export const makeInitialLoop = (absenceId: string): Loaded =>
  withCommand(Result.inProgress(EditLoaderState.loadingAbsence()), absenceWatchCmd(absenceId, 'network-only'));

export function reducer(
  state: EditLoaderState,
  action: EditLoaderAction,
  { schoolYears }: Pick<AbsenceV2ReducerContext, 'schoolYears'>,
): Loaded {
  // The watch and the query fail through the same action, so a failure ends loading in either
  // state.
  if (action.type === 'error') return Result.error(AbsenceLoadingError.serverError(action.payload));
  if (state.type === 'loadingAbsence' && action.type === 'loadAbsence') {
    const answer = action.payload.absence?.byId;
    const { orgId, employeeId } = answer ?? {};
    // The next query needs both ids, so an absence without them counts as missing.
    if (!answer || !orgId || !employeeId) return Result.error(AbsenceLoadingError.missingAbsence());
    const absence = parseAbsence(answer);
    const start = dateStr.validate(absence.startDate ?? '');
    if (!start) return Result.error(AbsenceLoadingError.missingAbsenceStart());
    // An absence without a valid end is taken to end on its first day. One that runs into the next
    // school year keeps the id of the first, but the range is stretched to cover both.
    const year = findSchoolYears(schoolYears, start, dateStr.validate(absence.endDate ?? '') ?? start);
    if (!year) return Result.error(AbsenceLoadingError.missingSchoolYear());
    const { id: schoolYearId, startDate: fromDate, endDate: toDate } = year;
    const months = monthsBetween(fromDate, toDate);
    return withCommand(
      Result.inProgress(EditLoaderState.loadingData({ absence, schoolYearId })),
      AppCmd.queryOnce(GetAdditionalDataForAbsenceEdit, {
        variables: { orgId, employeeId, schoolYearId, fromDate, toDate },
        fetchPolicy: 'no-cache',
        // The months travel with the answer because the state does not hold them.
        successActionCreator: (data) => EditLoaderAction.loadData({ data, months }),
        failActionCreator: EditLoaderAction.error,
      }),
    );
  }
  if (state.type === 'loadingData' && action.type === 'loadData') {
    const { absence, schoolYearId } = state;
    const { data, months } = action;
    const additional = readAdditionalData(data);
    if (!additional) return Result.error(AbsenceLoadingError.missingEmployee());
    const initialEmployeeSchedule = data.employee ? { data: data.employee, months } : undefined;
    const orgId = absence.orgId ?? additional.employee.orgId;
    return Result.complete({ schoolYearId, orgId, absence, ...additional, initialEmployeeSchedule });
  }
  // The watch may answer again while the second query runs. Such an answer is ignored here, and
  // the absence in the state stays the one that the query was built from.
  return Result.inProgress(state);
}

function monthsBetween(startDate: string, endDate: string) {
  const months: string[] = [];
  const end = dateStr.parse(endDate);
  // Starting at the first of the month matters. From 15 August to 10 October this gives August,
  // September and October; stepping from the 15th would pass the end before October was added.
  for (let month = startOfMonth(dateStr.parse(startDate)); month <= end; month = addMonths(month, 1)) {
    months.push(dateStr.serialize(month));
  }
  return months;
}
