import { useApolloClient } from '@apollo/client/react';
import { isRefusal } from '#/core/api/errors';
import { findOut, type Outcome } from '#/core/api/findOut';
import { type QueriesToRefetch, refetch } from '#/core/api/refetch';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { CHANGED } from '#/ui/approval/checkSeen';
import { notifyFailure } from '#/ui/notifyFailure';
import { useUpdateTimeEntryMutation } from '../../operations.generated';
import type { TimeEntry } from '../../timeEntry';
import {
  type EditedEntry,
  findTimeFault,
  isChanged,
  keepUnsaved,
  listEdited,
  settle,
  settleEntry,
  updateTimeentriesAction,
  withEdits,
} from '../timeEntries';
import { isOvertaken, isSameEntry, toUpdateInput } from './inputs';
import { useEntryWrites } from './useEntryWrites';
import { useSheetReader } from './useSheetReader';
import { trackWrite } from './writesUnderWay';

export type SavedEntry = EditedEntry & { id: string };

/** Whoever has left the day quickly may be back at the list of timesheets by then. */
export const afterWrite: QueriesToRefetch = [
  'GetEmployeeTimesheet',
  'GetEmployeeContractScheduleDates',
  'GetEmployeeTimesheetHistory',
];

/**
 * Sends what was changed of saved entries. Of one entry there is one update at a time, each with the version that the last
 * one has brought: two under way would overwrite each other. It goes on when the page is closed.
 */
export function useSaveEntry() {
  const client = useApolloClient();
  const store = useAppStore();
  const { writing, usedVersions, unsent } = useEntryWrites();
  const readEntries = useSheetReader();
  const [updateTimeEntry, { loading }] = useUpdateTimeEntryMutation({
    refetchQueries: afterWrite,
    awaitRefetchQueries: true,
  });

  const readSaved = async (id: string) => {
    const find = async (...policy: Parameters<typeof readEntries>) =>
      (await readEntries(...policy)).find((entry) => entry.id === id);
    const known = await find('cache-first');
    // The list could not be read again after the last write.
    return known && known.rowVersion !== usedVersions.get(id) ? known : find('network-only');
  };

  /** Nobody types it twice: it stays in the day, or waits until that is opened again. */
  const keep = (failed: SavedEntry) => {
    // What was typed after it is sent next.
    const later = writing.get(failed.id)?.next?.edited ?? {};
    const edited = Object.fromEntries(Object.entries(failed.edited ?? {}).filter(([field]) => !(field in later)));
    const entry = { ...failed, edited };
    if (listEdited(entry).length === 0) return;
    const { timeEntries } = store.getState().timesheet;
    if (timeEntries?.some(({ id }) => id === entry.id)) {
      const kept = timeEntries.map((one) => (one.id === entry.id ? keepUnsaved(one, entry) : one));
      store.dispatch(updateTimeentriesAction(kept));
    } else unsent.set(entry.id, keepUnsaved(entry, entry));
  };

  /** For the page nothing of it is left to be sent. */
  const showSaved = (entry: SavedEntry) => {
    const { timeEntries } = store.getState().timesheet;
    if (timeEntries) store.dispatch(updateTimeentriesAction(settleEntry(timeEntries, entry)));
  };

  const send = async (entry: SavedEntry): Promise<Outcome<true>> => {
    const saved = await readSaved(entry.id).catch(() => undefined);
    // What somebody else has changed since stays as it is.
    const changed = { ...withEdits(saved ?? entry, entry), id: entry.id };
    const reason = findTimeFault(changed) ?? (saved && isOvertaken(entry, saved) ? CHANGED : undefined);
    if (reason) {
      keep(entry);
      return { type: 'failed', reason };
    }
    const timeEntry = toUpdateInput(changed);
    const finish = () => {
      usedVersions.set(entry.id, timeEntry.rowVersion);
      unsent.delete(entry.id);
      showSaved(entry);
    };
    let failure: unknown;
    const { data } = await updateTimeEntry({
      variables: { timeEntry },
      // Before the list is read again, which brings the entry as the server has taken it.
      update: finish,
      onError: (error) => {
        failure = error;
      },
    });
    if (data) return { type: 'done', done: true };
    let news: TimeEntry | undefined;
    const outcome = await findOut(failure, async () => {
      const now = (await readEntries('network-only')).find(({ id }) => id === entry.id);
      news = now?.rowVersion === timeEntry.rowVersion ? undefined : now;
      return (news && isSameEntry(news, changed)) || undefined;
    });
    // Somebody else has changed other fields, which now go along.
    if (outcome.type === 'failed' && news && isRefusal(failure) && !isOvertaken(entry, news)) {
      usedVersions.set(entry.id, timeEntry.rowVersion);
      return send(entry);
    }
    // As soon as the day can be read again, it tells.
    if (outcome.type === 'unknown') void refetch(client, afterWrite);
    if (outcome.type === 'done') finish();
    else keep(entry);
    return outcome;
  };

  const sendAll = async (entry: SavedEntry) => {
    let isDone = true;
    let next: SavedEntry | undefined = entry;
    while (next) {
      const sent: SavedEntry = next;
      writing.set(entry.id, { sent });
      const outcome = await send(sent);
      const later = writing.get(entry.id)?.next;
      next = later && outcome.type === 'done' ? settle(later, sent) : later;
      isDone = outcome.type === 'done';
      if (outcome.type !== 'done') {
        notifyFailure(outcome, {
          failed: t('Your change was not saved'),
          unknown: t('Your change may have been saved'),
          page: t('Timesheets'),
        });
      }
    }
    writing.delete(entry.id);
    return isDone;
  };

  /** Tells whether it was carried out, or goes along with the update that is under way. */
  const save = async (entry: SavedEntry) => {
    const now = writing.get(entry.id);
    if (!now && isChanged(entry)) return trackWrite(sendAll(entry));
    if (!now) {
      showSaved(entry);
      return true;
    }
    const isNews = !isSameEntry(now.sent, entry);
    writing.set(entry.id, { sent: now.sent, next: isNews ? entry : undefined });
    return true;
  };
  return { save, loading };
}
