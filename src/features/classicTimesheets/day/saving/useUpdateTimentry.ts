import { useAppStore } from '#/core/store/rootState';
import type { EditableField, EditedEntry } from '../timeEntries';
import { type SavedEntry, useSaveEntry } from './useSaveEntry';

/** A field of an entry that somebody has done with. */
export interface Change {
  type: EditableField;
  /** None for the new entry. */
  id?: string;
}

const isSaved = (entry?: EditedEntry): entry is SavedEntry => Boolean(entry?.id);

/** Sends a change of a saved entry. A new entry is sent as a whole, when its owner says so. */
export function useUpdateTimentry() {
  const store = useAppStore();
  const { save, loading } = useSaveEntry();
  const syncTimeentry = ({ type, id }: Change) => {
    const entry = store.getState().timesheet.timeEntries?.find((one) => one.id === id);
    // What was only looked at stays as it is.
    if (isSaved(entry) && entry.edited?.includes(type)) void save(entry);
  };
  return { syncTimeentry, loading };
}
