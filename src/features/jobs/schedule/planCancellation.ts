import { listMeantDays } from '#/core/access/isSettled';
import { t } from '#/core/text';
import { formatDateRangeLabel } from '#/core/time/dates';
import { nameDays } from '#/core/time/intervals';
import { getPeriodRange } from '#/core/time/periods';
import { formatWorkingHours } from '#/core/time/times';

type Period = { id: string; name: string | null } | null;

/** A day of an assignment, or one of the day's shifts. */
export interface AssignedDay {
  id: string;
  assignmentId?: string | null;
  startDate?: string | null;
  startTimeLocal?: string | null;
  endTimeLocal?: string | null;
  verifiedAtUtc?: string | null;
  /** Of a substitute's own day: whether it can still be given back. */
  canCancel?: boolean | null;
  positionSchedulePeriod?: Period;
  workDaySchedulePeriod?: Period;
}

interface Wish {
  /** All that the assignment has. */
  days: readonly AssignedDay[];
  /** What is meant of it; without them it is the whole assignment. */
  chosenIds?: string[];
  /** Whether the person may cancel single days. Otherwise each takes the others with it. */
  canChoose: boolean;
}

interface Plan {
  /** What the server is told to cancel; without them it is the whole assignment. */
  dayIds?: string[];
  question: string;
  /** What people read when the rest of the assignment stays. */
  partCancelled: string;
}

/** From the first to the last, unless one between them stays. */
function nameDates(taken: readonly AssignedDay[], days: readonly AssignedDay[]) {
  const dates = taken.flatMap(({ startDate }) => startDate ?? []);
  const [first = '', last = ''] = [dates[0], dates.at(-1)];
  const isBetween = ({ startDate }: AssignedDay) => startDate && first < startDate && startDate < last;
  return days.some((day) => isBetween(day) && !taken.includes(day))
    ? nameDays(dates)
    : formatDateRangeLabel(first, last);
}

/** Which days a cancellation takes, and what is said of it. Where several are meant, those that are settled stay. */
export function planCancellation({ days, chosenIds, canChoose }: Wish): Plan {
  const ownIds = canChoose ? chosenIds : undefined;
  const meant = ownIds ? days.filter(({ id }) => ownIds.includes(id)) : days;
  const left = listMeantDays(meant.filter(({ canCancel }) => canCancel !== false));
  const taken = left.length > 0 ? left : meant;
  const isWhole = taken.length === days.length;
  const isMoreThanChosen = chosenIds !== undefined && chosenIds.length < taken.length;

  const [first, last] = [taken[0], taken.at(-1)];
  const dates = nameDates(taken, days);
  const isOneDay = first?.startDate === last?.startDate;
  const hasOthers = isOneDay && days.some((day) => day.startDate === first?.startDate && !taken.includes(day));
  const shifts = hasOthers && (getPeriodRange(taken) ?? formatWorkingHours(first?.startTimeLocal, last?.endTimeLocal));
  const takenIds = taken.map(({ id }) => id);
  // Days that have left the assignment meanwhile are for the server to refuse: without any it would take the whole.
  const dayIds = taken.length === 0 ? ownIds : ownIds || !isWhole ? takenIds : undefined;
  return {
    dayIds,
    question:
      taken.length === 0 || (isWhole && !isMoreThanChosen)
        ? t('wouldCancelAssignment')
        : [
            isMoreThanChosen && t('This assignment can’t be cancelled in part.'),
            t('Are you sure you would like to cancel {{days}}?', { days: [shifts, dates].filter(Boolean).join(', ') }),
          ]
            .filter(Boolean)
            .join(' '),
    partCancelled: shifts
      ? t('{{shifts}} has been cancelled', { shifts })
      : t(isOneDay ? 'This day has been cancelled' : 'These days have been cancelled'),
  };
}
