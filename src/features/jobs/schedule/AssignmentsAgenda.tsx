import { addMonths, endOfMonth, endOfWeek, startOfMonth, startOfWeek } from 'date-fns';
import { type ReactNode, useDeferredValue } from 'react';
import { listDays } from '#/core/time/listDays';
import { AgendaCalendar } from '#/ui/widgets/calendar/AgendaCalendar';
import { DayComponent } from './DayComponent';
import { getDayMarks } from './getDayMarks';
import type { useGetSchedule } from './useGetSchedule';

type Props = { schedule: ReturnType<typeof useGetSchedule>; children: ReactNode };

/** The iOS look's calendar: the week of the chosen day, or its month, over the list. */
export const AssignmentsAgenda = ({ schedule, children }: Props) => {
  const { today, maxMonthsInPast, maxMonthsInFuture, setSelectedDay } = schedule;
  // The months around this one are there at once; the others, perhaps two years, follow when there is time.
  const hasAll = useDeferredValue(true, false);
  const marks = getDayMarks(
    listDays(
      startOfWeek(startOfMonth(addMonths(today, hasAll ? -maxMonthsInPast : -1))),
      endOfWeek(endOfMonth(addMonths(today, hasAll ? maxMonthsInFuture : 1))),
    ),
    schedule,
  );
  return (
    <AgendaCalendar
      pastMonths={maxMonthsInPast}
      futureMonths={maxMonthsInFuture}
      marks={marks}
      onDayPress={setSelectedDay}
      renderDay={({ dateString, day }) => <DayComponent day={day} mark={marks[dateString]} />}
    >
      {children}
    </AgendaCalendar>
  );
};
