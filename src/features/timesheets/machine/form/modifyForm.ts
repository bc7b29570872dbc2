import { Option, optionMap } from '../Option';
import type { FocusedState, TimesheetDay } from '../TimesheetV2State';
import {
  type BreakChanges,
  type DayForm,
  type EntryChanges,
  type EntryId,
  type LocalId,
  type NewComment,
  type NewEntry,
  type PartialDurationOrSpan,
  type PositionInformation,
  type ProjectedEntry,
  ProjectedPositionInformation,
  type Table,
} from './DayForm';
import { findSavedBreakTime } from './savedBreaks';
import { findSavedEntry, findShift, getTimeSetting } from './timeSetting';
import { getSavedTime } from './times';

export function drop<Value>(table: Table<Value>, id: string): Table<Value> {
  const { [id]: _, ...rest } = table;
  return rest;
}

/** What was edited last comes last. */
export const put = <Value>(table: Table<Value>, id: string, value: Value): Table<Value> => ({
  ...drop(table, id),
  [id]: value,
});

/** What the first edit of a scheduled shift starts from. */
export function projectShift(state: Pick<FocusedState, 'view'>, shiftId: string): ProjectedEntry {
  const shift = findShift(state, shiftId);
  const { positionId, locationId, jobId } = shift ?? {};
  return {
    positionInformation:
      !shift || shift.vacancyDetailId
        ? ProjectedPositionInformation.nonEditable()
        : ProjectedPositionInformation.editable({ positionId, locationId, jobId }),
    breaks: {},
  };
}

type OfSaved = Pick<DayForm, 'deletedIds' | 'changed'>;

interface Edits {
  changedFn: (given: OfSaved & { originalDay: TimesheetDay; id: string }) => Option<OfSaved>;
  projectedFn: (given: { projected: DayForm['projected']; shiftId: string }) => Option<DayForm['projected']>;
  addedFn: (given: { added: DayForm['added']; uuid: string }) => Option<DayForm['added']>;
}

/** Applies one edit to one entry. An edit without effect leaves the very same state. */
export function modifyForm<State extends FocusedState>(
  prev: State,
  entryId: EntryId,
  { changedFn, projectedFn, addedFn }: Edits,
): State {
  const form = prev.dayForm;
  const edit = (): Option<Partial<DayForm>> => {
    switch (entryId.type) {
      case 'existing': {
        const { id } = entryId;
        const changed = form.changed[id] ? form.changed : put(form.changed, id, {});
        const edited = changedFn({ deletedIds: form.deletedIds, changed, originalDay: prev.view.day, id });
        return optionMap(edited, (given) => ({ deletedIds: given.deletedIds, changed: given.changed }));
      }
      case 'projected': {
        const { shiftId } = entryId;
        const projected = form.projected[shiftId]
          ? form.projected
          : put(form.projected, shiftId, projectShift(prev, shiftId));
        return optionMap(projectedFn({ projected, shiftId }), (given) => ({ projected: given }));
      }
      case 'new': {
        const { uuid } = entryId;
        if (!form.added[uuid]) return Option.none();
        return optionMap(addedFn({ added: form.added, uuid }), (given) => ({ added: given }));
      }
    }
  };
  const edited = edit();
  return edited.type === 'none' ? prev : { ...prev, dayForm: { ...form, ...edited.value } };
}

/** Changes the record of one entry, whichever kind it is. */
export const modifyEntry = <State extends FocusedState>(
  prev: State,
  entryId: EntryId,
  edits: {
    changed: (entry: EntryChanges) => Option<EntryChanges>;
    projected: (entry: ProjectedEntry) => Option<ProjectedEntry>;
    added: (entry: NewEntry) => Option<NewEntry>;
  },
) =>
  modifyForm(prev, entryId, {
    changedFn: ({ deletedIds, changed, id }) =>
      optionMap(edits.changed(changed[id] ?? {}), (entry) => ({ deletedIds, changed: put(changed, id, entry) })),
    projectedFn: ({ projected, shiftId }) =>
      optionMap(edits.projected(projected[shiftId] ?? projectShift(prev, shiftId)), (entry) =>
        put(projected, shiftId, entry),
      ),
    addedFn: ({ added, uuid }) =>
      optionMap(edits.added(added[uuid] ?? { breaks: {} }), (entry) => put(added, uuid, entry)),
  });

type Transform<Value> = (current: Value | undefined) => Option<Value>;

