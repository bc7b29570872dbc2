/*
 * Adds and removes breaks of one entry in the day form. Each function prepares an edit for every
 * kind of entry and hands them to `modifyEntry` with the entry's id. A saved entry records its
 * breaks as differences from what was loaded, whereas projected and new entries hold their breaks
 * themselves. An edit that would change nothing gives none.
 */
import { Option } from '../Option';
import type { DayFormState } from '../TimesheetV2State';
import {
  type EntryChanges,
  type EntryId,
  LocalId,
  type NewEntry,
  newLocalId,
  PartialDurationOrSpan,
  type ProjectedEntry,
} from './DayForm';
import { drop, findBreakOfEntry, modifyEntry, noBreakChanges } from './modifyForm';
import { getSavedBreaks } from './savedBreaks';
import { findSavedEntry, getTimeSetting } from './timeSetting';

/**
 * A time typed into the empty row makes one break. A press on "another break" beside that row makes two: the row's own,
 * and the one asked for.
 */
export function addBreak(
  state: DayFormState,
  { entryId, initialData }: { entryId: EntryId; initialData?: PartialDurationOrSpan },
) {
  const setting = getTimeSetting(state, entryId);
  // Without a given time the break starts empty, as a duration where the setting allows nothing
  // else.
  const time =
    initialData ??
    (setting.allowBreakTimeDurationsOnly ? PartialDurationOrSpan.duration() : PartialDurationOrSpan.span());
  // With no break shown and no time given, two ids are made; with one shown, or a time given, just
  // one. Two breaks made together are thus both empty.
  const newIds = (shownCount: number) =>
    initialData || shownCount > 0 ? [newLocalId()] : [newLocalId(), newLocalId()];

  const addOwn = <Entry extends ProjectedEntry | NewEntry>(entry: Entry): Option<Entry> => {
    const added = newIds(Object.keys(entry.breaks).length).map((uuid) => [uuid, time]);
    return Option.some({ value: { ...entry, breaks: { ...entry.breaks, ...Object.fromEntries(added) } } });
  };
  const addToSaved = (entry: EntryChanges): Option<EntryChanges> => {
    const breaks = entry.breaks ?? noBreakChanges;
    const saved = entryId.type === 'existing' ? findSavedEntry(state, entryId.id) : undefined;
    // The count must cover what the user sees: the saved breaks, read with the pending changes,
    // plus those added here. One saved and none added gives 1, so a single break is made.
    const shown = saved ? getSavedBreaks(saved, setting, breaks) : [];
    const added = newIds(shown.length + Object.keys(breaks.added).length).map((uuid) => [
      uuid,
      { id: LocalId.new({ uuid }), time },
    ]);
    return Option.some({
      value: { ...entry, breaks: { ...breaks, added: { ...breaks.added, ...Object.fromEntries(added) } } },
    });
  };
  return modifyEntry(state, entryId, { changed: addToSaved, projected: addOwn, added: addOwn });
}

export function removeBreak(state: DayFormState, { entryId, breakId }: { entryId: EntryId; breakId: LocalId }) {
  // These entries key their breaks by uuid, so a saved break's id never matches and gives none.
  const removeOwn = <Entry extends ProjectedEntry | NewEntry>(entry: Entry): Option<Entry> =>
    breakId.type === 'new' && entry.breaks[breakId.uuid]
      ? Option.some({ value: { ...entry, breaks: drop(entry.breaks, breakId.uuid) } })
      : Option.none();
  const removeSaved = (entry: EntryChanges): Option<EntryChanges> => {
    const breaks = entry.breaks ?? noBreakChanges;
    if (breakId.type === 'new') {
      // A break added here was never saved, so dropping it is enough and `deletedIds` stays as it
      // is.
      if (!breaks.added[breakId.uuid]) return Option.none();
      return Option.some({ value: { ...entry, breaks: { ...breaks, added: drop(breaks.added, breakId.uuid) } } });
    }
    const { id } = breakId;
    // Keeps an id from entering `deletedIds` twice, and ids that aren't this entry's from entering
    // at all.
    if (breaks.deletedIds.includes(id) || !findBreakOfEntry(state, entryId, id)) return Option.none();
    // The break's pending edit goes along with it. Removing b from deletedIds [a] and changed {b,
    // c} leaves [a, b] and {c}.
    return Option.some({
      value: {
        ...entry,
        breaks: { ...breaks, deletedIds: [...breaks.deletedIds, id], changed: drop(breaks.changed, id) },
      },
    });
  };
  return modifyEntry(state, entryId, { changed: removeSaved, projected: removeOwn, added: removeOwn });
}
