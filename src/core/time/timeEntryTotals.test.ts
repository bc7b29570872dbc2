import { composeTimesheetDateTitle } from './composeTimesheetDateTitle';
import { getDaysBetween } from './listDays';
import { getTimeEntryTotals } from './timeEntryTotals';

const shift = (start: string, end: string) => ({
  startDate: '2024-01-08',
  scheduledStart: `2024-01-08T${start}`,
  scheduledEnd: `2024-01-08T${end}`,
  scheduledPaidDuration: 240,
  effectivePaidTime: 25,
});
const morning = shift('08:00', '12:00');
const afternoon = shift('13:00', '17:00');
const unscheduled = { startDate: '2024-01-08', scheduledPaidDuration: 240 };

test.each([
  ['no entries', [], '0.00', '0.00'],
  ['two that split a shift', [morning, morning], '4.00', '0.83'],
  ['two that another shift parts', [morning, afternoon, morning], '12.00', '1.25'],
  ['the same times on another day', [morning, { ...morning, startDate: '2024-01-09' }], '8.00', '0.83'],
  ['two without a schedule', [unscheduled, unscheduled], '8.00', '0.00'],
])('%s', (_, entries, scheduledTotal, paidTimeTotal) => {
  expect(getTimeEntryTotals(entries)).toMatchObject({ scheduledTotal, paidTimeTotal });
});

test.each([
  ['2024-01-05', '2024-01-18', 'Jan 5-18'],
  ['2024-01-29', '2024-02-11', 'Jan 29 - Feb 11'],
  ['2023-01-29', '2024-01-11', 'Jan 29 - Jan 11'],
  [null, '2024-01-11', 'Invalid date'],
])('the pay period from %s to %s is %s', (start, end, title) => {
  expect(composeTimesheetDateTitle(start, end)).toBe(title);
});

test('the days of a span hold both its ends', () => {
  expect(getDaysBetween('2024-02-28', '2024-03-01')).toEqual(['2024-02-28', '2024-02-29', '2024-03-01']);
  expect([getDaysBetween('2024-02-28', null), getDaysBetween('2024-03-01', '2024-02-28')]).toEqual([[], []]);
});
