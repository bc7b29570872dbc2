/*
 * Pins down the edge cases of the helpers for calendar days, minute intervals, neighbours in
 * lists, results, shared or separate day entries, and reused records. Several tests run from
 * tables whose rows carry their own title. The group on shared and separate entries works on one
 * set of saved days, with `toggle` supplying the dates, the saved values and the comparison.
 */
import { dateStr } from './dateStr';
import { findPair } from './lists';
import {
  areMinutesIntervalsOverlapping,
  areMinutesIntervalsOverlappingInclusive,
  makeMinutesInterval,
} from './MinutesInterval';
import { dateOomValue, OneOrMany, oneOrManyIsDirty, toggleOneOrMany } from './OneOrMany';
import { Result } from './Result';
import { reuseEqualParts } from './reuseEqualParts';

// February 30 would roll over to March 1, and month 13 to January of the next year, so the month
// no longer matches. A missing zero or an added time already fails the pattern, and null is read
// as an empty text.
test.each([
  ['2024-02-29', true],
  ['2024-02-30', false],
  ['2023-02-29', false],
  ['2024-13-01', false],
  ['2024-2-9', false],
  ['2024-02-29T08:00', false],
  [null, false],
])('%s is a day of the calendar: %s', (text, isDay) => {
  expect(dateStr.validate(text)).toBe(isDay ? text : undefined);
});

test('a day is read as its local midnight and written the same', () => {
  // Built from local parts, with months counted from 0, so the expectation holds in whatever time
  // zone the tests run.
  expect(dateStr.parse('2025-01-07')).toEqual(new Date(2025, 0, 7));
  expect(dateStr.serialize(dateStr.parse('2025-01-07'))).toBe('2025-01-07');
  expect(dateStr.toDayOfWeekFormat('2025-01-07')).toBe('Tue, Jan 7');
});

const at = (hours: number) => ({ minutesFromMidnight: hours * 60 });

// From 22:00 to 2:00 is 1320 to 120; the end lies before the start, so 1440 is added and gives
// 1560. Equal times are not moved: 8:00 to 8:00 stays empty and doesn't become a whole day.
test.each([
  ['over midnight', at(22), at(2), { start: 1320, end: 1560 }],
  ['empty', at(8), at(8), { start: 480, end: 480 }],
  ['without an end', at(8), undefined, { start: 480 }],
  ['without a start', undefined, at(8), {}],
])('an interval %s', (_, start, end, expected) => {
  expect(makeMinutesInterval(start, end)).toEqual(expected);
});

test('intervals that touch overlap only if that counts, and what has no end overlaps nothing', () => {
  // 480 to 600 and 600 to 720 share only the 600, which passes `<=` but not `<`.
  const [first, second] = [makeMinutesInterval(at(8), at(10)), makeMinutesInterval(at(10), at(12))];
  expect(areMinutesIntervalsOverlapping(first, second)).toBe(false);
  expect(areMinutesIntervalsOverlappingInclusive(first, second)).toBe(true);
  expect(areMinutesIntervalsOverlappingInclusive({ start: 480 }, first)).toBe(false);
});

test('only neighbours are a pair', () => {
  // In the first list 1 and 3 are both odd but have 2 between them. In the second, 3 and 5 as well
  // as 5 and 7 would pass, and the first pair wins.
  const bothOdd = (a: number, b: number) => a % 2 === 1 && b % 2 === 1;
  expect(findPair([1, 2, 3], bothOdd)).toBeUndefined();
  expect(findPair([1, 2, 3, 5, 7], bothOdd)).toEqual([3, 5]);
});

