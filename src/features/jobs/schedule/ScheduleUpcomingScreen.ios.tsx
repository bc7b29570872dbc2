import { format } from 'date-fns';
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { getCalendarWeekBySelectedDay } from '#/core/time/listDays';
import { useToday } from '#/core/time/useToday';
import { Button } from '#/ui/ios/Button';
import { ListPageHeader } from '#/ui/ios/ListPageHeader';
import { PageLoading } from '#/ui/PageLoading';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { AssignmentsAgenda } from './AssignmentsAgenda';
import { AssignmentsList } from './AssignmentsList';
import { CancelDay } from './CancelDay';
import { useGetSchedule } from './useGetSchedule';

/** Starts anew with each day: the page may have been open overnight. */
export const ScheduleUpcomingScreen = () => <Schedule key={useToday()} />;

const Schedule = () => {
  const schedule = useGetSchedule();
  const { loading, today, selectedDay, onManageAvailabilityPress } = schedule;
  if (loading) {
    return (
      <View style={styles.page}>
        <PageLoading />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <ListPageHeader date={format(today, 'EEEE, dd MMMM')} title={t('mySchedule')} />
      <AssignmentsAgenda schedule={schedule}>
        <AssignmentsList schedule={schedule} days={getCalendarWeekBySelectedDay(selectedDay)} />
      </AssignmentsAgenda>
      <View style={styles.foot}>
        <Button
          label={t('manageAvailability')}
          onPress={onManageAvailabilityPress}
          backgroundColor={colors.deepBlue}
          width="100%"
        />
      </View>
      <CancelDay schedule={schedule} />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  // On a small phone the open month reaches over it.
  foot: { zIndex: -1, paddingHorizontal: SIDE_PADDING_IOS, paddingVertical: getResponsiveValue(12) },
});
