import type { TimeEntryView } from '../TimesheetV2State';
import type { BreakChanges, BreakEntry } from './DayForm';
import type { EntryTimeSetting } from './timeSetting';
import { parseGraphQLBreak } from './times';

/** The saved breaks of an entry with the edits made to them, without the deleted ones. */
export const getSavedBreaks = (
  { timeEntry }: TimeEntryView,
  setting: EntryTimeSetting,
  changes: BreakChanges | undefined,
): BreakEntry[] =>
  parseGraphQLBreak({ ...setting, timeEntry })
    .filter(({ id }) => !changes?.deletedIds.includes(id.id))
    .map(({ id, time }) => ({ id, time: changes?.changed[id.id]?.time ?? time }));

/** The time of one of them, as it is saved. */
export const findSavedBreakTime = ({ timeEntry }: TimeEntryView, setting: EntryTimeSetting, breakId: string) =>
  parseGraphQLBreak({ ...setting, timeEntry }).find(({ id }) => id.id === breakId)?.time;
