import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { findOut, type Outcome } from '#/core/api/findOut';
import type { QueriesToRefetch } from '#/core/api/refetch';
import { updateTimeentriesAction } from '#/core/store/actions';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { rememberEach } from '#/core/utils/remember';
import { notifyFailure } from '#/ui/notifyFailure';
import { useUpdateTimeEntryMutation } from '../../operations.generated';
import { type EditedEntry, settleEntry } from '../timeEntries';
import { isSameInput, toUpdateInput } from './inputs';
import { useSheetReader } from './useSheetReader';
import { trackWrite } from './writesUnderWay';

export type SavedEntry = EditedEntry & { id: string };

interface Writing {
  sent: SavedEntry;
  /** What it has become meanwhile. */
  next?: SavedEntry;
}

/** What is written now, and the version that each entry had before its last write. */
const stateOf = rememberEach((_: ApolloClient) => ({
  writing: new Map<string, Writing>(),
  usedVersions: new Map<string, unknown>(),
}));

export const afterWrite: QueriesToRefetch = ['GetEmployeeTimesheet', 'GetEmployeeContractScheduleDates'];

/**
 * Sends saved entries as they now are. Of one entry there is one update at a time, each with the version that the last
 * one has brought: two under way would overwrite each other. It goes on when the page is closed.
 */
export function useSaveEntry() {
  const store = useAppStore();
  const { writing, usedVersions } = stateOf(useApolloClient());
  const readEntries = useSheetReader();
  const [updateTimeEntry, { loading }] = useUpdateTimeEntryMutation({
    refetchQueries: afterWrite,
    awaitRefetchQueries: true,
  });

  const readVersion = async (id: string) => {
    const find = async (...policy: Parameters<typeof readEntries>) =>
      (await readEntries(...policy)).find((entry) => entry.id === id)?.rowVersion;
    const known = await find('cache-first');
    // The list could not be read again after the last write.
    return known === undefined || known === usedVersions.get(id) ? find('network-only') : known;
  };

  const send = async (entry: SavedEntry): Promise<Outcome<true>> => {
    const rowVersion = await readVersion(entry.id).catch(() => entry.rowVersion);
    const timeEntry = toUpdateInput({ ...entry, rowVersion });
    const settle = () => {
      usedVersions.set(entry.id, rowVersion);
      const { timeEntries } = store.getState().timesheet;
      if (timeEntries) store.dispatch(updateTimeentriesAction(settleEntry(timeEntries, entry)));
    };
    let failure: unknown;
    const { data } = await updateTimeEntry({
      variables: { timeEntry },
      // Before the list is read again, which brings the entry as the server has taken it.
      update: settle,
      onError: (error) => {
        failure = error;
      },
    });
    if (data) return { type: 'done', done: true };
    const outcome = await findOut(failure, async () => {
      const now = (await readEntries('network-only')).find(({ id }) => id === entry.id);
      return (now && now.rowVersion !== rowVersion && isSameInput(toUpdateInput(now), timeEntry)) || undefined;
    });
    if (outcome.type === 'done') settle();
    return outcome;
  };

  const sendAll = async (entry: SavedEntry) => {
    for (let next: SavedEntry | undefined = entry; next; next = writing.get(entry.id)?.next) {
      writing.set(entry.id, { sent: next });
      const outcome = await send(next);
      if (outcome.type !== 'done') {
        notifyFailure(outcome, {
          failed: t('Your change was not saved'),
          unknown: t('Your change may have been saved'),
          page: t('Timesheets'),
        });
      }
    }
    writing.delete(entry.id);
  };

  const save = async (entry: SavedEntry) => {
    const now = writing.get(entry.id);
    if (!now) return trackWrite(sendAll(entry));
    const isNews = !isSameInput(toUpdateInput(now.sent), toUpdateInput(entry));
    writing.set(entry.id, { sent: now.sent, next: isNews ? entry : undefined });
  };
  return { save, loading };
}
