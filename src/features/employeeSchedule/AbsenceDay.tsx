import { isIos } from '#/core/platform';
import { readDate } from '#/core/time/dates';
import type { CalendarDay } from '#/ui/calendar/days';
import { MarkedDay } from '#/ui/calendar/MarkedDay';
import { colors } from '#/ui/theme/colors';

type Props = { day: CalendarDay; today: string; absencesByDate: ReadonlyMap<string, unknown> };

/** A day of the calendar, with a red sign under its number when one is absent. */
export const AbsenceDay = ({ day: { dateString, day }, today, absencesByDate }: Props) => {
  const isToday = dateString === today;
  const isWeekend = readDate(dateString).getDay() % 6 === 0;
  const plain = isIos ? (isWeekend ? colors.grey3 : colors.black) : colors.deepBlue;
  return (
    <MarkedDay
      day={day}
      color={isToday ? colors.white : plain}
      circle={isToday ? colors.deepBlue : undefined}
      isMarked={absencesByDate.has(dateString)}
    />
  );
};

/** What a screen reader says of the days on which one is absent. */
export const labelDays = (absencesByDate: ReadonlyMap<string, unknown>, label: string) =>
  Object.fromEntries([...absencesByDate.keys()].map((day) => [day, { label }]));
