/*
 * Draws a day of the schedule as a row that opens the day when pressed, with a menu beside it for
 * cancelling. The menu is a sibling of the pressable part, not a child, so using it doesn't open
 * the day as well. A day that can't be cancelled has no menu at all.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { JobListItemDropdown } from '../JobListItemDropdown';
import { openDay } from './openDay';
import { ScheduleDayBody } from './ScheduleDayBody';
import type { ScheduleDay } from './useGetSchedule';

/**
 * onCancelAlert only reports which day was meant; the list that passes it owns the dialog.
 */
type Props = { vacancyDetail: ScheduleDay; onCancelAlert: (day: ScheduleDay) => void };

export const AssignmentsListItem = ({ vacancyDetail, onCancelAlert }: Props) => (
  <View style={styles.row}>
    <TouchableOpacity accessibilityRole="button" onPress={() => openDay(vacancyDetail)} style={styles.body}>
      <ScheduleDayBody day={vacancyDetail} />
    </TouchableOpacity>
    {vacancyDetail.canCancel && (
      <JobListItemDropdown menuOpts={[{ text: t('cancel'), handler: () => onCancelAlert(vacancyDetail) }]} />
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingLeft: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: 1,
    borderColor: colors.mercury,
  },
  body: { flex: 1, flexDirection: 'row', paddingRight: SIDE_PADDING_ANDROID },
});
