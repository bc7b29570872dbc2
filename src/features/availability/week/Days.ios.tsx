/*
 * Lists the weekdays between hairlines, with the day's name and its rule's label in one text. The
 * rule found for a day travels as a route parameter when its row is pressed, so the editor page
 * starts from what the row showed and doesn't look it up again.
 */
import { StyleSheet, Text, View } from 'react-native';
import { DayOfWeek, UserAvailability } from '#/core/api/schema.generated';
import { EDIT_AVAILABILITY_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { findRule, formatAvailabilityLabel, WEEK_DAYS, type WeeklyRule } from '../availability';

/** The weekdays, each with what holds on it. */
export const Days = ({ availableTime }: { availableTime: readonly WeeklyRule[] }) => (
  <View style={styles.list}>
    {WEEK_DAYS.map((day) => (
      <Day key={day.id} day={day} rule={findRule(availableTime, day.id)} />
    ))}
  </View>
);

/**
 * A component of its own, so that the navigation hook runs at the top of a component and not
 * inside the map callback of the list.
 */
const Day = ({ day, rule }: { day: (typeof WEEK_DAYS)[number]; rule?: WeeklyRule }) => {
  const navigation = useTypedNavigation();
  // Chooses the row's background and grey text by the day alone. The rule shows separately: a
  // NotAvailable Wednesday loses its heavier weight but keeps its black text and gets no weekend
  // background.
  const isWeekend = day.id === DayOfWeek.Sunday || day.id === DayOfWeek.Saturday;
  return (
    <Touchable
      accessibilityRole="button"
      onPress={() => navigation.navigate(EDIT_AVAILABILITY_ROUTE, { userAvailableTime: rule, day })}
      style={[styles.row, isWeekend && styles.weekend]}
    >
      <Text
        style={[
          styles.text,
          rule?.availabilityType === UserAvailability.NotAvailable && styles.closed,
          isWeekend && styles.weekendText,
        ]}
      >
        {`${day.name} - ${formatAvailabilityLabel(rule)}`}
      </Text>
      <Text style={styles.edit}>{t('edit')}</Text>
      <MaterialIcon set={MATERIAL_ICON_SET} name="chevron-right" color={colors.deepBlue} size={CHEVRON} />
    </Touchable>
  );
};

/**
 * It may stand below the component because Day reads it only when it renders, after the whole
 * module has been evaluated. The same goes for the styles.
 */
const CHEVRON = getResponsiveValue(24);

/**
 * Shared by the list and the rows. The list draws the top edge and each row its own bottom edge,
 * so there is one line between neighbours and not two.
 */
const line = { borderColor: colors.grey3 } as const;

const styles = StyleSheet.create({
  list: { ...line, borderTopWidth: StyleSheet.hairlineWidth },
  row: {
    ...line,
    minHeight: getResponsiveValue(56),
    paddingLeft: SIDE_PADDING_IOS,
    paddingRight: getResponsiveValue(8),
    paddingVertical: getResponsiveValue(8),
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  weekend: { backgroundColor: colors.grey6 },
  text: {
    flex: 1,
    marginRight: getResponsiveValue(12),
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: '600',
    color: colors.black,
  },
  closed: { fontWeight: 'normal' },
  weekendText: { color: colors.grey1 },
  edit: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), color: colors.deepBlue },
});
