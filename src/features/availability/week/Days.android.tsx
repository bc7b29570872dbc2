/*
 * Draws a pressable row for each entry of WEEK_DAYS, with the day's name, a label made from the
 * rule that findRule picks for it, and an arrow. A press goes no further than changeSelectedDay:
 * the parent gets the day with its rule and decides what to open. Nothing is kept here, so the
 * rows follow availableTime at each render.
 */
import { StyleSheet, Text } from 'react-native';
import { DayOfWeek, UserAvailability } from '#/core/api/schema.generated';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { findRule, formatAvailabilityLabel, WEEK_DAYS, type WeeklyRule } from '../availability';
import type { SelectedDay } from './RegularAvailability';

interface Props {
  availableTime: readonly WeeklyRule[];
  changeSelectedDay: (selected: SelectedDay) => void;
}

/** The weekdays, each with what holds on it. */
export const Days = ({ availableTime, changeSelectedDay }: Props) =>
  WEEK_DAYS.map((day) => {
    // Undefined for a day without a rule. It goes on as it is to the label and to the parent, and
    // the editor then starts from Available.
    const thisDayPlan = findRule(availableTime, day.id);
    // Decides whether the name is grey. Saturday and Sunday are grey whatever their rule says,
    // while a Monday without a rule stays black and turns grey only with NotAvailable.
    const isFree =
      day.id === DayOfWeek.Sunday ||
      day.id === DayOfWeek.Saturday ||
      thisDayPlan?.availabilityType === UserAvailability.NotAvailable;
    return (
      <Touchable
        key={day.id}
        accessibilityRole="button"
        onPress={() => changeSelectedDay({ day, thisDayPlan })}
        style={styles.row}
      >
        <Text style={[styles.text, styles.name, isFree && styles.free]}>{day.name}</Text>
        <Text style={[styles.text, styles.label]}>{formatAvailabilityLabel(thisDayPlan)}</Text>
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name="keyboard-arrow-up"
          color={colors.grey1}
          size={getResponsiveValue(24)}
          style={styles.arrow}
        />
      </Touchable>
    );
  });

const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(56),
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(8),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: colors.mercury,
  },
  text: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(24) },
  name: {
    minWidth: getResponsiveValue(120),
    paddingRight: getResponsiveValue(12),
    color: colors.black,
    fontWeight: '500',
  },
  free: { color: colors.grey1 },
  label: { flex: 1, color: colors.grey1 },
  arrow: { transform: [{ rotate: '90deg' }] },
});
