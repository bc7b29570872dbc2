/*
 * Keeps a list of the time corrections a person has sent, each with the entered time and how far
 * the sending has come. A submit action puts an entry into the list as sending; the receive
 * actions later swap its status for an error, completion or the time that somebody else entered.
 * The time entry id ties an answer to its entry, so the submit has to be reduced first: an answer
 * for an id that is not in the list alters no entry.
 */
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { CorrectableTimeEntry } from './currentClock';

/** The person can mend these, or send again what hasn't arrived. */
export type RecoverableError =
  'missingRequiredComment' | 'timeMissing' | 'startTimeAfterEndTime' | 'timeNotWithinTimesheet' | 'notArrived';
export type IrrecoverableError = 'timesheetLocked' | 'employeeCannotCorrectTimeEntries';

export type SubmissionStatus = VariantOf<typeof SubmissionStatus>;
export const SubmissionStatus = variant({
  sending: {},
  recoverableError: fields<{ payload: RecoverableError }>(),
  irrecoverableError: fields<{ payload?: IrrecoverableError }>(),
  complete: {},
  /** Somebody else was faster: nothing was sent, and this time stands there. */
  overtaken: fields<{ time: string }>(),
});

/** Corrected times are local date-times: "2026-03-04T08:05:00.000". */
export type CorrectionState = VariantOf<typeof CorrectionState>;
export const CorrectionState = variant({
  missedClockIn: fields<{ status: SubmissionStatus; info: { clockIn: string; comment?: string } }>(),
  missedClockOut: fields<{ status: SubmissionStatus; info: { clockOut: string; comment?: string } }>(),
});

export interface CorrectionEntry {
  timeEntryId: string;
  state: CorrectionState;
}

export type CorrectionsAction = VariantOf<typeof CorrectionsAction>;
export const CorrectionsAction = variant({
  submitClockInCorrection: fields<{ timeEntryId: string; clockIn: string; comment?: string }>(),
  submitClockOutCorrection: fields<{ timeEntryId: string; clockOut: string; comment?: string }>(),
  receiveRecoverableError: fields<{ timeEntryId: string; error: RecoverableError }>(),
  receiveIrrecoverableError: fields<{ timeEntryId: string; error?: IrrecoverableError }>(),
  receiveCorrectionComplete: fields<{ timeEntryId: string }>(),
  receiveEnteredTime: fields<{ timeEntryId: string; time: string }>(),
});

/** How far each correction of this stay on the clock has come: one entry for each time entry. */
export function correctionsReducer(
  entries: readonly CorrectionEntry[],
  action: CorrectionsAction,
  availableCorrections: readonly CorrectableTimeEntry[],
): readonly CorrectionEntry[] {
  const { timeEntryId } = action;
  // Accepts a correction only if it is on offer for this time entry and of the same kind: a
  // clock-out sent for an entry on offer as MissedClockIn returns the list untouched. Sending
  // again drops the earlier entry and appends the new one, which keeps one entry for each id and
  // moves it to the end.
  const submit = (kind: CorrectableTimeEntry['__typename'], state: CorrectionState) => {
    const correctable = availableCorrections.find((one) => one.timeEntryId === timeEntryId);
    if (correctable?.__typename !== kind) return entries;
    return [...entries.filter((entry) => entry.timeEntryId !== timeEntryId), { timeEntryId, state }];
  };
  // Swaps only the status. The kind and the entered info stay, so the time and comment are still
  // there after an error.
  const receive = (status: SubmissionStatus) =>
    entries.map((entry) =>
      entry.timeEntryId === timeEntryId ? { ...entry, state: { ...entry.state, status } } : entry,
    );
  const status = SubmissionStatus.sending();

  switch (action.type) {
    case 'submitClockInCorrection': {
      const { clockIn, comment } = action;
      return submit('MissedClockIn', CorrectionState.missedClockIn({ status, info: { clockIn, comment } }));
    }
    case 'submitClockOutCorrection': {
      const { clockOut, comment } = action;
      return submit('MissedClockOut', CorrectionState.missedClockOut({ status, info: { clockOut, comment } }));
    }
    case 'receiveRecoverableError':
      return receive(SubmissionStatus.recoverableError({ payload: action.error }));
    case 'receiveIrrecoverableError':
      // Without a reason the payload key is left out altogether, rather than set to undefined.
      return receive(SubmissionStatus.irrecoverableError(action.error ? { payload: action.error } : {}));
    case 'receiveCorrectionComplete':
      return receive(SubmissionStatus.complete());
    case 'receiveEnteredTime':
      return receive(SubmissionStatus.overtaken({ time: action.time }));
  }
}
