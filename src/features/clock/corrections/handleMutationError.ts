/*
 * Translates the code of the server's first refusal into an error that the clock state knows, and
 * dispatches it as recoverable or not. The tables decide which it is; a failure that is no refusal
 * counts as recoverable.
 */
import type { ErrorLike } from '@apollo/client';
import type { Dispatch } from 'redux';
import { isRefusal, serverRefusals } from '#/core/api/errors';
import { ClockAction, type IrrecoverableError, type RecoverableError } from '../machine';

const recoverable: { readonly [code: string]: RecoverableError } = {
  MissingRequiredComment: 'missingRequiredComment',
  TimeEntryStartTimeMissing: 'timeMissing',
  TimeEntryEndTimeMissing: 'timeMissing',
  TimeEntryStartTimeAfterEndTime: 'startTimeAfterEndTime',
  TimeEntryEndTimeBeforeStartTime: 'startTimeAfterEndTime',
  TimeEntryStartTimeNotWithinTimesheetStartAndEnd: 'timeNotWithinTimesheet',
  TimeEntryEndTimeNotWithinTimesheetStartAndEnd: 'timeNotWithinTimesheet',
  TimeEntryStartTimeNotWithinTimesheetDateRange: 'timeNotWithinTimesheet',
};

const irrecoverable: { readonly [code: string]: IrrecoverableError } = {
  TimeSheetLocked: 'timesheetLocked',
  EmployeeCannotCorrectTimeEntries: 'employeeCannotCorrectTimeEntries',
};

/** Tells the clock why a correction has failed, and so whether the person can mend it. Answers whether the form says why. */
export function handleMutationError(error: ErrorLike, dispatch: Dispatch, timeEntryId: string) {
  const code = serverRefusals(error)[0]?.code ?? '';
  // A refusal whose code isn't in the first table gives undefined, which picks the irrecoverable
  // branch below. If the second table lacks the code too, the action carries no named error.
  const mendable = isRefusal(error) ? recoverable[code] : 'notArrived';
  dispatch(
    mendable
      ? ClockAction.receiveRecoverableError({ timeEntryId, error: mendable })
      : ClockAction.receiveIrrecoverableError({ timeEntryId, error: irrecoverable[code] }),
  );
  // False for a code in neither table; useSubmitCorrection then shows an alert even while its page
  // is in view.
  return code in recoverable || code in irrecoverable;
}
