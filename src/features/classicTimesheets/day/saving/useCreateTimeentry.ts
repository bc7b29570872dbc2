/*
 * Creates a time entry and then sends what the create input can't carry. The entry is checked for
 * faults in its times, then the server is asked for unseen hours at the same time, and only then
 * is the mutation sent. The new id is put on the entry in the store, and edits still left on it go
 * through save. If the answer gets lost, the sheet is read again to find out whether the entry
 * exists.
 */
import { errorText } from '#/core/api/errors';
import { findOut } from '#/core/api/findOut';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { checkSeen } from '#/ui/approval/checkSeen';
import { notify } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { useCreateTimeEntryMutation } from '../../operations.generated';
import type { TimeEntry } from '../../timeEntry';
import { useSingleRun } from '../../useSingleRun';
import {
  type EditedEntry,
  findTimeFault,
  isAtSameTime,
  keepUnsent,
  listEdited,
  nameEntry,
  startFrom,
  updateTimeentriesAction,
} from '../timeEntries';
import { useDayParams } from '../useDayParams';
import { isSameEntry, toCreateInput } from './inputs';
import { afterWrite, useSaveEntry } from './useSaveEntry';
import { useSheetReader } from './useSheetReader';
import { trackWrite } from './writesUnderWay';

/** Saves a new entry, and its break right after it. */
export function useCreateTimeentry() {
  const store = useAppStore();
  const place = useDayParams();
  const readEntries = useSheetReader();
  const { save } = useSaveEntry();
  const [createTimeEntry] = useCreateTimeEntryMutation({ refetchQueries: afterWrite, awaitRefetchQueries: true });

  const create = async (entry: EditedEntry) => {
    // If the store has no entries, this is undefined, and every saved entry of that day at the
    // same time counts as unseen.
    const shown = store.getState().timesheet.timeEntries?.map(({ id }) => id);
    // Filled by readUnseen and needed again after a failure, to tell a new entry from those that
    // were there before.
    let before: TimeEntry[] = [];
    /** Hours that somebody else has entered for the same time: both would be paid. */
    const readUnseen = async () => {
      before = await readEntries('network-only');
      return before.filter(
        (saved) => saved.startDate === place.date && !shown?.includes(saved.id) && isAtSameTime(saved, entry),
      );
    };
    try {
      // A failed read ends here as well, before anything has been sent.
      await checkSeen({ seen: [], read: readUnseen });
    } catch (error) {
      notify({ alertType: 'error', title: t('Your entry was not saved'), description: errorText(error) });
      return undefined;
    }
    const name = (id: string) => {
      const { timeEntries } = store.getState().timesheet;
      if (timeEntries) store.dispatch(updateTimeentriesAction(nameEntry(timeEntries, entry, id)));
    };
    let failure: unknown;
    const { data } = await createTimeEntry({
      variables: { timeEntry: toCreateInput(entry, place) },
      // Before the list is read again: it would stand there twice.
      update: (_, { data: created }) => {
        const id = created?.timeEntry?.create?.id;
        if (id) name(id);
      },
      // With onError given, the mutation resolves instead of throwing, so the error has to be kept
      // for findOut.
      onError: (error) => {
        failure = error;
      },
    });
    const createdId = data?.timeEntry?.create?.id;
    if (createdId) return createdId;
    const outcome = await findOut(failure, async () => {
      // The server may have given it a break of its own.
      const wanted = { ...entry, startDate: place.date };
      // The match must have an id that was not there before and the same content. The break is
      // copied from the saved entry, so a difference in it doesn't count.
      return (await readEntries('network-only')).find(
        (saved) =>
          !before.some(({ id }) => id === saved.id) &&
          isSameEntry(saved, { ...wanted, effectiveBreakDuration: saved.effectiveBreakDuration }),
      )?.id;
    });
    if (outcome.type === 'done') {
      // The update callback had no id to work with in this case, so the entry is named here.
      name(outcome.done);
      return outcome.done;
    }
    notifyFailure(outcome, {
      failed: t('Your entry was not saved'),
      unknown: t('Your entry may have been saved'),
      page: t('Timesheets'),
    });
    return undefined;
  };

  const createWithBreak = async (entry: EditedEntry) => {
    const fault = findTimeFault(entry);
    if (fault) {
      notify({ alertType: 'error', title: fault });
      return false;
    }
    const id = await create(entry);
    if (!id) return false;
    const { timeEntries } = store.getState().timesheet;
    // The page may be closed by now.
    const named = timeEntries?.find((one) => one.id === id) ?? keepUnsent(entry, entry, id);
    // Nothing is left to send, so the second request is spared.
    if (listEdited(named).length === 0) return true;
    const left = { startDate: place.date, ...named, id };
    // If this read fails, the rest is sent on the basis of what the page knows.
    const saved = (await readEntries('cache-first').catch(() => [])).find((one) => one.id === id);
    // The server may have given it a break of its own.
    return save(saved ? startFrom(left, saved) : left);
  };

  // The single run spans both requests, so loading covers the break too.
  const [createTimeentry, createTimeEntryLoading] = useSingleRun((entry: EditedEntry) =>
    trackWrite(createWithBreak(entry)),
  );
  return { createTimeentry, createTimeEntryLoading };
}
