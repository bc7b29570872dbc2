/*
 * Draws a day of the schedule as a row that opens the day when pressed and offers cancelling
 * behind a swipe. Pressing the red button only reports the day through onCancelAlert; nothing is
 * cancelled here. The row's own `close` is handed to the button's section, so that the section can
 * shut the row again.
 */
import { StyleSheet, TouchableOpacity } from 'react-native';
import { t } from '#/core/text';
import { SwipeableRightSection } from '#/ui/ios/SwipeableRightSection';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { SwipeRow } from '#/ui/widgets/SwipeRow';
import { openDay } from './openDay';
import { ScheduleDayBody } from './ScheduleDayBody';
import type { ScheduleDay } from './useGetSchedule';

type Props = { vacancyDetail: ScheduleDay; index: number; onCancelAlert: (day: ScheduleDay) => void };

/**
 * When the day can't be cancelled, renderActions is undefined rather than a function that draws
 * nothing, so SwipeRow can tell that there are no actions.
 */
export const AssignmentsListItem = ({ vacancyDetail, index, onCancelAlert }: Props) => (
  <SwipeRow
    renderActions={
      vacancyDetail.canCancel
        ? (progress, close) => (
            <SwipeableRightSection
              progress={progress}
              onPressButton={() => onCancelAlert(vacancyDetail)}
              onClose={close}
              buttonColor={colors.red}
              buttonLabel={t('cancel')}
            />
          )
        : undefined
    }
  >
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.8}
      onPress={() => openDay(vacancyDetail)}
      style={[styles.row, index === 0 && styles.first]}
    >
      <ScheduleDayBody day={vacancyDetail} />
    </TouchableOpacity>
  </SwipeRow>
);

/**
 * Each row draws the line below itself, and the first one also the line above, so no border
 * between two rows is doubled.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
    backgroundColor: colors.white,
  },
  first: { borderTopWidth: StyleSheet.hairlineWidth },
});
