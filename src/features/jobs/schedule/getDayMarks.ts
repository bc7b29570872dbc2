import { DayOfWeek, UserAvailability } from '#/core/api/schema.generated';
import { daysOfWeekOrdered } from '#/core/constants/calendar';
import { t } from '#/core/text';
import { readDate, toISODateString } from '#/core/time/dates';
import { listDays } from '#/core/time/listDays';
import type { DayMark } from '#/ui/calendar/Day';

export interface ScheduleDayMark extends DayMark {
  /** How the day's number is drawn. A day that is several of these is the first of them. */
  kind: 'today' | 'weekend' | 'unavailable' | 'plain';
  hasAssignments: boolean;
}

interface Unavailability {
  /** "yyyy-MM-dd" */
  unavailableDates: ReadonlySet<string>;
  unavailableDaysOfWeek: ReadonlySet<DayOfWeek>;
}

/** What a calendar shows in its days. */
export interface MarkedDays extends Unavailability {
  today: Date;
  groupedByStartDate: ReadonlyMap<string, unknown>;
}

const isWeekend = (weekday?: DayOfWeek) => weekday === DayOfWeek.Saturday || weekday === DayOfWeek.Sunday;

/** Everything that a calendar shows of its days, which may be those of two years: a day's cell only looks itself up. */
export function getDayMarks(
  days: readonly string[],
  { today, groupedByStartDate, unavailableDates, unavailableDaysOfWeek }: MarkedDays,
) {
  const [todayString, notAvailable, assignments] = [toISODateString(today), t('notAvailable'), t('assignments')];
  const marks: Record<string, ScheduleDayMark> = {};
  for (const day of days) {
    const weekday = daysOfWeekOrdered[readDate(day).getDay()];
    const isFree = isWeekend(weekday);
    const isUnavailable = unavailableDates.has(day) || (weekday !== undefined && unavailableDaysOfWeek.has(weekday));
    const isToday = day === todayString;
    const hasAssignments = groupedByStartDate.has(day);
    marks[day] = {
      kind: isToday ? 'today' : isFree ? 'weekend' : isUnavailable ? 'unavailable' : 'plain',
      hasAssignments,
      // Whoever has looked at another week must get back, and people also work on days that they had closed.
      disabled: (isFree || isUnavailable) && !isToday && !hasAssignments,
      label: [isUnavailable && notAvailable, hasAssignments && assignments].filter(Boolean).join(', '),
    };
  }
  return marks;
}

interface Exception {
  availabilityType: UserAvailability;
  startDate: string;
  endDate: string | null;
}
interface WeeklyRule {
  availabilityType: UserAvailability | null;
  daysOfWeek: readonly (DayOfWeek | null)[] | null;
}

const isClosed = ({ availabilityType }: Exception | WeeklyRule) => availabilityType === UserAvailability.NotAvailable;

/**
 * The days on which a substitute doesn't work at all: by date, and every week. Only the loaded days count, since an
 * absence may last until the year 9999.
 */
export function getUnavailability(
  exceptions: readonly (Exception | null)[],
  weeklyRules: readonly (WeeklyRule | null)[],
  { fromDate, toDate }: { fromDate: string; toDate: string },
): Unavailability {
  const days = exceptions.flatMap((exception) => {
    if (!exception || !isClosed(exception)) return [];
    const { startDate, endDate } = exception;
    const [first = '', last = ''] = [startDate, endDate ?? startDate].sort();
    const [from, to] = [first > fromDate ? first : fromDate, last < toDate ? last : toDate];
    return from <= to ? listDays(readDate(from), readDate(to)) : [];
  });
  const weekdays = weeklyRules.flatMap((rule) => (rule && isClosed(rule) ? (rule.daysOfWeek ?? []) : []));
  return {
    unavailableDates: new Set(days),
    unavailableDaysOfWeek: new Set(weekdays.filter((day) => day !== null)),
  };
}
