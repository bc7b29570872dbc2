import { formatISO } from 'date-fns';
import { TIMEENTRY_PARAMS } from '#/core/constants/interface';
import { useAppStore } from '#/core/store/rootState';
import { readDate } from '#/core/time/dates';
import { type Changes, type EditableField, type EditedEntry, editEntry } from '../timeEntries';
import { type SavedEntry, useSaveEntry } from './useSaveEntry';

/** What has changed of the entry at a place, with what was chosen for it. */
export interface Change extends Pick<Changes, 'position' | 'location' | 'job'> {
  type: EditableField;
  index: number;
}

const isSaved = (entry?: EditedEntry): entry is SavedEntry => Boolean(entry?.id);

/** Sends a change of a saved entry. A new entry is sent as a whole, when its owner says so. */
export function useUpdateTimentry() {
  const store = useAppStore();
  const { save, loading } = useSaveEntry();
  const syncTimeentry = ({ type, index, ...chosen }: Change, time?: Date | string) => {
    const entry = store.getState().timesheet.timeEntries?.[index];
    if (!isSaved(entry)) return;
    // A field that was entered and left again as it was.
    const isTyped = type === TIMEENTRY_PARAMS.notes || type === TIMEENTRY_PARAMS.breakDuration;
    if (isTyped && !entry.edited?.includes(type)) return;
    const isTime = type === TIMEENTRY_PARAMS.startTime || type === TIMEENTRY_PARAMS.endTime;
    const [changed] = editEntry([entry], 0, {
      ...chosen,
      ...(isTime && time && { [type]: formatISO(readDate(time)) }),
    });
    if (isSaved(changed)) void save(changed);
  };
  return { syncTimeentry, loading };
}
