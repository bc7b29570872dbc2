/*
 * Checks the wording of an absence's title and reasons. `useItem` is called as a plain function,
 * which works because it uses no React state or context.
 */
import { useItem } from './useItem';

const usage = (name: string) => ({ absenceReason: { name } });
/**
 * `numDays` follows the number of dates, so a single date takes the one-day form and several take
 * the interval form.
 */
const absent = (...days: string[]) => ({
  id: '1',
  numDays: days.length,
  startDate: days[0],
  details: days.map((startDate) => ({ startDate, reasonUsages: [usage('Sick')] })),
});

test.each([
  ['2023-03-02', 'Thursday, Mar 2'],
  ['2023-03-02 2023-03-03 2023-03-04 2023-03-09', 'March 2-4,9, 2023'],
  ['2023-03-30 2023-03-31 2023-04-01', 'March 30 - April 1, 2023'],
])('an absence on %s is titled %s', (days, title) => {
  expect(useItem({ absence: absent(...days.split(' ')) }).dateTitle).toBe(title);
});

// The second day's "Training" must not appear in any result, not even where the first day has no
// reasons.
test.each([
  ['none', [], ''],
  ['one', [usage('Sick')], 'Sick'],
  ['several', [usage('Sick'), usage('Personal'), usage('Jury')], 'Sick (+2)'],
])('with %s of them, the reasons of the first day are named', (_, reasonUsages, expected) => {
  const details = [{ reasonUsages }, { reasonUsages: [usage('Training')] }];
  expect(useItem({ absence: { id: '1', details } }).reasons).toBe(expected);
});
