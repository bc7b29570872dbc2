import { useApolloClient } from '@apollo/client/react';
import { use } from 'react';
import { isLost } from '#/core/api/errors';
import { TimeSheetExceptionReasonEnum } from '#/core/api/schema.generated';
import { UserContext } from '#/core/session/contexts';
import { useAppDispatch } from '#/core/store/rootState';
import { askStatus } from '../effects/askClock';
import { ClockAction } from '../machine';
import { useCreateMissingClockEventCorrectionMutation } from '../operations.generated';
import { placeClockIn, placeClockOut } from './correctedTime';
import type { CorrectionStatus } from './correctionStatuses';
import { handleMutationError } from './handleMutationError';

/** Sends the time at which somebody really came or went. The clock knows how far that is. */
export function useSubmitCorrection({ type, availableCorrection }: CorrectionStatus) {
  const client = useApolloClient();
  const dispatch = useAppDispatch();
  const userId = use(UserContext)?.id;
  const [correct] = useCreateMissingClockEventCorrectionMutation();
  const { timeEntryId, employeeId } = availableCorrection;

  /** Whether a correction without an answer has reached the server: the punch is no longer missed. */
  const isCarriedOut = async () => {
    if (!userId) return false;
    const { availableCorrections } = await askStatus(client, userId);
    return availableCorrections.every((one) => one.timeEntryId !== timeEntryId);
  };

  return async (minutes: number, comment?: string) => {
    const isClockIn = availableCorrection.__typename === 'MissedClockIn';
    const correctedValue = isClockIn
      ? placeClockIn(availableCorrection, minutes)
      : placeClockOut(availableCorrection, minutes);
    dispatch(
      type === 'missedClockIn'
        ? ClockAction.submitClockInCorrection({ timeEntryId, clockIn: correctedValue, comment })
        : ClockAction.submitClockOutCorrection({ timeEntryId, clockOut: correctedValue, comment }),
    );
    const { MissedClockIn, MissedClockOut } = TimeSheetExceptionReasonEnum;
    const exceptionReason = isClockIn ? MissedClockIn : MissedClockOut;
    try {
      const variables = { employeeId, timeEntryId, exceptionReason, correctedValue, note: comment };
      const { data } = await correct({ variables });
      dispatch(
        data
          ? ClockAction.receiveCorrectionComplete({ timeEntryId })
          : ClockAction.receiveIrrecoverableError({ timeEntryId }),
      );
    } catch (error) {
      if (isLost(error) && (await isCarriedOut().catch(() => false))) {
        dispatch(ClockAction.receiveCorrectionComplete({ timeEntryId }));
      } else handleMutationError(error, dispatch, timeEntryId);
    }
  };
}
