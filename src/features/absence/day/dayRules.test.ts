/*
 * Checks the rules behind the day's rows as plain functions, without a store or rendering: where a
 * time error is said, how wrong hours and positions are worded, how the need for substitutes is
 * summed up and how positions are sorted. The expected texts are the strings handed to t with
 * their placeholders filled, so the tests rely on t giving those back.
 */
import { NeedsReplacement, PositionScheduleMode } from '#/core/api/schema.generated';
import type {
  AbsenceDayErrors,
  AbsenceNeedsReplacementPositionEntry,
  AbsenceScheduleDate,
  AbsenceTimeError,
} from '../machine';
import { getPositionMessage, getReasonMessage, getTimeMessages, type TimeMessages } from './dayMessages';
import { getRequiresSubstitute } from './RequiresSubstituteDisplay';
import { sortPositions } from './sortPositions';

const same = 'Same start and end times';

test.each<[AbsenceTimeError, TimeMessages]>([
  [{ type: 'hourly', payload: 'missingStart' }, { start: 'Missing start time' }],
  [{ type: 'hourly', payload: 'missingEnd' }, { end: 'Missing end time' }],
  [
    { type: 'hourly', payload: 'missingStartAndEnd' },
    { start: 'Missing start time', end: 'Missing end time' },
  ],
  [{ type: 'periodByPeriod', payload: 'missingStart' }, { start: 'Missing start period' }],
  [{ type: 'periodByPeriod', payload: 'missingEnd' }, { end: 'Missing end period' }],
  [
    { type: 'periodByPeriod', payload: 'missingStartAndEnd' },
    { start: 'Missing start period', end: 'Missing end period' },
  ],
  [{ type: 'sameStartEndTimes' }, { start: same, end: same }],
  [{ type: 'invalidDayPart' }, { main: 'Invalid day part' }],
  [{ type: 'missingPositionDate' }, { main: 'Missing position date' }],
  [{ type: 'missingPeriod' }, { main: 'Missing period' }],
  [{ type: 'onlyOnClosedDays' }, { main: 'Only on closed days' }],
  [
    { type: 'overlapsAbsence', start: 8 * 60, end: 12 * 60 + 30 },
    { main: 'Overlaps with absence from 8:00 AM to 12:30 PM' },
  ],
])('%j is said at its own row', (error, messages) => {
  // toEqual takes an undefined property for a missing one, so a result with end undefined matches
  // a row that lists only start.
  expect(getTimeMessages(error)).toEqual(messages);
});

test.each([
  [9, 'Too much time allocated.'],
  [7, 'Not enough time allocated.'],
])('%i hours of a day of 8: "%s"', (actualHours, message) => {
  // The excess or lack goes to t but isn't part of the text, so these rows pin which side of the
  // comparison is taken, not the amount.
  expect(getReasonMessage({ type: 'hoursMismatch', hoursInDay: 8, actualHours })).toBe(message);
});

test('a position whose hours have a row of their own is not blamed twice', () => {
  const missing = { type: 'missingSchedule', positionId: '1' } as const;
  const closed = { type: 'onClosedDay', positionId: '2' } as const;
  const messageOf = (errors: AbsenceDayErrors['errors'], hasHoursRow = false) =>
    getPositionMessage(errors, hasHoursRow);
  expect(messageOf({ plannedHours: [missing] }, true)).toBeUndefined();
  // The missing schedule comes second here, which shows that its place in the list doesn't matter.
  expect(messageOf({ plannedHours: [closed, missing] })).toBe('Missing schedule details for one or more positions.');
  expect(messageOf({ plannedHours: [closed] })).toBe('Schedule conflicts for one or more positions.');
  // Both kinds of error are present, which pins that the position's own error wins.
  expect(messageOf({ position: 'required', plannedHours: [missing] })).toBe('Please select at least one position.');
});

const all = { type: 'entireAbsence' } as const;
const no = { type: 'no' } as const;
const open = { type: 'needsSpecification' } as const;
const some = { type: 'periodByPeriod', periodIds: ['1'] } as const;
const { Sometimes, Yes } = NeedsReplacement;

type Entries = readonly (typeof all | typeof no | typeof open | typeof some)[];

// A row holds the entries, the one setting that all their positions share, canChange and the
// expected result. toMatchObject compares only the properties listed, so a row can leave out type
// or hasError. The rows with two entries show that the setting has no say there: Yes without the
// right to change still gives an editable text.
test.each<[Entries, NeedsReplacement, boolean, object]>([
  [[all], Yes, false, { type: 'hardwired', needsReplacement: true }],
  [[no], NeedsReplacement.No, false, { type: 'hardwired', needsReplacement: false }],
  [[all], Yes, true, { value: 'Yes' }],
  [[no], Sometimes, false, { value: 'No' }],
  [[open], Sometimes, false, { type: 'showDialog', positionId: '0' }],
  [[some], Sometimes, false, { value: 'Varies by period' }],
  [[all, no], Yes, false, { value: 'Varies by position' }],
  [[some, some], Yes, false, { value: 'Varies by position' }],
  [[all, open], Sometimes, false, { value: 'Needs specification' }],
  [[open, open], Sometimes, false, { value: 'Select...' }],
  [[], Yes, false, { value: 'Select...' }],
])('substitutes %j of positions set to %s, changeable %s: %j', (list, needsReplacement, canChange, shown) => {
  // The index serves as position id, so the first entry belongs to '0', the id that the dialog's
  // row expects.
  const entries = Object.fromEntries(list.map((entry, id) => [id, entry as AbsenceNeedsReplacementPositionEntry]));
  const positions = Object.fromEntries(list.map((_, id) => [id, { needsReplacement }]));
  expect(getRequiresSubstitute({ entries, positions, canChange, hasError: false })).toMatchObject(shown);
});

test('positions with planned hours follow those with a bell schedule', () => {
  const { FlexibleHoursOnly, Normal } = PositionScheduleMode;
  const positions = {
    1: { title: 'Aide', positionScheduleMode: FlexibleHoursOnly },
    2: { title: 'Teacher', positionScheduleMode: Normal },
    3: { title: 'Coach', positionScheduleMode: Normal },
  };
  // The ids are listed in another order than the result, so merely joining the two lists, as '2',
  // '3', '1', would fail.
  const day = {
    scheduledPositions: [{ positionId: '2' }, { positionId: '3' }],
    plannedHoursPositions: [{ positionId: '1' }],
  };
  // The sort keys are '0Coach', '0Teacher' and '1Aide': the leading digit puts Aide last, although
  // its title comes first in the alphabet. The cast lets the day consist of just the two lists
  // that are read.
  expect(sortPositions(day as unknown as AbsenceScheduleDate, positions)).toEqual(['3', '2', '1']);
});
