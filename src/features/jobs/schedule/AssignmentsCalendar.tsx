import { addMonths, endOfMonth, parseISO, startOfMonth } from 'date-fns';
import { StyleSheet, View } from 'react-native';
import { listDays } from '#/core/time/listDays';
import { colors } from '#/ui/theme/colors';
import { MonthCalendar } from '#/ui/widgets/calendar/MonthCalendar';
import { DayComponent } from './DayComponent';
import { getDayMarks } from './getDayMarks';
import type { useGetSchedule } from './useGetSchedule';

/** The Android look's calendar: the month whose assignments are listed below. */
export const AssignmentsCalendar = ({ schedule }: { schedule: ReturnType<typeof useGetSchedule> }) => {
  const { selectedMonth, setSelectedMonth } = schedule;
  const month = parseISO(selectedMonth);
  // The months beside it can be seen while one is paged.
  const marks = getDayMarks(listDays(startOfMonth(addMonths(month, -1)), endOfMonth(addMonths(month, 1))), schedule);
  return (
    <View style={styles.calendar}>
      <MonthCalendar
        month={selectedMonth}
        onMonthChange={setSelectedMonth}
        marks={marks}
        renderDay={({ dateString, day }) => <DayComponent day={day} mark={marks[dateString]} />}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  calendar: { zIndex: 1, backgroundColor: colors.white, boxShadow: '0 2px 6px rgba(0, 0, 0, 0.2)' },
});
