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
  parseGraphQLBreak({ ...setting, timeEntry }).flatMap(({ id, time }) => {
    if (id.type === 'existing' && changes?.deletedIds.includes(id.id)) return [];
    return [{ id, time: (id.type === 'existing' && changes?.changed[id.id]?.time) || time }];
  });
