/*
 * Lays out the report's page on iOS, with the header as the top of the list and the button after
 * it. The header opens the calendar and the picker closes it, through the one state that
 * `useDailyReport` holds.
 */
import { StyleSheet, View } from 'react-native';
import { CalendarPicker } from '#/ui/calendar/CalendarPicker';
import { ListPage } from '#/ui/page/ListPage';
import { colors } from '#/ui/theme/colors';

import { AdminHomeHeader } from './AdminHomeHeader';
import { CreateAbsenceButton } from './CreateAbsenceButton';
import { Report } from './Report';
import { useDailyReport } from './useDailyReport';

/** Who is away today, and which classes have nobody. */
export const AdminHomeToday = () => {
  // Anything not named here is passed on to `Report`, so a new value from the hook reaches it
  // without a change on this page.
  const { pageTitle, onCalendarDayPress, isCalendarVisible, toggleCalendar, ...report } = useDailyReport();
  const { DATE } = report.filters;
  return (
    <View style={styles.page}>
      <ListPage top={<AdminHomeHeader pageTitle={pageTitle} toggleCalendar={toggleCalendar} />}>
        <Report {...report} />
      </ListPage>
      <CreateAbsenceButton />
      <CalendarPicker
        isCalendarVisible={isCalendarVisible}
        toggleCalendar={toggleCalendar}
        currentDay={DATE}
        month={DATE}
        onDayPress={onCalendarDayPress}
      />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
