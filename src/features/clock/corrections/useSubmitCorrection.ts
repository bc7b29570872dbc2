import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useOrgUsers } from '#/core/access/timeKeeping';
import { findOut } from '#/core/api/findOut';
import { TimeSheetExceptionReasonEnum } from '#/core/api/schema.generated';
import { useAppDispatch } from '#/core/store/rootState';
import { ClockAction } from '../machine';
import { GetCorrectedEntriesDocument, useCreateMissingClockEventCorrectionMutation } from '../operations.generated';
import type { CorrectionStatus } from './correctionStatuses';
import { handleMutationError } from './handleMutationError';

const { MissedClockIn, MissedClockOut } = TimeSheetExceptionReasonEnum;

/** Sends the time at which somebody really came or went, as its row shows it. The clock knows how far that is. */
export function useSubmitCorrection({ type, availableCorrection }: CorrectionStatus) {
  const client = useApolloClient();
  const dispatch = useAppDispatch();
  const orgUsers = useOrgUsers();
  const [correct] = useCreateMissingClockEventCorrectionMutation();
  const { timeEntryId, employeeId, timeEntryStartDate } = availableCorrection;
  const isClockIn = type === 'missedClockIn';

  /** The punch as the timesheet has it now: somebody else may have filled in another time. */
  const askPunch = async () => {
    const orgId = orgUsers.find(({ id }) => id === employeeId)?.orgId;
    if (!orgId) return undefined;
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

  return async (correctedValue: string, comment?: string) => {
    dispatch(
      isClockIn
        ? ClockAction.submitClockInCorrection({ timeEntryId, clockIn: correctedValue, comment })
        : ClockAction.submitClockOutCorrection({ timeEntryId, clockOut: correctedValue, comment }),
    );
    const exceptionReason = isClockIn ? MissedClockIn : MissedClockOut;
    const complete = () => void dispatch(ClockAction.receiveCorrectionComplete({ timeEntryId }));
    try {
      const variables = { employeeId, timeEntryId, exceptionReason, correctedValue, note: comment };
      const { data } = await correct({ variables });
      if (data) complete();
      else dispatch(ClockAction.receiveIrrecoverableError({ timeEntryId }));
    } catch (error) {
      const minuteOf = (time?: string | null) => time?.slice(0, 16);
      const look = async () => minuteOf(await askPunch()) === minuteOf(correctedValue) || undefined;
      const { type: outcome } = await findOut(error, look);
      if (outcome === 'done') complete();
      else handleMutationError(error as ErrorLike, dispatch, timeEntryId);
    }
  };
}
