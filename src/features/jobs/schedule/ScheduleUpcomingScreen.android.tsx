/*
 * Shows a month's calendar above the list of that month's assignments. The chosen month is the one
 * shared state: the calendar changes it, the query loads by it and the list takes its days from
 * it.
 */
import { useState } from 'react';
import { getMonthDays } from '#/core/time/listDays';
import { useToday } from '#/core/time/useToday';
import { DrawnAhead } from '#/ui/page/DrawnAhead';
import { ListPage } from '#/ui/page/ListPage';
import { AssignmentsCalendar } from './AssignmentsCalendar';
import { AssignmentsList } from './AssignmentsList';
import { useGetSchedule } from './useGetSchedule';

/** Starts anew with each day: the page may have been open overnight. */
export const ScheduleUpcomingScreen = () => {
  const today = useToday();
  return <Schedule key={today} today={today} />;
};

const Schedule = ({ today }: { today: string }) => {
  // Holds a date, at first today's, and not the number of a month. The list's `shownDay` stays
  // today even when another month is chosen.
  const [selectedMonth, setSelectedMonth] = useState(today);
  const { loading, days, ...list } = useGetSchedule(selectedMonth);
  return (
    <ListPage
      top={
        <DrawnAhead isShown={!loading}>
          <AssignmentsCalendar days={days} selectedMonth={selectedMonth} setSelectedMonth={setSelectedMonth} />
        </DrawnAhead>
      }
    >
      <AssignmentsList
        {...list}
        groupedByStartDate={days.groupedByStartDate}
        days={getMonthDays(selectedMonth)}
        shownDay={today}
      />
    </ListPage>
  );
};
