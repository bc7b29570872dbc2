/** @jest-environment ./testing/zoneEnvironment.js */
import { UserAvailability } from '#/core/api/schema.generated';
import { secondsSinceMidnight } from '#/core/time/times';
import { setDate } from '#testing/clock';
import {
  formatAvailabilityLabel,
  formatNonRecurringEventTime,
  formatOptionLabel,
  getTimePickerValue,
  PICKER_TYPES,
} from './availability';
import { addEventPickerOnChange, changeKind, setMinimumDate } from './pickerRules';
import { isSubmitDisabled, setTimeCopy, showTimeSection } from './week/editAvailableDay';

/**
 * Declared for the types alone: the function has to exist as a global when the tests run.
 */
declare const setTimeZone: (zone: string) => void;
// The zone has to be one whose clocks change on 2026-03-08, or the test of that night would prove
// nothing.
setTimeZone('America/New_York');

const { Available, NotAvailable, Before, After } = UserAvailability;
/**
 * In seconds, as `availableTime` is: 8.5 * HOUR is 30,600, half past eight.
 */
const HOUR = 3600;

// No rule reads like the rule `Available`, and a time that the latter carries is ignored.
test.each([
  [undefined, 'Any time'],
  [{ availabilityType: Available, availableTime: 8 * HOUR }, 'Any time'],
  [{ availabilityType: NotAvailable, availableTime: null }, 'Not available'],
  [{ availabilityType: Before, availableTime: 8.5 * HOUR }, 'Before 8:30 am'],
  [{ availabilityType: After, availableTime: 16.25 * HOUR }, 'After 4:15 pm'],
])('the rule %j reads "%s"', (rule, text) => {
  expect(formatAvailabilityLabel(rule && { id: '1', daysOfWeek: [], ...rule })).toBe(text);
});

test('an exception without a time holds all day', () => {
  // Midnight is 0 seconds and counts as no time, so it reads as null does.
  const times = [null, 0, 15 * HOUR].map((availableTime) => formatNonRecurringEventTime({ availableTime }));
  expect(times).toEqual(['All day', 'All day', '3:00 PM']);
  const hidden = { availabilityType: NotAvailable, availableTime: 12 * HOUR };
  expect(formatNonRecurringEventTime(hidden)).toBe('All day');
});

test('a time stays what it is on the night in which the clocks change', () => {
  setDate(new Date('2026-03-08T12:00:00'));
  // On this day New York's clocks jump from 2:00 to 3:00, so there is no 2:30, and a date of today
  // would read 3:30. On the first day of 1970 the 9,000 seconds come back unchanged.
  const TIME = getTimePickerValue(2.5 * HOUR);
  expect(secondsSinceMidnight(TIME)).toBe(2.5 * HOUR);
  expect(formatOptionLabel({ TIME }, PICKER_TYPES.TIME)).toBe('2:30 AM');
});

describe('the iOS editor of a weekday', () => {
  const before8 = { availabilityType: Before, availableTime: 8 * HOUR };
  const closed = { availabilityType: NotAvailable, availableTime: null };
  // The picked midnight is a real `Date` and truthy, so it has to be refused for its 0 seconds.
  const [eight, nine, midnight] = [8, 9, 0].map((hour) => getTimePickerValue(hour * HOUR));

  // Each row gives the chosen kind, the chosen time, the stored rule and whether submitting is
  // disabled. Where nothing was chosen the rule's value holds: `After` alone can be saved over
  // `before8`, which lends its 8:00, but not where there is no rule.
  test.each([
    ['nothing was chosen', null, null, before8, true],
    ['nothing was chosen and there is no rule', null, null, undefined, true],
    ['the kind is new, the time can stay', After, null, before8, false],
    ['the kind is as it was', Before, null, before8, true],
    ['the kind is as it was, with a new time', Before, nine, before8, false],
    ['the time is as it was', null, eight, before8, true],
    ['a time is missing', After, null, undefined, true],
    ['midnight is no time', After, midnight, closed, true],
    ['a time was chosen', After, nine, closed, false],
  ])('when %s', (_, kind, time, rule, isDisabled) => {
    expect(isSubmitDisabled(kind, time ?? null, rule)).toBe(isDisabled);
  });

  test('asks for a time only where one counts', () => {
    // A chosen kind goes before that of the rule.
    expect([showTimeSection(before8), showTimeSection(before8, NotAvailable), showTimeSection(closed, After)]).toEqual([
      true,
      false,
      true,
    ]);
    // A picked time goes before the stored one.
    expect([setTimeCopy(before8), setTimeCopy(before8, nine), setTimeCopy(closed)]).toEqual([
      '8:00 am',
      '9:00 am',
      'Select...',
    ]);
  });
});

describe('the Android editors', () => {
  // Months count from 0, so these are 5 and 10 March.
  const [first, later] = [new Date(2026, 2, 5), new Date(2026, 2, 10)];

  // Without a date the picker was dismissed. The result is what `pickersOnChange` was last called
  // with, or undefined if it wasn't called.
  const pick = (kind: UserAvailability, mode: PICKER_TYPES, date?: Date) => {
    const pickersOnChange = jest.fn();
    addEventPickerOnChange({
      event: date ? { type: 'set', date } : { type: 'dismissed' },
      toggleDateTimePicker: () => {},
      pickersOnChange,
      pickersValues: { AVAILABILITY_TYPE: kind, DATE_FROM: first, DATE_TO: first },
      dateTimePickerMode: mode,
    });
    return pickersOnChange.mock.lastCall?.[0];
  };

  test('a new first day takes the last one along where there is one', () => {
    expect(pick(NotAvailable, PICKER_TYPES.DATE_FROM, later)).toMatchObject({ DATE_FROM: later, DATE_TO: later });
    // `After` has no last day to show, so `DATE_TO` stays at 5 March although the first day moved
    // to the 10th.
    expect(pick(After, PICKER_TYPES.DATE_FROM, later)).toMatchObject({ DATE_FROM: later, DATE_TO: first });
    expect(pick(NotAvailable, PICKER_TYPES.DATE_FROM)).toBeUndefined();
  });

  test('the last day never lies before the first', () => {
    // The last day moves only if it lies before the first; in the next case it stays.
    expect(changeKind({ DATE_FROM: later, DATE_TO: first }, NotAvailable).DATE_TO).toBe(later);
    expect(changeKind({ DATE_FROM: first, DATE_TO: later }, NotAvailable).DATE_TO).toBe(later);
    expect(setMinimumDate(PICKER_TYPES.DATE_TO, { DATE_FROM: later })).toBe(later);
  });
});
