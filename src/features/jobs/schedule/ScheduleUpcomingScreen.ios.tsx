/*
 * Shows an agenda above the assignments of one calendar week, with a button to the availability
 * page below. The chosen day is the state that both share: the agenda sets it, and the list turns
 * it into the week around it. The schedule itself is loaded once for today, and the rest of what
 * the query hook returns goes straight to the list.
 */
import { format } from 'date-fns';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AVAILABILITY_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { getCalendarWeekBySelectedDay } from '#/core/time/listDays';
import { useToday } from '#/core/time/useToday';
import { Button } from '#/ui/Button';
import { ListPageHeader } from '#/ui/ios/ListPageHeader';
import { DrawnAhead } from '#/ui/page/DrawnAhead';
import { ListPage } from '#/ui/page/ListPage';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { AssignmentsAgenda } from './AssignmentsAgenda';
import { AssignmentsList } from './AssignmentsList';
import { useGetSchedule } from './useGetSchedule';

/** Starts anew with each day: the page may have been open overnight. */
export const ScheduleUpcomingScreen = () => {
  const today = useToday();
  // The key remounts the page at a new date. Without it `selectedDay` would stay on yesterday,
  // since useState reads its starting value only on the first render.
  return <Schedule key={today} today={today} />;
};

const Schedule = ({ today }: { today: string }) => {
  const navigation = useTypedNavigation();
  const [selectedDay, setSelectedDay] = useState(today);
  // Asks by today and not by the chosen day, so a tap in the agenda doesn't change what is loaded.
  // The two limits are taken out here because the agenda needs them, not the list.
  const { loading, days, maxMonthsInPast, maxMonthsInFuture, ...list } = useGetSchedule(today);
  return (
    <ListPage
      top={
        <>
          <ListPageHeader date={format(days.today, 'EEEE, dd MMMM')} title={t('mySchedule')} />
          <DrawnAhead isShown={!loading}>
            <AssignmentsAgenda
              days={days}
              maxMonthsInPast={maxMonthsInPast}
              maxMonthsInFuture={maxMonthsInFuture}
              selectedDay={selectedDay}
              setSelectedDay={setSelectedDay}
            />
          </DrawnAhead>
        </>
      }
    >
      <AssignmentsList
        {...list}
        groupedByStartDate={days.groupedByStartDate}
        days={getCalendarWeekBySelectedDay({ dateString: selectedDay })}
        shownDay={selectedDay}
      />
      <View style={styles.foot}>
        <Button
          label={t('manageAvailability')}
          onPress={() => navigation.navigate(AVAILABILITY_ROUTE)}
          backgroundColor={colors.deepBlue}
          width="100%"
        />
      </View>
    </ListPage>
  );
};

const styles = StyleSheet.create({
  foot: { paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(12) },
});
