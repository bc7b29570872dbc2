/*
 * Shows a month calendar in which turning the month changes the selected day itself, so the month
 * in view and the day the list goes by are one value. Marks and day cells read the same deferred
 * map, and so agree with each other while a new answer is being drawn.
 */
import { startTransition, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { MonthCalendar } from '#/ui/calendar/MonthCalendar';
import { colors } from '#/ui/theme/colors';
import { AbsenceDay, labelDays } from './AbsenceDay';
import type { AbsenceCalendarProps } from './absenceCalendarProps';

/** The month whose absences are listed below. */
export const AbsenceCalendar = ({ today, selectedDay, setSelectedDay, absencesByDate }: AbsenceCalendarProps) => {
  // The list comes first.
  const marked = useDeferredValue(absencesByDate);
  return (
    <View style={styles.calendar}>
      <MonthCalendar
        month={selectedDay}
        // The calendar itself turns at once.
        onMonthChange={(month) => startTransition(() => setSelectedDay(month))}
        marks={labelDays(marked, t('absence'))}
        renderDay={(day) => <AbsenceDay day={day} today={today} absencesByDate={marked} />}
      />
    </View>
  );
};

/**
 * The zIndex lifts the calendar over what is drawn after it, so that its shadow falls on the list.
 */
const styles = StyleSheet.create({
  calendar: { zIndex: 1, backgroundColor: colors.white, boxShadow: '0 2px 6px rgba(0, 0, 0, 0.2)' },
});
