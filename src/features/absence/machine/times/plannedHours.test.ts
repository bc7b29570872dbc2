/*
 * Tests the planned hours of a day from the saved absence to the error text. The first tests share
 * one saved day and follow it through the reducer, the merge with saved data and the comparison
 * for changes. The tables after them cover whether days can share an entry and what validation
 * makes of good and bad hours. The fixtures hold just the fields that the tested code reads, hence
 * the casts.
 */
import { PositionScheduleMode } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import type { AbsenceScheduleDate } from '../calendar/AbsenceV2UIState';
import { AbsencePlannedHoursError } from '../days/AbsenceDayErrors';
import type { ParsedPosition } from '../loading/parseEmployee';
import {
  type AbsencePlannedHours,
  AbsencePlannedHoursAction,
  AbsencePlannedHoursEntryAction,
} from './AbsencePlannedHours';
import { absencePlannedHoursReducer } from './absencePlannedHoursReducer';
import { absenceV2ValidatePlannedHours, displayPlannedHoursError } from './absenceV2ValidatePlannedHours';
import { canUseSamePositionsForEachDay, getActivePositionIds } from './getActivePositionIds';
import { plannedHoursAreEqual, unifyPlannedHours } from './unifyPlannedHours';

/**
 * Takes fractions too: 23.5 becomes 1410 minutes.
 */
const at = (hours: number) => ({ minutesFromMidnight: hours * 60 });
/**
 * An end smaller than the start, as in hours(22, 2), stands for a time after midnight.
 */
const hours = (start: number, end: number, locationId?: string) => ({
  startTime: at(start),
  endTime: at(end),
  ...(locationId && { locationId }),
});
/**
 * Planned ids come first, scheduled ones second. The extra fields are spread last so that a case
 * can replace the empty absences or contracts.
 */
const day = (planned: string[], scheduled: string[] = [], more = {}) =>
  ({
    absenceDetails: [],
    contracts: [],
    plannedHoursPositions: planned.map((positionId) => ({ positionId })),
    scheduledPositions: scheduled.map((positionId) => ({ positionId })),
    ...more,
  }) as unknown as AbsenceScheduleDate;

/**
 * Saved times are in seconds: 28,800 is 8:00, and 43,259 is 12:00:59, which has to come out as
 * plain 12:00.
 */
const detail = { plannedHoursPositionDetails: { a: { locationId: 'gym', startTime: 28_800, endTime: 43_259 } } };
/**
 * Position b is planned on this day but has no saved details, which is what makes it a removed
 * one.
 */
const facts = { originalAbsenceDetail: detail, scheduleDate: day(['a', 'b'], ['lessons']) };
/**
 * The undefined stands for a day that hasn't been edited yet.
 */
const saved = unifyPlannedHours(undefined, facts);

test('a saved day has the hours that it names, and leaves out the other positions', () => {
  expect(saved).toEqual({ entries: { a: hours(8, 12, 'gym') }, removedPositionIds: ['b'] });
  // Scheduled positions precede planned ones, and b is missing because it is removed.
  expect(getActivePositionIds(saved, facts.scheduleDate)).toEqual(['lessons', 'a']);
});

test('a position that is switched off and on again must be filled in anew', () => {
  const toggle = AbsencePlannedHoursAction.togglePosition({ positionId: 'a' });
  const off = absencePlannedHoursReducer(saved, toggle);
  // The merge must respect the undefined entry. If it looked only for missing hours, the saved 8
  // to 12 would come back.
  expect(unifyPlannedHours(off, facts)).toEqual({ entries: { a: undefined }, removedPositionIds: ['b', 'a'] });
  const on = absencePlannedHoursReducer(off, toggle);
  // Only a leaves the removed list; b stays removed.
  expect(on).toEqual({ entries: { a: {} }, removedPositionIds: ['b'] });
  // An empty entry differs from the saved hours, so the day counts as changed.
  expect(plannedHoursAreEqual(saved, on)).toBe(false);

  const edit = (value: AbsencePlannedHours, action: AbsencePlannedHoursEntryAction) =>
    absencePlannedHoursReducer(value, AbsencePlannedHoursAction.entryAction({ positionId: 'a', action }));
  // Each edit works on the result of the one before, starting from the empty entry.
  const filled = [
    AbsencePlannedHoursEntryAction.setStartTime(at(8)),
    AbsencePlannedHoursEntryAction.setEndTime(at(12)),
    AbsencePlannedHoursEntryAction.setLocationId('gym'),
  ].reduce(edit, on);
  // Equality goes by content: the same hours typed in again count as no change.
  expect(plannedHoursAreEqual(saved, filled)).toBe(true);
});

