/** @jest-environment ./src/core/time/zoneEnvironment.js */
import { waitFor } from '@testing-library/react-native';
import { fakeServer } from '#/core/api/fakeServer';
import { answerTo, renderWithSession } from '#/core/session/renderWithSession';
import type { OrgUser } from '#/core/session/user';
import { toISODateString } from '#/core/time/dates';
import {
  useAbsenceCreateDateMonthsBounds,
  useAllSchoolYears,
  useBeginningAndEndOfSchoolYear,
  useIosSubAssignmentBounds,
} from './schoolYearDays';
import type { SchoolYear } from './schoolYears';

declare const setTimeZone: (zone: string) => void;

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
const selectedOrgUser = { orgId: '10' } as OrgUser;

const today = (date: string) =>
  jest.useFakeTimers({
    now: new Date(`${date}T12:00`),
    doNotFake: [
      'setTimeout',
      'clearTimeout',
      'setInterval',
      'clearInterval',
      'setImmediate',
      'nextTick',
      'queueMicrotask',
    ],
  });
afterEach(() => jest.useRealTimers());

describe.each(['Pacific/Honolulu', 'Pacific/Auckland'])('in %s', (zone) => {
  beforeAll(() => setTimeZone(zone));

  test.each([
    ['2026-08-10T00:00', ['2026-08-10', '2027-06-10']],
    ['2027-06-10T23:59', ['2026-08-10', '2027-06-10']],
    ['2027-06-11T00:00', ['2027-06-11', '2028-06-09']],
    ['2026-08-09T23:59', []],
  ])('%s lies in the school year %j', (date, expected) => {
    const schoolYears = [
      year('2026-08-10T00:00:00Z', '2027-06-10T00:00:00Z', null),
      year('2027-06-11', '2028-06-09', null),
    ];
    const { result } = renderWithSession(() => useBeginningAndEndOfSchoolYear(new Date(date)), { schoolYears });
    expect(result.current.flatMap((day) => (day ? [toISODateString(day)] : []))).toEqual(expected);
  });
});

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
  today(date);
  const requests = fakeServer((request) => answerTo(request, { schoolYear: { all: [null, ...schoolYears] } }));
  const { result } = renderWithSession(
    () => ({ bounds: useAbsenceCreateDateMonthsBounds(), isLoading: useAllSchoolYears('10').loading }),
    { user: { selectedOrgUser } },
  );
  expect(result.current.bounds).toEqual([0, 0]);
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(result.current.bounds).toEqual(expected);
  expect(requests[0]?.variables).toEqual({ orgId: '10' });
});

const last = year('2025-08-11', '2026-06-10', '2025-07-01');
const current = (entryFrom: string) => year('2026-08-10', '2027-06-10', entryFrom, true);
const next = year('2027-08-09', '2028-06-09', '2027-07-01');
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
  today('2026-09-15');
  const { result } = renderWithSession(useIosSubAssignmentBounds, { schoolYears });
  const bounds = result.current;
  expect(
    bounds && [
      toISODateString(bounds.startDate),
      toISODateString(bounds.endDate),
      bounds.monthsInPast,
      bounds.monthsInFuture,
    ],
  ).toEqual(expected);
});
