import { CalendarDayType } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { closedDay } from '#/ui/calendar/closedDay';
import type { DayMark } from '#/ui/calendar/Day';
import { colors } from '#/ui/theme/colors';
import type { AbsenceScheduleDate, DateStr, ParsedAbsence, ScheduleDateLookup } from '../machine';

const closedTypes: readonly (string | null)[] = [
  CalendarDayType.CancelledDay,
  CalendarDayType.Invalid,
  CalendarDayType.NonWorkDay,
];

/** Whether there is work on a day from which somebody can be absent. */
function isWorkDay({ scheduledPositions, plannedHoursPositions, contracts }: AbsenceScheduleDate) {
  const hasPosition = [...scheduledPositions, ...plannedHoursPositions].some(({ position }) => position);
  const isTeacherWorkDay = contracts.some((one) => one.calendarDayTypeId === CalendarDayType.TeacherWorkDay);
  return (hasPosition || isTeacherWorkDay) && contracts.some((one) => !closedTypes.includes(one.calendarDayTypeId));
}

/** How the days look that the absence has or that something is known of. All others can't be chosen. */
export function getDayMarks(
  dates: readonly DateStr[],
  schedule: ScheduleDateLookup,
  earliestDate: DateStr | undefined,
  absenceId: string | undefined,
): Record<DateStr, DayMark> {
  const ownDates = new Set(dates);
  const markOf = (date: DateStr): DayMark => {
    const day = schedule[date];
    const disabled = (earliestDate !== undefined && date < earliestDate) || !day || !isWorkDay(day);
    if (ownDates.has(date)) return { disabled, selected: true };
    // A saved day that was taken out is still among them.
    if (day?.absenceDetails.some((detail) => !absenceId || detail.absenceId !== absenceId)) {
      return { disabled, selected: true, selectedColor: colors.grey10, label: t('Other absence') };
    }
    return disabled ? closedDay : { disabled };
  };
  return Object.fromEntries([...ownDates, ...Object.keys(schedule)].map((date) => [date, markOf(date)]));
}

/** Days that were chosen before they became too early can still be taken out of a form that stayed open. */
export function releaseAdded(
  marks: Record<DateStr, DayMark>,
  dates: readonly DateStr[],
  earliestDate: DateStr | undefined,
  saved: ParsedAbsence['details'] = {},
): Record<DateStr, DayMark> {
  const added = dates.filter((date) => earliestDate !== undefined && date < earliestDate && !saved[date]);
  return { ...marks, ...Object.fromEntries(added.map((date) => [date, { ...marks[date], disabled: false }])) };
}

/** Days on which a tap would change nothing are closed: where none may be added, and the saved ones that are there to stay. */
export function closeLocked(
  marks: Record<DateStr, DayMark>,
  dates: readonly DateStr[],
  canAddDate: boolean,
  isLocked: (date: DateStr) => boolean,
): Record<DateStr, DayMark> {
  const close = (date: DateStr, mark: DayMark): DayMark => {
    if (dates.includes(date)) return isLocked(date) ? { ...mark, disabled: true, label: closedDay.label } : mark;
    return canAddDate ? mark : { ...closedDay, ...mark, disabled: true };
  };
  return Object.fromEntries(Object.entries(marks).map(([date, mark]) => [date, close(date, mark)]));
}