test.each([
  ['the same positions', day(['a'], ['x']), day(['a'], ['x']), true],
  ['other planned hours', day(['a'], ['x']), day(['b'], ['x']), false],
  ['other lessons', day(['a'], ['x']), day(['a'], ['y']), false],
  ['an unknown day', day(['a']), undefined, false],
  ['unknown days', undefined, undefined, true],
])('days with %s can share an entry: %#', (_, first, second, canShare) => {
  // An undefined day is left out of the lookup altogether, so that its date is truly unknown.
  const lookup = { ...(first && { '2027-03-10': first }), ...(second && { '2027-03-11': second }) };
  expect(canUseSamePositionsForEachDay(['2027-03-10', '2027-03-11'], lookup)).toBe(canShare);
});

/**
 * Position a has a location to fall back on, b has none and must name one, and lessons isn't
 * flexible, so it should never show up in a result.
 */
const { FlexibleHoursOnly, Normal } = PositionScheduleMode;
const positions = [
  { id: 'a', title: 'Choir', positionScheduleMode: FlexibleHoursOnly, locations: [{ id: 'main' }] },
  { id: 'b', title: 'Chess', positionScheduleMode: FlexibleHoursOnly, locations: [] },
  { id: 'lessons', title: 'Math', positionScheduleMode: Normal, locations: [] },
] as unknown as ParsedPosition[];
const byId = Object.fromEntries(positions.map((position) => [position.id, position]));
/**
 * In seconds again: 9:00 to 10:00, which the error is expected to give as minutes 540 to 600.
 */
const otherAbsence = { absenceDetails: [{ plannedHoursPositionDetails: [{ startTime: 32_400, endTime: 36_000 }] }] };
const overlaps = AbsencePlannedHoursError.overlapsOtherPlannedHoursPosition;

// Each case names the entries, the removed positions, extra fields of the day and the expected
// value or errors. Cases about a alone remove b, which would otherwise be reported for its missing
// schedule. Where a has no place of its own, 'main' is expected.
test.each<[string, AbsencePlannedHours['entries'], string[], object, object]>([
  [
    'hours that touch',
    { a: hours(8, 12), b: hours(12, 15, 'gym') },
    [],
    {},
    [
      ['a', hours(8, 12, 'main')],
      ['b', hours(12, 15, 'gym')],
    ],
  ],
  ['a position that is left out', { a: hours(8, 12) }, ['b'], {}, [['a', hours(8, 12, 'main')]]],
  [
    'hours that overlap',
    { a: hours(8, 12), b: hours(11, 15, 'gym') },
    [],
    {},
    [overlaps({ positionId: 'a', otherPositionId: 'b' }), overlaps({ positionId: 'b', otherPositionId: 'a' })],
  ],
  [
    'hours past midnight that overlap',
    { a: hours(22, 2), b: hours(23, 23.5, 'gym') },
    [],
    {},
    [overlaps({ positionId: 'a', otherPositionId: 'b' }), overlaps({ positionId: 'b', otherPositionId: 'a' })],
  ],
  [
    'no times, and no place',
    { a: {}, b: hours(12, 15) },
    [],
    {},
    [
      AbsencePlannedHoursError.missingSchedule({ positionId: 'a' }),
      AbsencePlannedHoursError.missingSchedule({ positionId: 'b' }),
    ],
  ],
  [
    'a closed day',
    { a: hours(8, 12) },
    ['b'],
    { contracts: [{ calendarDayTypeId: null }] },
    [AbsencePlannedHoursError.onClosedDay({ positionId: 'a' })],
  ],
  [
    'another absence',
    { a: hours(8, 12) },
    ['b'],
    otherAbsence,
    [AbsencePlannedHoursError.overlapsOtherAbsence({ positionId: 'a', interval: { start: 540, end: 600 } })],
  ],
])('%s', (_, entries, removedPositionIds, more, expected) => {
  // The day is the same in every case apart from the extra fields, and lessons is always scheduled
  // on it.
  const scheduleDate = day(['a', 'b'], ['lessons'], more);
  const result = absenceV2ValidatePlannedHours({ entries, removedPositionIds }, positions, scheduleDate, undefined);
  // Values and errors go through one comparison, so a result of the wrong kind fails as a
  // mismatch.
  expect(result.type === 'success' ? result.value : result.error).toEqual(expected);
});

test('what is wrong is said in words', () => {
  // Minutes may run past 1440: 1500 is 25 hours and has to read as 1:00 AM.
  const say = (error: AbsencePlannedHoursError) => displayPlannedHoursError(t, error, byId);
  expect(say(overlaps({ positionId: 'a', otherPositionId: 'b' }))).toBe('Conflicts with hours for Chess.');
  expect(
    say(AbsencePlannedHoursError.overlapsOtherAbsence({ positionId: 'a', interval: { start: 1320, end: 1500 } })),
  ).toBe('Conflicts with existing absence from 10:00 PM to 1:00 AM.');
});
