import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { use, useRef, useState } from 'react';
import { Alert } from 'react-native';
import { failUnsent, RequestError } from '#/core/api/errors';
import { findOut } from '#/core/api/findOut';
import { markGone } from '#/core/api/gone';
import { refetch } from '#/core/api/refetch';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { deleteComingDays, readAbsence, useDeleteAbsenceMutation } from '#/features/absence';
import { GetEmployeeAbsenceScheduleDocument } from '#/features/people';
import { announce } from '#/ui/announce';
import { CHANGED } from '#/ui/approval/checkSeen';
import { notifyFailure } from '#/ui/notifyFailure';
import type { ServerAbsence } from './knownAbsences';
import { useHideAbsenceMutation } from './operations.generated';
import { describeAbsence, listWork, useDeletable } from './useDeletable';

const cancelTexts = { failed: 'Absence not cancelled', unknown: 'This absence may have been cancelled' };
const texts = {
  hide: { failed: 'Absence not hidden', unknown: 'This absence may have been hidden' },
  delete: cancelTexts,
  /** Takes only the days from today on. */
  shorten: cancelTexts,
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
  const deletableOf = useDeletable();
  const [busyIds, setBusyIds] = useState<ReadonlySet<string>>(() => new Set());
  /** Known at once, also to the second tap of two. */
  const running = useRef(new Set<string>());

  const findListed = (absenceId: string) => absences.find(({ id }) => id === absenceId);

  /** Since the list was read a substitute may have accepted it, or somebody may have verified a day: people look again. */
  const readAsSeen = async (absenceId: string) => {
    const seen = findListed(absenceId);
    const now = await readAbsence(client, absenceId).catch(failUnsent);
    const known = seen && new Set(listWork(seen));
    if (known && now && listWork(now).some((day) => !known.has(day))) throw new RequestError('unsent', CHANGED);
    return now;
  };

  const send = async (action: keyof typeof texts, absenceId: string) => {
    let failure: ErrorLike | undefined;
    const onError = (error: ErrorLike) => {
      failure = error;
      return { data: undefined };
    };
    const hasShifts = findListed(absenceId)?.vacancies?.some((vacancy) => vacancy?.details?.length);
    const writes = {
      hide: () => hide({ variables: { absenceId }, onError }),
      delete: async () => {
        if (hasShifts) await readAsSeen(absenceId);
        // What the server warns of is a reason to open the absence, and is said there once more.
        return cancel({ variables: { absenceId, ignoreWarnings: false }, onError });
      },
      shorten: async () => deleteComingDays(client, await readAsSeen(absenceId)),
    };
    const { data } = await writes[action]().catch(onError);
    return { isDone: Boolean(data), failure };
  };

  const isGone = async (action: keyof typeof texts, absenceId: string) => {
    const seen = findListed(absenceId);
    const days = seen?.details?.flatMap((day) => day?.startDate ?? []).sort() ?? [];
    const { data } = await client.query({
      query: GetEmployeeAbsenceScheduleDocument,
      variables: { userId, fromDate: days[0] ?? '', toDate: days.at(-1) ?? '', showDenied: true },
      fetchPolicy: 'no-cache',
    });
    const listed = data?.employee?.employeeAbsenceSchedule;
    if (!listed) throw new Error('The answer has no absences');
    const left = listed.find((absence) => absence?.id === absenceId);
    // That nothing is left to delete doesn't say so: somebody may have verified today's work, or approved the absence.
    const { coming } = seen ? describeAbsence(seen) : { coming: days };
    const isShortened =
      action === 'shorten' && !left?.details?.some((day) => day?.startDate && coming.includes(day.startDate));
    return !left || isShortened || undefined;
  };

  const withdraw = async (action: keyof typeof texts, { variables: { absenceId } }: Wish) => {
    if (running.current.has(absenceId)) return;
    running.current.add(absenceId);
    setBusyIds(new Set(running.current));
    const { isDone, failure } = await send(action, absenceId);
    const outcome = isDone ? { type: 'done' as const } : await findOut(failure, () => isGone(action, absenceId));
    if (outcome.type === 'done') {
      if (action !== 'shorten') markGone(`Absence ${absenceId}`);
      announce(t(action === 'hide' ? 'The absence has been hidden' : 'The absence has been cancelled'));
    } else {
      const { failed, unknown } = texts[action];
      notifyFailure(outcome, { failed: t(failed), unknown: t(unknown), page: t('mySchedule') });
    }
    // Also after a failure: then the list is older than what the server knows, or says once it can be reached again.
    void refetch(client, ['GetEmployeeAbsenceSchedule']);
    running.current.delete(absenceId);
    setBusyIds(new Set(running.current));
  };

  /** Asks first where substitutes are concerned, or days that are over. */
  const askAndDelete = async (wish: Wish) => {
    const absence = findListed(wish.variables.absenceId);
    const deletable = absence && deletableOf(absence);
    const action = deletable && deletable.lines.length > 0 ? await askWhatToDelete(deletable) : 'delete';
    if (action) await withdraw(action, wish);
  };

  return {
    hideAbsence: (wish: Wish) => withdraw('hide', wish),
    deleteAbsence: askAndDelete,
    /** The absences that are being withdrawn. */
    busyIds,
  };
}

const askWhatToDelete = ({ isWhole, isFromToday, lines }: ReturnType<ReturnType<typeof useDeletable>>) =>
  new Promise<'delete' | 'shorten' | undefined>((resolve) => {
    const whole = { text: isFromToday ? t('Yes, all days') : t('Yes'), onPress: () => resolve('delete') };
    const rest = { text: t('Yes, from today on'), onPress: () => resolve('shorten') };
    Alert.alert(
      t('Are you sure you would like to cancel this absence?'),
      lines.join('\n'),
      [
        { text: t('No'), style: 'cancel', onPress: () => resolve(undefined) },
        ...(isFromToday ? [{ ...rest, style: 'destructive' as const }] : []),
        ...(isWhole ? [{ ...whole, style: 'destructive' as const }] : []),
      ],
      { cancelable: true, onDismiss: () => resolve(undefined) },
    );
  });
