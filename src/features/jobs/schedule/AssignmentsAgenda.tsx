import { addMonths, endOfMonth, endOfWeek, startOfMonth, startOfWeek } from 'date-fns';
import { useDeferredValue } from 'react';
import { listDays } from '#/core/time/listDays';
import { AgendaCalendar } from '#/ui/calendar/AgendaCalendar';
import { DayComponent } from './DayComponent';
import { getDayMarks, type MarkedDays } from './getDayMarks';

type Props = {
  days: MarkedDays;
  maxMonthsInPast: number;
  maxMonthsInFuture: number;
  /** "yyyy-MM-dd" */
  selectedDay: string;
  setSelectedDay: (day: string) => void;
};

/** The iOS look's calendar: the week of the chosen day, or its month, over the list. */
export const AssignmentsAgenda = ({ days, maxMonthsInPast, maxMonthsInFuture, selectedDay, setSelectedDay }: Props) => {
  const { today } = days;
  // The months around this one are there at once; the others, perhaps two years, follow when there is time.
  const hasAll = useDeferredValue(true, false);
  const marks = getDayMarks(
    listDays(
      startOfWeek(startOfMonth(addMonths(today, hasAll ? -maxMonthsInPast : -1))),
      endOfWeek(endOfMonth(addMonths(today, hasAll ? maxMonthsInFuture : 1))),
    ),
    days,
  );
  return (
    <AgendaCalendar
      chosen={selectedDay}
      pastMonths={maxMonthsInPast}
      futureMonths={maxMonthsInFuture}
      marks={marks}
      onDayPress={({ dateString }) => setSelectedDay(dateString)}
      renderDay={({ dateString, day }) => <DayComponent day={day} mark={marks[dateString]} />}
    />
  );
};
