/*
 * Sets up the iOS page of an employee's absences: a header with today's date, the calendar, the
 * list and, where creating is allowed, a button in a foot after the list. One useSchedule call
 * feeds calendar and list, so a day pressed in the calendar becomes the day the list brings into
 * sight.
 */
import { format } from 'date-fns';
import { StyleSheet, View } from 'react-native';
import { openAbsence } from '#/core/routes/openAbsence';
import { EMPLOYEE_SCHEDULE_ROUTE_ROOT } from '#/core/routes/routeNames';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { Button } from '#/ui/Button';
import { ListPageHeader } from '#/ui/ios/ListPageHeader';
import { createSingleScreenStack } from '#/ui/page/createSingleScreenStack';
import { ListPage } from '#/ui/page/ListPage';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { AbsenceCalendar } from './AbsenceCalendar';
import { AbsencesList } from './AbsencesList';
import { useSchedule } from './useSchedule';

/**
 * The date is read one level up, in Today, so that a new date changes the key and the state held
 * by the hooks in here starts over.
 */
const Schedule = () => {
  const store = useAppStore();
  const { today, absencesByDate, canCreate, setSelectedDay, setShownMonth, ...list } = useSchedule();
  // It stays in list as well, for AbsencesList needs it twice: to find the first day it lists and,
  // as shownDay, the day to bring into sight. On Android the second is today.
  const { selectedDay } = list;
  return (
    <ListPage
      top={
        <>
          <ListPageHeader date={format(readDate(today), 'EEEE, MMM d')} title={t('mySchedule')} />
          <AbsenceCalendar
            today={today}
            selectedDay={selectedDay}
            setSelectedDay={setSelectedDay}
            setShownMonth={setShownMonth}
            absencesByDate={absencesByDate}
          />
        </>
      }
    >
      <AbsencesList {...list} shownDay={selectedDay} />
      {canCreate && (
        <View style={styles.foot}>
          <Button
            label={t('createAbsence')}
            onPress={() => openAbsence(store)}
            backgroundColor={colors.deepBlue}
            width="100%"
          />
        </View>
      )}
    </ListPage>
  );
};

/** Starts anew with each day: the page may have been open overnight. */
const Today = () => <Schedule key={useToday()} />;

/** An employee's own absences. */
export const EmployeeSchedule = createSingleScreenStack(EMPLOYEE_SCHEDULE_ROUTE_ROOT, Today);

const styles = StyleSheet.create({
  foot: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(12) },
});
