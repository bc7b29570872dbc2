import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { use, useRef, useState } from 'react';
import { findOut } from '#/core/api/findOut';
import { markGone } from '#/core/api/gone';
import { refetch } from '#/core/api/refetch';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { useDeleteAbsenceMutation } from '#/features/absence';
import { GetEmployeeAbsenceScheduleDocument } from '#/features/people';
import { notifyFailure } from '#/ui/notifyFailure';
import type { ServerAbsence } from './knownAbsences';
import { useHideAbsenceMutation } from './operations.generated';

const texts = {
  hide: { failed: 'Absence not hidden', unknown: 'This absence may have been hidden' },
  delete: { failed: 'Absence not cancelled', unknown: 'This absence may have been cancelled' },
};

interface Wish {
  variables: { absenceId: string };
}

/** Takes absences out of the schedule: a denied one is hidden, any other cancelled. */
export function useWithdrawal(absences: readonly ServerAbsence[]) {
  const client = useApolloClient();
  const userId = use(UserContext)?.id;
  const [hide] = useHideAbsenceMutation();
  const [cancel] = useDeleteAbsenceMutation();
  const [busyIds, setBusyIds] = useState<ReadonlySet<string>>(() => new Set());
  /** Known at once, also to the second tap of two. */
  const running = useRef(new Set<string>());

  const send = async (action: keyof typeof texts, absenceId: string) => {
    let failure: ErrorLike | undefined;
    const onError = (error: ErrorLike) => {
      failure = error;
    };
    const { data } =
      action === 'hide'
        ? await hide({ variables: { absenceId }, onError })
        : // What the server warns of is a reason to open the absence, and is said there once more.
          await cancel({ variables: { absenceId, ignoreWarnings: false }, onError });
    return { isDone: Boolean(data), failure };
  };

  const isGone = async (absenceId: string) => {
    const details = absences.find(({ id }) => id === absenceId)?.details;
    const days = details?.flatMap((day) => day?.startDate ?? []).sort() ?? [];
    const { data } = await client.query({
      query: GetEmployeeAbsenceScheduleDocument,
      variables: { userId, fromDate: days[0] ?? '', toDate: days.at(-1) ?? '', showDenied: true },
      fetchPolicy: 'no-cache',
    });
    const listed = data?.employee?.employeeAbsenceSchedule;
    if (!listed) throw new Error('The answer has no absences');
    return listed.some((absence) => absence?.id === absenceId) ? undefined : true;
  };

  const withdraw = async (action: keyof typeof texts, { variables: { absenceId } }: Wish) => {
    if (running.current.has(absenceId)) return;
    running.current.add(absenceId);
    setBusyIds(new Set(running.current));
    const { isDone, failure } = await send(action, absenceId);
    const outcome = isDone ? { type: 'done' as const } : await findOut(failure, () => isGone(absenceId));
    if (outcome.type === 'done') {
      markGone(`Absence ${absenceId}`);
    } else {
      const { failed, unknown } = texts[action];
      notifyFailure(outcome, { failed: t(failed), unknown: t(unknown), page: t('mySchedule') });
    }
    // Also after a failure: then the list is older than what the server knows, or says once it can be reached again.
    void refetch(client, ['GetEmployeeAbsenceSchedule']);
    running.current.delete(absenceId);
    setBusyIds(new Set(running.current));
  };

  return {
    hideAbsence: (wish: Wish) => withdraw('hide', wish),
    deleteAbsence: (wish: Wish) => withdraw('delete', wish),
    /** The absences that are being withdrawn. */
    busyIds,
  };
}
