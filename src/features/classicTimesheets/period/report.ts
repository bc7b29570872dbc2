import { format } from 'date-fns';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { getWeeksBetween } from '#/core/time/listDays';
import { sumHours } from '#/core/time/timeEntryTotals';
import type { TimeEntry, Timesheet } from '../timeEntry';
import { getFlags } from './dayFigures';

/** The days of a pay period that lie in one week from Sunday to Saturday. */
export interface ReportWeek {
  /** Its number in the year. The week that holds January 1 is the first. */
  week: number;
  /** In hours, as all totals here. */
  total: number;
  startOfWeek: string;
  endOfWeek: string;
  days: Record<string, TimeEntry[]>;
}

interface Period {
  startDate: string | null;
  endDate: string | null;
}

const groupByWeek = ({ startDate, endDate }: Period, entries: readonly TimeEntry[]): ReportWeek[] =>
  getWeeksBetween(startDate, endDate).map(({ dates, ...week }) => {
    const days = dates.map((date) => [date, entries.filter((entry) => entry.startDate === date)] as const);
    const total = days.reduce((sum, [, own]) => sum + sumHours(own, 'effectivePaidTime'), 0);
    return { ...week, total, days: Object.fromEntries(days) };
  });

/** Hours without a job stand there too, or the jobs would not add up to the total. */
function sumByJob(entries: readonly TimeEntry[]) {
  const hours: Record<string, number> = {};
  for (const entry of entries) {
    const name = entry.job?.name ?? t('No job');
    hours[name] = (hours[name] ?? 0) + sumHours([entry], 'effectivePaidTime');
  }
  return hours;
}

interface Given {
  selectedPeriod?: Period;
  timesheet?: Pick<Timesheet, 'timeEntries'> | null;
}

/**
 * The figures of a pay period. Entries that lie on none of its days count in no total of days and weeks, but they do in the
 * flags, the overtime and the hours of each job.
 */
export function useCalcReportParams({ selectedPeriod, timesheet }: Given) {
  const entries = timesheet?.timeEntries?.filter((entry) => entry !== null) ?? [];
  const grouppedReportByWeek = selectedPeriod ? groupByWeek(selectedPeriod, entries) : [];
  const { hasAbsence, hasOvertime, hasError } = getFlags(entries);
  return {
    grouppedReportByWeek,
    reportTotal: grouppedReportByWeek.reduce((sum, week) => sum + week.total, 0),
    reportHasAbsence: hasAbsence,
    reportHasOvertime: hasOvertime,
    reportHasErrors: hasError,
    overtimeDuration: sumHours(entries, 'overtimeDuration'),
    doubleTimeDuration: sumHours(entries, 'doubleTimeDuration'),
    reportByJob: timesheet ? sumByJob(entries) : undefined,
    positionType: entries[0]?.position?.positionType?.name,
  };
}

/** "Week 1: Dec 29 - Jan 4" */
export function getWeekTitle(number?: number, start?: string, end?: string) {
  if (!number || !start || !end) return '';
  return `Week ${number}: ${[start, end].map((date) => format(readDate(date), 'MMM d')).join(' - ')}`;
}
