import { StyleSheet, View } from 'react-native';
import { getMonthDays } from '#/core/time/listDays';
import { useToday } from '#/core/time/useToday';
import { PageLoading } from '#/ui/PageLoading';
import { colors } from '#/ui/theme/colors';
import { AssignmentsCalendar } from './AssignmentsCalendar';
import { AssignmentsList } from './AssignmentsList';
import { CancelDay } from './CancelDay';
import { useGetSchedule } from './useGetSchedule';

/** Starts anew with each day: the page may have been open overnight. */
export const ScheduleUpcomingScreen = () => <Schedule key={useToday()} />;

const Schedule = () => {
  const schedule = useGetSchedule();
  return (
    <View style={styles.page}>
      {schedule.loading ? (
        <PageLoading />
      ) : (
        <>
          <AssignmentsCalendar schedule={schedule} />
          <AssignmentsList schedule={schedule} days={getMonthDays(schedule.selectedMonth)} />
          <CancelDay schedule={schedule} />
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
