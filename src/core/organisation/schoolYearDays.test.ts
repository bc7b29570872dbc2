/** @jest-environment ./testing/zoneEnvironment.js */
import { waitFor } from '@testing-library/react-native';
import { toISODateString } from '#/core/time/dates';
import { tom } from '#testing/people';
import { renderHookOn } from '#testing/renderHookOn';
import { startAs } from '#testing/startAs';
import { startBackend, startPhone } from '#testing/startPhone';
import type { SchoolYear } from './SchoolYear';
import {
  useAbsenceCreateDateMonthsBounds,
  useAllSchoolYears,
  useBeginningAndEndOfSchoolYear,
  useIosSubAssignmentBounds,
} from './schoolYearDays';

/**
 * Only declared here: the test environment has to provide it as a global at run time.
 */
declare const setTimeZone: (zone: string) => void;

/**
 * The start date doubles as the id, so two years in one list must not start on the same day.
 */
const year = (
  startDate: string,
  endDate: string,
  entryFrom: string | null,
  isCurrentSchoolYear = false,
): SchoolYear => ({
  id: startDate,
  startDate,
  endDate,
  isCurrentSchoolYear,
  earliestDateForAbsenceEntry: entryFrom,
});
// Zones on both sides of UTC: 2026-08-10T00:00:00Z is still 9 August in Honolulu but already 10
// August in Auckland. The day must be read from the text, not from the moment.
describe.each(['Pacific/Honolulu', 'Pacific/Auckland'])('in %s', (zone) => {
  beforeAll(() => setTimeZone(zone));

  // These times have no zone and so are local. Both end days belong to the year in full: 23:59 on
  // 10 June is in the first year, and a minute later the second begins.
  test.each([
    ['2026-08-10T00:00', ['2026-08-10', '2027-06-10']],
    ['2027-06-10T23:59', ['2026-08-10', '2027-06-10']],
    ['2027-06-11T00:00', ['2027-06-11', '2028-06-09']],
    ['2026-08-09T23:59', []],
  ])('%s lies in the school year %j', (date, expected) => {
    // One year has dates with a time, the other plain dates; both forms must give the same kind of
    // day.
    const schoolYears = [
      year('2026-08-10T00:00:00Z', '2027-06-10T00:00:00Z', null),
      year('2027-06-11', '2028-06-09', null),
    ];
    const phone = startPhone({ stored: { schoolYears } });
    const { result } = renderHookOn(phone, () => useBeginningAndEndOfSchoolYear(new Date(date)));
    expect(result.current.flatMap((day) => (day ? [toISODateString(day)] : []))).toEqual(expected);
  });
});

// Expected are the months that can be paged back and ahead, counted by calendar month, not by full
// months: 20 August to 10 June is 10. In the second case entry opens on the day itself, which is
// enough, and May 2027 to June 2028 makes 13.
test.each([
  [
    'the last month of the year can be reached',
    '2026-08-20',
    [year('2026-08-10', '2027-06-10', '2026-07-01')],
    [0, 10],
  ],
  [
    'the next year counts once its entry is open',
    '2027-05-31',
    [year('2026-08-10', '2027-06-10', '2026-07-01'), year('2027-08-09', '2028-06-09', '2027-05-31')],
    [9, 13],
  ],
  [
    'there is nothing ahead while no entry is open',
    '2026-09-01',
    [year('2026-08-10', '2027-06-10', '2026-10-01'), year('2027-08-09', '2028-06-09', null)],
    [1, 0],
  ],
])('in a calendar of absence entry, %s', async (_, date, schoolYears, expected) => {
  const backend = startBackend(new Date(`${date}T12:00`));
  const { orgId } = backend.find.member(tom);
  // The backend's own years go first, so that the bounds come from the years of the case alone.
  for (const { id } of backend.district.where('SchoolYear', { orgId })) backend.district.remove('SchoolYear', id);
  for (const schoolYear of schoolYears) backend.district.add('SchoolYear', { ...schoolYear, orgId });
  const phone = await startAs(tom, { backend, date: new Date(`${date}T12:00`) });
  // Years read during the start would otherwise be answered from the cache, and the loading state
  // checked below might not occur.
  await phone.client.clearStore();
  const { result } = renderHookOn(phone, () => ({
    bounds: useAbsenceCreateDateMonthsBounds(),
    isLoading: useAllSchoolYears(orgId).loading,
  }));
  // Until the years are known the calendar stays on the current month.
  expect(result.current.bounds).toEqual([0, 0]);
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(result.current.bounds).toEqual(expected);
});

const last = year('2025-08-11', '2026-06-10', '2025-07-01');
const current = (entryFrom: string) => year('2026-08-10', '2027-06-10', entryFrom, true);
const next = year('2027-08-09', '2028-06-09', '2027-07-01');
// Seen from 15 September 2026. An open current year is joined by the next one, up to the first day
// of its last month (1 June 2028); a current year not yet open is joined by the one before, from
// the last day of its first month (31 August 2025). Where 703 days are reached sooner, they set
// the limit to the day: 10 August 2026 plus 703 is 13 July 2028, and 10 June 2027 less 703 is 7
// July 2025.
test.each([
  ['the current year alone', [current('2026-07-01')], ['2026-08-10', '2027-06-10', 1, 9]],
  ['the current year and the next', [last, current('2026-07-01'), next], ['2026-08-10', '2028-06-01', 1, 21]],
  [
    'no more than 703 days from its start',
    [current('2026-07-01'), year('2027-08-09', '2028-12-20', null)],
    ['2026-08-10', '2028-07-13', 1, 22],
  ],
  ['the year before while entry is not open', [last, current('2026-10-01'), next], ['2025-08-31', '2027-06-10', 13, 9]],
  [
    'no more than 703 days up to its end',
    [year('2025-01-07', '2026-06-10', null), current('2026-10-01')],
    ['2025-07-07', '2027-06-10', 14, 9],
  ],
  ['nothing without a current year', [last, next], undefined],
])('the iOS schedule shows %s', (_, schoolYears, expected) => {
  const phone = startPhone({ date: new Date('2026-09-15T12:00'), stored: { schoolYears } });
  const { result } = renderHookOn(phone, useIosSubAssignmentBounds);
  const bounds = result.current;
  // Without a current year the hook gives undefined, which passes through here and is compared as
  // it is.
  expect(
    bounds && [
      toISODateString(bounds.startDate),
      toISODateString(bounds.endDate),
      bounds.monthsInPast,
      bounds.monthsInFuture,
    ],
  ).toEqual(expected);
});
