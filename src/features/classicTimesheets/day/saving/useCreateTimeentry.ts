import { useState } from 'react';
import { findOut } from '#/core/api/findOut';
import { updateTimeentriesAction } from '#/core/store/actions';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { useIsMounted } from '#/ui/useIsMounted';
import { useCreateTimeEntryMutation } from '../../operations.generated';
import { type EditedEntry, keepUnsent, nameEntry } from '../timeEntries';
import { useDayParams } from '../useDayParams';
import { isSameInput, toCreateInput, toUpdateInput } from './inputs';
import { afterWrite, type SavedEntry, useSaveEntry } from './useSaveEntry';
import { useSheetReader } from './useSheetReader';
import { trackWrite } from './writesUnderWay';

/** Saves a new entry, and its break right after it. */
export function useCreateTimeentry() {
  const store = useAppStore();
  const place = useDayParams();
  const readEntries = useSheetReader();
  const { save } = useSaveEntry();
  const [createTimeEntryLoading, setIsCreating] = useState(false);
  const isMounted = useIsMounted();
  const [createTimeEntry] = useCreateTimeEntryMutation({ refetchQueries: afterWrite, awaitRefetchQueries: true });

  const create = async (entry: EditedEntry) => {
    const before = await readEntries('cache-first').catch(() => []);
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
      onError: (error) => {
        failure = error;
      },
    });
    const createdId = data?.timeEntry?.create?.id;
    if (createdId) return createdId;
    const outcome = await findOut(failure, async () => {
      const wanted = toUpdateInput({ ...entry, id: '', startDate: place.date, effectiveBreakDuration: 0 });
      const isIt = (saved: SavedEntry) => isSameInput(toUpdateInput({ ...saved, id: '' }), wanted);
      return (await readEntries('network-only')).find(
        (saved) => !before.some(({ id }) => id === saved.id) && isIt(saved as SavedEntry),
      )?.id;
    });
    if (outcome.type === 'done') {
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
    const id = await create(entry);
    if (!id) return;
    const { timeEntries } = store.getState().timesheet;
    // The page may be closed by now.
    const named = timeEntries?.find((one) => one.id === id) ?? keepUnsent(entry, entry, id);
    if (named.edited?.length) await save({ startDate: place.date, ...named, id });
  };

  const createTimeentry = async (entry: EditedEntry) => {
    if (createTimeEntryLoading) return;
    setIsCreating(true);
    await trackWrite(createWithBreak(entry));
    if (isMounted.current) setIsCreating(false);
  };
  return { createTimeentry, createTimeEntryLoading };
}
