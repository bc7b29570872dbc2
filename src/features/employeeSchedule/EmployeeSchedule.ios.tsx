import { format } from 'date-fns';
import { StyleSheet, View } from 'react-native';
import { openAbsence } from '#/core/routes/openAbsence';
import { EMPLOYEE_SCHEDULE_ROUTE_ROOT } from '#/core/routes/routeNames';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { Button } from '#/ui/Button';
import { AgendaCalendar } from '#/ui/calendar/AgendaCalendar';
import { ListPageHeader } from '#/ui/ios/ListPageHeader';
import { createSingleScreenStack } from '#/ui/page/createSingleScreenStack';
import { ListPage } from '#/ui/page/ListPage';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { AbsenceDay, labelDays } from './AbsenceDay';
import { AbsencesList } from './AbsencesList';
import { useSchedule } from './useSchedule';

const Schedule = ({ today }: { today: string }) => {
  const store = useAppStore();
  const { absencesByDate, canCreate, setSelectedDay, setShownMonth, ...list } = useSchedule(today);
  return (
    <ListPage
      top={
        <>
          <ListPageHeader date={format(readDate(today), 'EEEE, MMM d')} title={t('mySchedule')} />
          <AgendaCalendar
            chosen={list.selectedDay}
            onDayPress={({ dateString }) => setSelectedDay(dateString)}
            onMonthChange={setShownMonth}
            marks={labelDays(absencesByDate, t('absence'))}
            renderDay={(day) => <AbsenceDay day={day} today={today} absencesByDate={absencesByDate} />}
          />
        </>
      }
    >
      <AbsencesList {...list} shownDay={list.selectedDay} />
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
function Today() {
  const today = useToday();
  return <Schedule key={today} today={today} />;
}

/** An employee's own absences. */
export const EmployeeSchedule = createSingleScreenStack(EMPLOYEE_SCHEDULE_ROUTE_ROOT, Today);

const styles = StyleSheet.create({
  foot: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(12) },
});
