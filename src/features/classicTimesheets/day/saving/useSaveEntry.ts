import { isRefusal } from '#/core/api/errors';
import { findOut, type Outcome } from '#/core/api/findOut';
import type { QueriesToRefetch } from '#/core/api/refetch';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { useUpdateTimeEntryMutation } from '../../operations.generated';
import {
  type EditedEntry,
  findTimeFault,
  restoreEdits,
  settleEntry,
  updateTimeentriesAction,
  withEdits,
} from '../timeEntries';
import { isSameInput, toUpdateInput } from './inputs';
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
  const keep = (failed: SavedEntry, failure: unknown) => {
    // What was typed after it is sent next.
    const later = writing.get(failed.id)?.next?.edited ?? [];
    const entry = { ...failed, edited: failed.edited?.filter((field) => !later.includes(field)) };
    if (entry.edited?.length === 0) return;
    const { timeEntries } = store.getState().timesheet;
    const before = unsent.get(entry.id);
    if (timeEntries?.some(({ id }) => id === entry.id)) {
      store.dispatch(updateTimeentriesAction(restoreEdits(timeEntries, entry)));
    } else if (before && isRefusal(failure) && isSameInput(toUpdateInput(before), toUpdateInput(entry))) {
      // The server won't take it, say because the entry is approved by now.
      unsent.delete(entry.id);
    } else unsent.set(entry.id, entry);
  };

  const send = async (entry: SavedEntry): Promise<Outcome<true>> => {
    const saved = await readSaved(entry.id).catch(() => undefined);
    // What somebody else has changed since stays as it is.
    const changed = { ...withEdits(saved ?? entry, entry), id: entry.id };
    const reason = findTimeFault(changed);
    if (reason) {
      keep(entry, undefined);
      return { type: 'failed', reason };
    }
    const timeEntry = toUpdateInput(changed);
    const settle = () => {
      usedVersions.set(entry.id, timeEntry.rowVersion);
      unsent.delete(entry.id);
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
      return (
        (now && now.rowVersion !== timeEntry.rowVersion && isSameInput(toUpdateInput(now), timeEntry)) || undefined
      );
    });
    if (outcome.type === 'done') settle();
    else keep(entry, failure);
    return outcome;
  };

  const sendAll = async (entry: SavedEntry) => {
    let isDone = true;
    for (let next: SavedEntry | undefined = entry; next; next = writing.get(entry.id)?.next) {
      writing.set(entry.id, { sent: next });
      const outcome = await send(next);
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
    if (!now) return trackWrite(sendAll(entry));
    const isNews = !isSameInput(toUpdateInput(now.sent), toUpdateInput(entry));
    writing.set(entry.id, { sent: now.sent, next: isNews ? entry : undefined });
    return true;
  };
  return { save, loading };
}