export function modifyFormTime<State extends FocusedState>(
  prev: State,
  entryId: EntryId,
  transform: Transform<PartialDurationOrSpan>,
) {
  const edit = <Entry extends { time?: PartialDurationOrSpan }>(entry: Entry, time = entry.time): Option<Entry> =>
    optionMap(transform(time), (edited) => ({ ...entry, time: edited }));
  return modifyEntry(prev, entryId, {
    changed: (entry) => edit(entry, entry.time ?? findSavedTime(prev, entryId)),
    projected: edit,
    added: edit,
  });
}

function findSavedTime(state: FocusedState, entryId: EntryId) {
  const saved = entryId.type === 'existing' && findSavedEntry(state, entryId.id);
  return saved ? getSavedTime(saved, getTimeSetting(state, entryId)) : undefined;
}

export const modifyPositionInformation = <State extends FocusedState>(
  prev: State,
  entryId: EntryId,
  transform: Transform<PositionInformation>,
) =>
  modifyEntry(prev, entryId, {
    changed: (entry) =>
      optionMap(transform(entry.positionInformation ?? findSavedPosition(prev, entryId)), (positionInformation) => ({
        ...entry,
        positionInformation,
      })),
    projected: (entry) =>
      entry.positionInformation.type === 'nonEditable'
        ? Option.none()
        : optionMap(transform(entry.positionInformation), (edited) => ({
            ...entry,
            positionInformation: ProjectedPositionInformation.editable(edited),
          })),
    added: (entry) =>
      optionMap(transform(entry.positionInformation), (positionInformation) => ({ ...entry, positionInformation })),
  });

function findSavedPosition(state: FocusedState, entryId: EntryId): PositionInformation | undefined {
  const saved = entryId.type === 'existing' ? findSavedEntry(state, entryId.id)?.timeEntry : undefined;
  return saved ? { positionId: saved.positionId, locationId: saved.locationId, jobId: saved.jobId } : undefined;
}

export const noBreakChanges: BreakChanges = { deletedIds: [], changed: {}, added: {} };

export function modifyBreak<State extends FocusedState>(
  prev: State,
  entryId: EntryId,
  breakId: LocalId,
  transform: (current: PartialDurationOrSpan) => Option<PartialDurationOrSpan>,
) {
  const editOwn = <Entry extends ProjectedEntry | NewEntry>(entry: Entry): Option<Entry> => {
    const time = breakId.type === 'new' ? entry.breaks[breakId.uuid] : undefined;
    if (breakId.type === 'existing' || !time) return Option.none();
    return optionMap(transform(time), (edited) => ({ ...entry, breaks: put(entry.breaks, breakId.uuid, edited) }));
  };
  const editSaved = (entry: EntryChanges): Option<EntryChanges> => {
    const breaks = entry.breaks ?? noBreakChanges;
    if (breakId.type === 'new') {
      const own = breaks.added[breakId.uuid];
      if (!own) return Option.none();
      return optionMap(transform(own.time), (time) => ({
        ...entry,
        breaks: { ...breaks, added: put(breaks.added, breakId.uuid, { ...own, time }) },
      }));
    }
    const current = breaks.changed[breakId.id]?.time ?? findBreakOfEntry(prev, entryId, breakId.id);
    if (!current) return Option.none();
    return optionMap(transform(current), (time) => ({
      ...entry,
      breaks: { ...breaks, changed: put(breaks.changed, breakId.id, { id: breakId, time }) },
    }));
  };
  return modifyEntry(prev, entryId, { changed: editSaved, projected: editOwn, added: editOwn });
}

export function findBreakOfEntry(state: FocusedState, entryId: EntryId, breakId: string) {
  const entry = entryId.type === 'existing' ? findSavedEntry(state, entryId.id) : undefined;
  return entry && findSavedBreakTime(entry, getTimeSetting(state, entryId), breakId);
}

/** Saved entries are never given here: their comments go to the server by themselves. */
export function modifyNewEntryComments<State extends FocusedState>(
  entryId: EntryId,
  prev: State,
  transform: (comments: Table<NewComment>) => Table<NewComment>,
) {
  const edit = <Entry extends ProjectedEntry | NewEntry>(entry: Entry): Option<Entry> =>
    Option.some({ value: { ...entry, comments: transform(entry.comments ?? {}) } });
  return modifyEntry(prev, entryId, { changed: Option.none, projected: edit, added: edit });
}
