/*
 * Draws one day in a scroll view, without a title of its own: the navigator's header has it. The
 * route's parameters go to useScheduleAssignment as they are, and the page that comes back goes to
 * AssignmentContent, with the day's parts as children once it has days. The buttons scroll along
 * between the details and the info.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { ASSIGNMENT_ROUTE } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { AssignmentContent } from './AssignmentContent';
import { DayDetails, DayInfo, drawDayButtons } from './AssignmentDay';
import { useScheduleAssignment } from './useScheduleAssignment';

/** One day of an accepted assignment. */
export const ScheduleAssignmentScreen = () => {
  const params = useRouteParams(ASSIGNMENT_ROUTE);
  const page = useScheduleAssignment(params);
  // usePageEnd is a hook, so it must stay out here, where each render calls it, and not move into
  // the conditional part.
  return (
    <ScrollView style={styles.page} contentContainerStyle={[styles.content, { paddingBottom: usePageEnd() }]}>
      <AssignmentContent page={page} assignmentId={params.assignmentId}>
        {'days' in page && (
          <>
            <DayDetails day={page.days[0]} isCancelled={page.type === 'cancelled'} />
            <View style={styles.buttons}>{drawDayButtons(page)}</View>
            <DayInfo day={page.days[0]} />
          </>
        )}
      </AssignmentContent>
    </ScrollView>
  );
};

/**
 * `minHeight` keeps a gap between the details and the info even when there are no buttons to draw.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { flexGrow: 1 },
  buttons: { minHeight: 20, paddingHorizontal: SIDE_PADDING_ANDROID, paddingBottom: getResponsiveValue(12) },
});
