/*
 * Sends one change of a favorite to the server and keeps the set of substitutes whose rows should
 * be hidden meanwhile. An id enters `changed` before the request goes out, and leaves it when the
 * change fails or when the list has been read again after a success. If the answer doesn't confirm
 * the change, `findOut` gets the error together with `look`, which reads the favorites from the
 * server to see whether it happened after all. Whatever the outcome, the list is read again at the
 * end.
 */
import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { findOut } from '#/core/api/findOut';
import { refetch } from '#/core/api/refetch';
import { ReplacementPoolType } from '#/core/api/schema.generated';
import { log } from '#/core/log';
import { useEmployment } from '#/core/session/useEmployment';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { holdPresses } from '#/ui/PressShield';
import {
  GetEmployeeByIdForPreferencesDocument,
  useAddSubPreferenceMutation,
  useRemoveSubPreferenceMutation,
} from './operations.generated';

const texts = {
  add: { failed: 'Substitute not added', unknown: 'This substitute may have been added' },
  remove: { failed: 'Substitute not removed', unknown: 'This substitute may have been removed' },
};

/**
 * Adds substitutes to the favorites, or removes them. `changed` are those whose rows leave at once, and come back when
 * the server refuses.
 */
export function useChangeFavorites(action: keyof typeof texts, monitoredAs: string) {
  const client = useApolloClient();
  const employment = useEmployment();
  const [add] = useAddSubPreferenceMutation();
  const [remove] = useRemoveSubPreferenceMutation();
  const [changed, setChanged] = useState<ReadonlySet<string>>(() => new Set());
  /** Known at once, also to the second tap of two. */
  const latest = useRef(changed);
  // The ref and the state have to be set together: `change` reads the ref, since the state it
  // closes over can be older than the last tap.
  const show = (next: ReadonlySet<string>) => {
    latest.current = next;
    setChanged(next);
  };
  // Starts from the latest set, so ids whose requests are still under way stay in it: {a, b}
  // without a is {b}.
  const forget = (substituteId: string) => show(new Set([...latest.current].filter((id) => id !== substituteId)));

  const change = async (substituteId: string) => {
    if (!employment?.orgId) return log.error(monitoredAs);
    if (latest.current.has(substituteId)) return;
    show(new Set(latest.current).add(substituteId));
    // The next row comes under the finger.
    holdPresses();

    let failure: ErrorLike | undefined;
    const options = {
      variables: {
        subPreference: {
          employee: { id: employment.id },
          orgId: employment.orgId,
          replacementPoolType: ReplacementPoolType.Favorite,
          substitute: { id: substituteId },
        },
      },
      // With `onError` given, the mutation's promise resolves instead of rejecting, so the code
      // below runs on and finds the error in `failure`.
      onError: (error: ErrorLike) => {
        failure = error;
      },
    };
    const isDone =
      action === 'add'
        ? Boolean((await add(options)).data?.orgUser?.addSubPreference)
        : Boolean((await remove(options)).data?.orgUser?.removeSubPreference);
    const look = async () => {
      const { data } = await client.query({
        query: GetEmployeeByIdForPreferencesDocument,
        variables: { id: employment.id },
        fetchPolicy: 'no-cache',
      });
      const preferences = data?.orgUser?.byId?.employee?.substitutePreferences;
      // Missing preferences must not pass for an empty list, which would make a removal look done.
      if (!preferences) throw new Error('The answer has no preferences');
      const isFavorite = preferences.favoriteSubstituteMembers?.some((member) => member?.employeeId === substituteId);
      // True when the server has what was wanted, otherwise undefined and never false. For a
      // removal, a substitute who is gone gives true, and one who is still there gives undefined.
      return Boolean(isFavorite) === (action === 'add') || undefined;
    };
    const outcome = isDone ? { type: 'done' as const } : await findOut(failure, look);
    if (outcome.type !== 'done') {
      forget(substituteId);
      const { failed, unknown } = texts[action];
      notifyFailure(outcome, { failed: t(failed), unknown: t(unknown), page: t('Substitute Preferences') });
    }
    // After a success the id stays in `changed` until this read has worked, as the old list would
    // show the row again. If the read fails, the row stays hidden.
    const isRead = await refetch(client, ['GetEmployeeByIdForPreferences']);
    // From here on the lists know it themselves. After a refusal somebody may have tried again meanwhile.
    if (isRead && outcome.type === 'done') forget(substituteId);
  };
  return { changed, change };
}
