/*
 * Checks how listSections groups, titles and orders timesheets.
 */
import { listSections } from './listSections';

const sheet = (id: string, payDate: string | null, startDate: string, endDate: string) =>
  ({ id, payPeriod: { startDate, endDate, payDate }, timeEntries: [], submissionStatuses: [] }) as never;

// Sheet "a" comes first and opens the section of 2027-01-15, so its days make the title although
// the period of "d" began earlier; "c" has no pay date and drops out.
test('periods that are paid on one day stand together under the first one’s days, the latest pay date on top', () => {
  const sections = listSections([
    sheet('a', '2027-01-15', '2026-12-27', '2027-01-09'),
    sheet('b', '2027-02-05', '2027-01-01', '2027-01-31'),
    sheet('c', null, '2027-01-01', '2027-01-31'),
    sheet('d', '2027-01-15', '2026-12-01', '2026-12-31'),
  ]);
  expect(sections.map(({ payDate, title, data }) => [payDate, title, data.map(({ id }) => id)])).toEqual([
    ['2027-02-05', 'Jan 1-31', ['b']],
    ['2027-01-15', 'Dec 27 - Jan 9', ['a', 'd']],
  ]);
});
