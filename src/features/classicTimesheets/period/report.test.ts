/*
 * Checks the period report and the list of error names on small fixed inputs. useCalcReportParams
 * can be called here without rendering a component, because it uses no React hook.
 */
import { TimeTrackingError } from '#/core/api/schema.generated';
import type { TimeEntry } from '../timeEntry';
import { getListOfErrorsForTimeEntries } from './dayFigures';
import { getWeekTitle, useCalcReportParams } from './report';

const entry = (startDate: string, effectivePaidTime: number, rest: Partial<TimeEntry> = {}) =>
  ({ startDate, effectivePaidTime, job: { id: '1', name: 'Main duty' }, ...rest }) as TimeEntry;

test('weeks begin on Sunday and keep their order across New Year; entries outside the period count in some figures only', () => {
  const report = useCalcReportParams({
    selectedPeriod: { startDate: '2027-12-22', endDate: '2028-01-04' },
    timesheet: {
      timeEntries: [
        entry('2028-01-04', 60),
        entry('2027-12-22', 90, { job: null, doubleTimeDuration: 30 }),
        entry('2028-01-05', 600, { overtimeDuration: 120 }),
      ],
    },
  });
  const weeks = report.grouppedReportByWeek;
  // Week number, hours and days inside the period. December 22 is a Wednesday, so the first week
  // has 4 days up to Saturday; the last has January 2 to 4. The 90 and 60 minutes become 1.5 and 1
  // hours.
  expect(weeks.map(({ week, total, days }) => [week, total, Object.keys(days).length])).toEqual([
    [52, 1.5, 4],
    [1, 0, 7],
    [2, 1, 3],
  ]);
  expect(weeks.map(({ startOfWeek, endOfWeek }, index) => getWeekTitle(index + 1, startOfWeek, endOfWeek))).toEqual([
    'Week 1: Dec 19 - Dec 25',
    'Week 2: Dec 26 - Jan 1',
    'Week 3: Jan 2 - Jan 8',
  ]);
  // January 5 lies after the period, so its 600 minutes are missing from reportTotal (1.5 + 0 + 1)
  // but stand in 'Main duty' (1 + 10), and its 120 minutes of overtime count as 2 hours.
  expect(report).toMatchObject({
    reportTotal: 2.5,
    overtimeDuration: 2,
    doubleTimeDuration: 0.5,
    reportHasOvertime: true,
    reportHasAbsence: false,
    reportByJob: { 'Main duty': 11, 'No job': 1.5 },
  });
});

test('each exception is named once, in the order in which it first appears', () => {
  const { MissedClockIn, LateDeparture } = TimeTrackingError;
  const entries = [{ trackingErrors: [MissedClockIn, LateDeparture] }, { trackingErrors: [LateDeparture] }, {}];
  expect(getListOfErrorsForTimeEntries(entries)).toBe('Missed clock in, Late departure');
});
