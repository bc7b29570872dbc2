import { addMonths, endOfMonth, startOfMonth } from 'date-fns';
import { StyleSheet, View } from 'react-native';
import { readDate } from '#/core/time/dates';
import { listDays } from '#/core/time/listDays';
import { MonthCalendar } from '#/ui/calendar/MonthCalendar';
import { colors } from '#/ui/theme/colors';
import { DayComponent } from './DayComponent';
import { getDayMarks, type MarkedDays } from './getDayMarks';

type Props = {
  days: MarkedDays;
  /** Any day of the month, "yyyy-MM-dd". */
  selectedMonth: string;
  setSelectedMonth: (month: string) => void;
};

/** The Android look's calendar: the month whose assignments are listed below. */
export const AssignmentsCalendar = ({ days, selectedMonth, setSelectedMonth }: Props) => {
  const month = readDate(selectedMonth);
  // The months beside it can be seen while one is paged.
  const marks = getDayMarks(listDays(startOfMonth(addMonths(month, -1)), endOfMonth(addMonths(month, 1))), days);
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
