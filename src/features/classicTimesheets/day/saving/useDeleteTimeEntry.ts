/*
 * Deletes a time entry and clears it from both the store and the Apollo cache. Earlier writes are
 * awaited first. If the mutation brings no data, the sheet is read from the server, and an entry
 * missing there counts as deleted.
 */
import { useApolloClient } from '@apollo/client/react';
import { findOut } from '#/core/api/findOut';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { useDeleteTimeEntryMutation } from '../../operations.generated';
import { useSingleRun } from '../../useSingleRun';
import { settleEntry, updateTimeentriesAction } from '../timeEntries';
import { useSheetReader } from './useSheetReader';
import { trackWrite, writesUnderWay } from './writesUnderWay';

/** Deletes a saved entry. Tells whether it is gone. */
export function useDeleteTimeEntry() {
  const store = useAppStore();
  const { cache } = useApolloClient();
  const readEntries = useSheetReader();
  const [deleteTimeEntry] = useDeleteTimeEntryMutation({
    refetchQueries: ['GetEmployeeTimesheet', 'GetEmployeeTimesheetHistory'],
    awaitRefetchQueries: true,
  });
  const forget = (id: string) => {
    // What was typed in it has nowhere to go.
    const { timeEntries } = store.getState().timesheet;
    const entry = timeEntries?.find((one) => one.id === id);
    // The entry may be absent from the store, for instance when no day is loaded; the cache is
    // cleared all the same.
    if (entry) store.dispatch(updateTimeentriesAction(settleEntry(timeEntries, entry)));
    // It is gone from the lists also when they can't be read again.
    cache.evict({ id: cache.identify({ __typename: 'TimeEntry', id }) });
  };

  const remove = async (id: string) => {
    let failure: unknown;
    const { data } = await deleteTimeEntry({
      variables: { timeEntryId: id },
      // Runs before the lists are fetched again, so the entry disappears without waiting for them.
      update: () => forget(id),
      onError: (error) => {
        failure = error;
      },
    });
    if (data) return true;
    // Gives true when the entry is gone and undefined, not false, when it is still there: findOut
    // is handed a value only if the deletion has happened.
    const look = async () => !(await readEntries('network-only')).some((entry) => entry.id === id) || undefined;
    const outcome = await findOut(failure, look);
    if (outcome.type === 'done') {
      forget(id);
      return true;
    }
    notifyFailure(outcome, {
      failed: t('The entry was not deleted'),
      unknown: t('The entry may have been deleted'),
      page: t('Timesheets'),
    });
    return false;
  };

  // The wait comes before trackWrite, so that the deletion doesn't end up waiting for itself.
  const [removeEntry, timeEntryDeleting] = useSingleRun(async (id: string) => {
    // A change of it that came after would be refused.
    await writesUnderWay();
    return trackWrite(remove(id));
  });
  return { removeEntry, timeEntryDeleting };
}
