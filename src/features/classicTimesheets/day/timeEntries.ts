import { isSameMinute } from 'date-fns';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { isOverlapping } from '#/core/time/isOverlapping';
import { minutesOfSpan, minutesSinceMidnight } from '#/core/time/minutesOfSpan';
import { follow } from '#/core/utils/follow';
import type { TimeEntry } from '../timeEntry';
import { isSameEntry } from './saving/inputs';

declare module '#/core/store/rootState' {
  interface RootState {
    timesheet: TimesheetState;
  }
}

/** The fields of a classic timesheet's entry, by the names that its editor uses. */
export const TIMEENTRY_PARAMS = {
  id: 'id',
  rowVersion: 'rowVersion',
  location: 'location',
  position: 'position',
  startTime: 'effectiveStart',
  endTime: 'effectiveEnd',
  breakDuration: 'effectiveBreakDuration',
  job: 'job',
  notes: 'notes',
} as const;
export type TIMEENTRY_PARAMS = (typeof TIMEENTRY_PARAMS)[keyof typeof TIMEENTRY_PARAMS];

export const TIMEENTRY_TIMEPROPS = {
  effectiveStart: 'effectiveStart',
  effectiveEnd: 'effectiveEnd',
  scheduledStart: 'scheduledStart',
  scheduledEnd: 'scheduledEnd',
  breakDuration: 'effectiveBreakDuration',
} as const;

export type EditableField = Exclude<TIMEENTRY_PARAMS, 'id' | 'rowVersion'>;

export type Changes = Partial<Pick<TimeEntry, EditableField>>;

/** An entry as the day's page holds it. Without an id it is new. */
export type EditedEntry = Partial<TimeEntry> & {
  /** The fields that the server has yet to hear of, each with the value that its edit started from. */
  edited?: Changes;
  /** There once something could not be saved: the fields that wait for a press, since nobody has edited them on. */
  unsaved?: readonly EditableField[];
};

export interface TimesheetState {
  /** Those of the open day; none before they are loaded, and once the day is closed. */
  timeEntries: readonly EditedEntry[] | null;
}

export const BLANK_TIMEENTRY: EditedEntry = Object.freeze({
  effectiveStart: null,
  effectiveEnd: null,
  effectiveBreakDuration: null,
  job: null,
  location: null,
  position: null,
});

export const UPDATE_TIMEENTRIES_ACTION = 'UPDATE_TIMEENTRIES_ACTION' as const;
export const updateTimeentriesAction = (payload: TimesheetState['timeEntries']) => ({
  type: UPDATE_TIMEENTRIES_ACTION,
  payload,
});

type Action = ReturnType<typeof updateTimeentriesAction>;

export const timesheetReducer = (state: TimesheetState = { timeEntries: null }, action: Action): TimesheetState =>
  action.type === UPDATE_TIMEENTRIES_ACTION ? { ...state, timeEntries: action.payload } : state;

type Entries = readonly EditedEntry[] | null;

const fieldsOf = (changes: Changes = {}) => Object.keys(changes) as EditableField[];

const pick = (entry: EditedEntry, fields: readonly EditableField[]): Changes =>
  Object.fromEntries(fields.map((field) => [field, entry[field]]));

export const listEdited = ({ edited }: EditedEntry) => fieldsOf(edited);

/** What was changed and not yet sent. */
export const listNews = (entry: EditedEntry) => listEdited(entry).filter((field) => !entry.unsaved?.includes(field));

/** The times that were turned back, or confirmed as they stood: they stay as they are saved, to the second. */
const listUnmoved = (changes: Changes, before: Changes) =>
  ([TIMEENTRY_PARAMS.startTime, TIMEENTRY_PARAMS.endTime] as const).filter((field) => {
    const [now, earlier] = [changes[field], before[field]];
    return now && earlier && isSameMinute(readDate(now), readDate(earlier));
  });

/** Without an id it is the new entry that changes: there is one at a time. */
export const editEntry = (entries: Entries, id: string | undefined, changes: Changes): EditedEntry[] =>
  (entries ?? []).map((entry) => {
    if (entry.id !== id) return entry;
    const edited = { ...pick(entry, fieldsOf(changes)), ...entry.edited };
    const unsaved = entry.unsaved?.filter((field) => !(field in changes));
    return { ...entry, ...changes, ...pick(edited, listUnmoved(changes, edited)), edited, unsaved };
  });

/** Not what was only confirmed or taken back. Of what could not be saved nobody knows whether it has arrived. */
export const isChanged = (entry: EditedEntry) =>
  Boolean(entry.unsaved) || !isSameEntry(entry, { ...entry, ...entry.edited });

const timeFields: readonly EditableField[] = [
  TIMEENTRY_PARAMS.startTime,
  TIMEENTRY_PARAMS.endTime,
  TIMEENTRY_PARAMS.breakDuration,
];

