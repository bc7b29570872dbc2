import { describeTimesheet } from '#/core/time/describeTimesheet';
import type { ListedTimesheet } from './useGetTimesheetsList';

/** The timesheets that are paid on one day. */
export interface TimesheetSection {
  /** "yyyy-MM-dd" */
  payDate: string;
  /** The days of the first one's pay period. */
  title: string;
  data: ListedTimesheet[];
}

/** The latest pay date comes first. What has none is left out. */
export function listSections(timesheets: readonly ListedTimesheet[]): TimesheetSection[] {
  const sections = new Map<string, TimesheetSection>();
  for (const timesheet of timesheets) {
    const payDate = timesheet.payPeriod?.payDate;
    if (!payDate) continue;
    const section = sections.get(payDate) ?? { payDate, title: describeTimesheet(timesheet).dates, data: [] };
    section.data.push(timesheet);
    sections.set(payDate, section);
  }
  return [...sections.values()].sort((a, b) => (a.payDate < b.payDate ? 1 : -1));
}
