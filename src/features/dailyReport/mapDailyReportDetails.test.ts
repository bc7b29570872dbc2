/*
 * Checks how the items of a day are grouped, counted as shares and put into words. The cases call
 * plain functions on made-up items, so no app or store is needed.
 */
import { mapDailyReportDetails, type ReportItem, setReason } from './mapDailyReportDetails';
import { describeItem } from './today/describeItem';
import { getShares } from './today/getShares';

/**
 * Holds just the fields that the grouping reads, hence the cast.
 */
const item = (id: string, objectType: string, state: string, isClosed = false) =>
  ({ id, objectType, state, isClosed, isVacancy: objectType === 'Vacancy' }) as ReportItem;

test('a closed absence stands among the closed and by its state, but only once among all', () => {
  const groups = mapDailyReportDetails({
    details: [
      item('1', 'Vacancy', 'Unfilled'),
      item('1', 'Absence', 'NoSubRequired', true),
      item('2', 'Absence', 'Filled', true),
      item('3', 'Absence', 'Unfilled'),
      item('4', 'Vacancy', 'Filled', true),
      item('5', 'Absence', 'Cancelled', true),
      item('6', 'Absence', 'Cancelled'),
    ],
  });
  // The first letter of the type goes before the id, because an absence and a vacancy may share
  // one: here "A1" and "V1" are two items.
  const listed = Object.entries(groups ?? {}).map(([key, { details }]) => [
    key,
    details.map(({ id, objectType }) => `${objectType?.[0]}${id}`).join(' '),
  ]);
  // A1 and A2 are closed and also have a state, so they stand in two sections but once in `All`.
  // V4 is closed too, yet `Closed` takes absences only. A6 is cancelled and not closed, so it is
  // in no section.
  expect(Object.fromEntries(listed)).toEqual({
    Unfilled: 'A3 V1',
    Filled: 'A2 V4',
    NoSubRequired: 'A1',
    Closed: 'A1 A2 A5',
    All: 'A2 A3 V4 V1 A1 A5',
  });
});

// The first two shares are of the items that are filled or unfilled: 1 and 3 of 4 give 25% and
// 75%. The third is of all items: 1 of 5 gives 20%. Where nothing is filled or unfilled, the first
// two are 0.0%.
test.each([
  [
    [1, 3, 1],
    ['(25.0%)', '(75.0%)', '(20.0%)'],
  ],
  [
    [0, 0, 2],
    ['(0.0%)', '(0.0%)', '(100.0%)'],
  ],
  [
    [1, 2, 0],
    ['(33.3%)', '(66.7%)', '(0.0%)'],
  ],
  // 56.25 and 43.75: both halves go up.
  [
    [9, 7, 0],
    ['(56.3%)', '(43.8%)', '(0.0%)'],
  ],
])('of %j items the shares are %j', (counts, shares) => {
  // Ids repeat from one state to the next, which does no harm: `All` drops repeated objects, not
  // repeated ids.
  const details = ['Unfilled', 'Filled', 'NoSubRequired'].flatMap((state, index) =>
    Array.from({ length: counts[index] ?? 0 }, (_, id) => item(`${id}`, 'Absence', state)),
  );
  const groups = mapDailyReportDetails({ details });
  expect(groups && Object.values(getShares(groups))).toEqual(shares);
});

// Equal reasons count once: the four of the first case are three different ones, so two remain
// beside the first.
test.each([
  [{ absenceReasons: ['Sick leave', 'Jury duty', 'Sick leave', 'Unpaid leave'] }, 'Sick leave (+2)'],
  [{ absenceReasons: ['Sick leave', 'Sick leave'] }, 'Sick leave'],
  [{ absenceReasons: [] }, undefined],
  [{ absenceReasons: null }, undefined],
  [{ isVacancy: true, vacancyReason: 'Extra help', absenceReasons: ['Sick leave'] }, 'Extra help'],
])('the reason of %j is %s', (values, reason) => {
  expect(setReason(values as ReportItem)).toBe(reason);
});

// A name part that is null or empty leaves no space behind, and what is unknown becomes an empty
// text.
test.each([
  [{ absentEmployee: { firstName: 'Maria', lastName: null }, eventStartDate: '2027-03-08' }, 'Maria', 'Mar 8', ''],
  [{ assignment: { substituteEmployee: { firstName: '', lastName: 'Lopez' } } }, '', '', 'Lopez'],
  [{ isEventMultiDay: true, eventStartDate: '2027-09-29', eventEndDate: '2027-10-03' }, '', 'Sep 29 - 3', ''],
])('a row of %j says only what is known', (values, title, reasonAndDate, substitute) => {
  expect(describeItem(values as unknown as ReportItem)).toEqual({ title, reasonAndDate, substitute });
});