/** What can't be right of the times that somebody has changed: a break longer than its shift would take all of its pay. */
export function findTimeFault(entry: EditedEntry) {
  const { effectiveStart, effectiveEnd, effectiveBreakDuration } = entry;
  if (!effectiveStart || !effectiveEnd || !listEdited(entry).some((field) => timeFields.includes(field))) {
    return undefined;
  }
  const minutes = minutesOfSpan(minutesSinceMidnight(effectiveStart), minutesSinceMidnight(effectiveEnd));
  return (effectiveBreakDuration ?? 0) > minutes ? t('The break is longer than the shift.') : undefined;
}

const spanOf = ({ effectiveStart, effectiveEnd }: EditedEntry) => ({
  start: effectiveStart ? minutesSinceMidnight(effectiveStart) : undefined,
  end: effectiveEnd ? minutesSinceMidnight(effectiveEnd) : undefined,
});

export const isAtSameTime = (one: EditedEntry, other: EditedEntry) => isOverlapping(spanOf(one), spanOf(other));

export const appendBlank = (entries: Entries): EditedEntry[] => [...(entries ?? []), BLANK_TIMEENTRY];

/** What was sent is no longer new. What has been changed since starts from it. */
export function settle<Entry extends EditedEntry>(entry: Entry, sent: EditedEntry): Entry {
  const left = listEdited(entry).filter((field) => entry[field] !== sent[field]);
  const before = { ...entry.edited, ...pick(sent, listEdited(sent)) };
  return { ...entry, edited: pick(before, left), unsaved: undefined };
}

export const settleEntry = (entries: Entries, sent: EditedEntry): EditedEntry[] =>
  (entries ?? []).map((entry) => (entry.id === sent.id ? settle(entry, sent) : entry));

/** The entry with what could not be saved, unless that has been changed since. */
export function keepUnsaved<Entry extends EditedEntry>(entry: Entry, failed: EditedEntry): Entry {
  const changed = { ...entry, ...pick(failed, listEdited(failed)), ...pick(entry, listEdited(entry)) };
  const unsaved = listEdited(failed).filter((field) => changed[field] === failed[field]);
  return { ...changed, edited: { ...failed.edited, ...entry.edited }, unsaved };
}

/** An entry of the server with what was changed here. */
export function withEdits(saved: EditedEntry, local: EditedEntry = {}): EditedEntry {
  const { edited = {}, unsaved } = local;
  const fields = fieldsOf(edited);
  const changed = { ...saved, ...follow(pick(local, fields), edited, pick(saved, fields)) };
  // What could not be saved may have arrived after all, or somebody else has entered the same.
  const left = fields.filter(
    (field) => !unsaved?.includes(field) || !isSameEntry({ ...saved, [field]: changed[field] }, saved),
  );
  return left.length > 0 ? { ...changed, edited: pick(edited, left), unsaved } : saved;
}

/** A create takes no break, so that is still to be sent, like what was typed meanwhile. */
export function keepUnsent(entry: EditedEntry, sent: EditedEntry, id: string): EditedEntry {
  const isUnsent = (field: EditableField) =>
    field === TIMEENTRY_PARAMS.breakDuration ? entry[field] : entry[field] !== sent[field];
  return { ...entry, id, edited: pick({ ...sent, effectiveBreakDuration: null }, listEdited(entry).filter(isUnsent)) };
}

/** The new entry has got its id. The list may already have been read again, and then it stands there twice. */
export function nameEntry(entries: Entries, sent: EditedEntry, id: string): readonly EditedEntry[] {
  const named = keepUnsent(entries?.find((entry) => !entry.id) ?? sent, sent, id);
  return entries?.some((entry) => entry.id === id)
    ? entries.filter((entry) => entry.id).map((entry) => (entry.id === id ? withEdits(entry, named) : entry))
    : (entries ?? []).map((entry) => (entry.id ? entry : named));
}

/** What a press saves, whatever stood there before: the page shows both. */
export const startFrom = <Entry extends EditedEntry>(entry: Entry, shown: EditedEntry): Entry => ({
  ...entry,
  edited: pick(shown, listEdited(entry)),
});

/** The day as the server has it now, with everything that it has yet to hear of. */
export function refillEntries(entries: Entries, saved: readonly EditedEntry[]): readonly EditedEntry[] {
  const known = saved.map((entry) =>
    withEdits(
      entry,
      entries?.find(({ id }) => id === entry.id),
    ),
  );
  // The blank one of an empty day stood there only for want of others.
  const isFiller = entries?.length === 1 && entries[0] === BLANK_TIMEENTRY;
  const unsaved = isFiller ? [] : (entries?.filter(({ id }) => !id) ?? []);
  const all = [...known, ...unsaved];
  return all.length > 0 ? all : [BLANK_TIMEENTRY];
}
