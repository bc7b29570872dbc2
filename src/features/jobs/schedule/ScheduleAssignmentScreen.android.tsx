import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { AssignmentContent } from './AssignmentContent';
import { DayButtons, DayDetails, DayInfo, useAssignmentDay } from './AssignmentDay';

/** One day of an accepted assignment. */
export const ScheduleAssignmentScreen = () => {
  const { assignmentId, assignment, day } = useAssignmentDay();
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <AssignmentContent assignment={assignment} assignmentId={assignmentId}>
        {day && (
          <>
            <DayDetails day={day} assignment={assignment} />
            <View style={styles.buttons}>{day.vacancy?.canCancel && <DayButtons assignment={assignment} />}</View>
            <DayInfo day={day} />
          </>
        )}
      </AssignmentContent>
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { flexGrow: 1 },
  buttons: { minHeight: 20, paddingHorizontal: SIDE_PADDING_ANDROID, paddingBottom: getResponsiveValue(12) },
});