test('a check stops at the first failure or gathers all, as it is asked to', () => {
  const check = jest.fn((value: number) => (value > 1 ? Result.failure(`${value}`) : Result.success(value)));
  expect(Result.traverse([1, 2, 3], check)).toEqual(Result.failure('2'));
  // Has to stand before the next checks, which add calls of their own. Two calls show that 3 was
  // never looked at.
  expect(check).toHaveBeenCalledTimes(2);
  expect(Result.bitraverse([1, 2, 3], check)).toEqual(Result.failure(['2', '3']));
  expect(Result.record({ a: check(1), b: check(2), c: check(3) })).toEqual(Result.failure({ b: '2', c: '3' }));
  // A value of 0 is kept: success is told by the type, not by whether the value is truthy.
  expect(Result.record({ a: check(0), b: check(1) })).toEqual(Result.success({ a: 0, b: 1 }));
});

describe('one entry for all days, or one for each', () => {
  const dates = ['2027-03-08', '2027-03-09', '2027-03-10'];
  // The third day is new.
  const saved: Record<string, string> = { '2027-03-08': 'full', '2027-03-09': 'half' };
  // Gives undefined for the third day, which is how a day that was never saved is recognised.
  const original = (date: string) => saved[date];
  const equal = (a: string, b: string) => a === b;
  const toggle = (oneOrMany: OneOrMany<string>) => toggleOneOrMany(oneOrMany, dates, original, equal);

  test('every day shows after a switch what it showed before', () => {
    // The first day was saved as 'full' and needs no entry of its own. The second was saved as
    // 'half' and the third not at all, so both must carry 'full' themselves.
    expect(toggle(OneOrMany.one('full'))).toEqual(OneOrMany.many({ '2027-03-09': 'full', '2027-03-10': 'full' }));
  });

  test('the values of the first day become those of all, also when it was never changed', () => {
    expect(toggle(OneOrMany.many({ '2027-03-08': 'hourly', '2027-03-10': 'half' }))).toEqual(OneOrMany.one('hourly'));
    // The first day has no entry here, so its saved 'full' is taken, and the 'half' of the third
    // day is given up.
    expect(toggle(OneOrMany.many({ '2027-03-10': 'half' }))).toEqual(OneOrMany.one('full'));
  });

  test.each([
    ['nothing was changed', OneOrMany.one<string>(), 2, false],
    ['all days get the values that one of them had', OneOrMany.one('full'), 2, true],
    ['a day gets what it was saved with', OneOrMany.many({ '2027-03-09': 'half' }), 2, false],
    ['a day was added', OneOrMany.one<string>(), 3, true],
  ])('when %s', (_, oneOrMany, count, isDirty) => {
    // The count cuts the list of dates: two leave only saved days, three bring in the new one,
    // which makes the form dirty even without an entry.
    expect(oneOrManyIsDirty(oneOrMany, dates.slice(0, count), original, equal)).toBe(isDirty);
  });

  test('an edit that does not fit the holder changes nothing', () => {
    const shared = OneOrMany.one('full');
    // `toBe` asks for the very same holder, not an equal copy. Reading gives undefined here and
    // not the fallback 'none'.
    expect(dateOomValue('2027-03-08', 'none').set(shared, 'half')).toBe(shared);
    expect(dateOomValue('2027-03-08', 'none').get(shared)).toBeUndefined();
    expect(dateOomValue(undefined, 'none').set(shared, 'half')).toEqual(OneOrMany.one('half'));
  });
});

test('what is equal in a new answer stays the same record', () => {
  const before = {
    days: [
      { id: '1', usages: [{ id: '5' }] },
      { id: '2', usages: [] },
    ],
    total: 2,
  };
  const after = structuredClone(before);
  // The clone shares no record with `before`, so getting `before` itself back proves that the old
  // one was reused.
  expect(reuseEqualParts(before, structuredClone(before))).toBe(before);

  // One changed day makes a new list and a new outer record, yet the untouched first day must
  // remain the old record.
  after.days[1] = { id: '3', usages: [] };
  const reused = reuseEqualParts(before, after);
  expect(reused).toEqual(after);
  expect(reused.days[0]).toBe(before.days[0]);
  expect(reuseEqualParts({ a: undefined }, { b: undefined })).toEqual({ b: undefined });
});
