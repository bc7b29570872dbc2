/*
 * Sends a correction and tells the clock state how it ended. It first asks whether the punch has
 * been entered meanwhile, sends the mutation only if it finds none, and after a failure looks
 * again before it reports an error. The start is dispatched directly, while results go through
 * `tell`, which can hold them back. The promise of what is under way belongs to the module, so it
 * spans all uses of the hook.
 */
import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import type { Dispatch } from 'redux';
import { useOrgUsers } from '#/core/access/timeKeeping';
import { errorText, isRefusal } from '#/core/api/errors';
import { findOut } from '#/core/api/findOut';
import { TimeSheetExceptionReasonEnum } from '#/core/api/schema.generated';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { type AlertType, notify } from '#/ui/notify';
import { useSender } from '../effects/useSender';
import { ClockAction } from '../machine';
import { GetCorrectedEntriesDocument, useCreateMissingClockEventCorrectionMutation } from '../operations.generated';
import { describeEntered, formatIsoDay } from './correctedTime';
import type { CorrectionStatus } from './correctionStatuses';
import { handleMutationError } from './handleMutationError';

const { MissedClockIn, MissedClockOut } = TimeSheetExceptionReasonEnum;

/**
 * Lengthened at each send. Promise.allSettled never rejects, so a failed correction can't end the
 * wait for the others.
 */
let underWay: Promise<unknown> = Promise.resolve();

/** Settles once the server knows of all corrections that were sent, or never will. */
export const whenCorrected = () => underWay;

/** Sends the time at which somebody really came or went, as its row shows it. The clock knows how far that is. */
export function useSubmitCorrection({ type, availableCorrection }: CorrectionStatus) {
  const client = useApolloClient();
  const store = useAppStore();
  const { dispatch } = store;
  const navigation = useTypedNavigation();
  const orgUsers = useOrgUsers();
  const beginSending = useSender();
  const [correct] = useCreateMissingClockEventCorrectionMutation();
  const { timeEntryId, employeeId, timeEntryStartDate } = availableCorrection;
  const isClockIn = type === 'missedClockIn';

  /** The punch as the timesheet has it now: somebody else may have entered it since the page was read. */
  const askPunch = async () => {
    // Without an organisation the timesheet can't be asked for; undefined then means that no
    // entered punch is known, and the correction is sent.
    const orgId = orgUsers.find(({ id }) => id === employeeId)?.orgId;
    if (!orgId) return undefined;
    // The first ten characters are the date: "2026-03-04T08:05:00" gives "2026-03-04", used as
    // both ends of the range.
    const day = timeEntryStartDate.slice(0, 10);
    const { data } = await client.query({
      query: GetCorrectedEntriesDocument,
      variables: { orgId, employeeId, fromDate: day, toDate: day },
      fetchPolicy: 'no-cache',
    });
    const sheets = data?.timeSheet?.pagedTimeSheetViews?.results ?? [];
    const days = sheets.flatMap((sheet) => sheet?.weeks.flatMap((week) => week.days) ?? []);
    const entry = days.flatMap(({ timeEntries }) => timeEntries).find(({ timeEntry }) => timeEntry?.id === timeEntryId);
    return isClockIn ? entry?.timeEntry?.effectiveStart : entry?.timeEntry?.effectiveEnd;
  };

  /** While a clock event is being confirmed, the clock hears of no correction. */
  const tell: Dispatch = (action) => {
    const isDeaf = () => /^(confirmation|submitting)$/.test(store.getState().clock.type);
    if (!isDeaf()) return dispatch(action);
    // `stop` must come before the dispatch, which itself notifies the store's subscribers: this
    // listener would otherwise run again and dispatch without end.
    const stop = store.subscribe(() => {
      if (isDeaf()) return;
      stop();
      dispatch(action);
    });
    // Answered at once to fit redux's Dispatch; the action itself is still waiting at this point.
    return action;
  };

  /** The person may be at something else by now, so it names the punch. */
  const say = (alertType: AlertType, title: string) =>
    notify({
      alertType,
      title,
      description: `${t(isClockIn ? 'Clock In' : 'Clock Out')}, ${formatIsoDay(timeEntryStartDate)}`,
    });

  const send = async (correctedValue: string, comment?: string) => {
    const hasLeft = beginSending();
    dispatch(
      isClockIn
        ? ClockAction.submitClockInCorrection({ timeEntryId, clockIn: correctedValue, comment })
        : ClockAction.submitClockOutCorrection({ timeEntryId, clockOut: correctedValue, comment }),
    );
    const exceptionReason = isClockIn ? MissedClockIn : MissedClockOut;
    const complete = () => void tell(ClockAction.receiveCorrectionComplete({ timeEntryId }));
    // Cuts after the minute, so "2026-03-04T08:05:00.000" and "2026-03-04T08:05:42" count as the
    // same punch.
    const minuteOf = (time: string) => time.slice(0, 16);
    const tellPunch = (time: string) => {
      if (minuteOf(time) === minuteOf(correctedValue)) return complete();
      tell(ClockAction.receiveEnteredTime({ timeEntryId, time }));
      // The clock state gets the other time in any case; the alert is added only when this page
      // isn't in view.
      if (!navigation.isFocused()) say('warn', describeEntered(time, correctedValue));
    };
    try {
      const entered = await askPunch().catch((error) => {
        // Not everybody may see the timesheet.
        if (!isRefusal(error)) throw error;
      });
      // Asked before the mutation, so nothing is sent once `hasLeft` answers true.
      if (hasLeft()) return;
      if (entered) return tellPunch(entered);
      const variables = { employeeId, timeEntryId, exceptionReason, correctedValue, note: comment };
      const { data } = await correct({ variables });
      if (data) complete();
      else tell(ClockAction.receiveIrrecoverableError({ timeEntryId }));
    } catch (error) {
      if (hasLeft()) return;
      // An error doesn't prove that nothing was recorded, since the answer alone may have been
      // lost. So the punch is looked up again, and a time found there is treated like one found
      // before sending.
      const outcome = await findOut(error, async () => (await askPunch()) ?? undefined);
      if (hasLeft()) return;
      if (outcome.type === 'done') return tellPunch(outcome.done);
      const isSaid = handleMutationError(error as ErrorLike, tell, timeEntryId);
      // Silent only if the form names the reason and the page is in view.
      if (!isSaid || !navigation.isFocused()) say('error', errorText(error));
    }
  };

  return (correctedValue: string, comment?: string) => {
    // The new send starts at once and doesn't wait for the earlier ones. Whoever called
    // whenCorrected before this line waits for the older chain only.
    underWay = Promise.allSettled([underWay, send(correctedValue, comment)]);
  };
}
