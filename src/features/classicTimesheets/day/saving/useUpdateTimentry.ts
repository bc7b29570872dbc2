import { useAppStore } from '#/core/store/rootState';
import type { TimeEntry } from '../../timeEntry';
import { type EditableField, type EditedEntry, listNews, startFrom } from '../timeEntries';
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
  const find = (id?: string) => store.getState().timesheet.timeEntries?.find((one) => one.id === id);
  const syncTimeentry = ({ type, id }: Change) => {
    const entry = find(id);
    // What was only looked at stays as it is, and what could not be saved waits for a press.
    if (isSaved(entry) && listNews(entry).includes(type)) void save(entry);
  };
  /** For a press: `shown` is what the page says to be saved in place of what could not be. */
  const saveChanges = (id: string, shown?: TimeEntry) => {
    const entry = find(id);
    if (isSaved(entry)) void save(entry.unsaved && shown ? startFrom(entry, shown) : entry);
  };
  return { syncTimeentry, saveChanges, loading };
}
