/*
 * Draws one waiting timesheet as a pressable row, for the classic inbox as well as the V2 one.
 * Dates, names and paid minutes come with the item, whereas the work and the scheduled hours
 * arrive as finished texts, because the two inboxes get them from different data. The row asks for
 * nothing itself and leaves it to the caller what a press does.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useLineLimit } from '#/ui/useLineLimit';
import { formatPayPeriod } from '../approval/formatPayPeriod';
import { minutesToFormattedHours } from '../approval/minutesToFormattedHours';

/**
 * Names just the fields that the row reads, so the items of both inbox queries fit without being
 * converted.
 */
type Props = {
  item: {
    payPeriodStartDate: string | null;
    payPeriodEndDate: string | null;
    payPeriodPayDate: string | null;
    employeeFirstName: string | null;
    employeeLastName: string | null;
    effectivePaidDurationMinutes: number | null;
  };
  /**
   * The V2 inbox does not pass this, so its rows carry no warning mark.
   */
  hasWarnings?: boolean;
  /** The position and the schools. */
  work: string;
  /**
   * Already translated, with its label and unit. It follows the paid hours on the same line, hence
   * the bullet that TimeEntries puts in front of it on iOS.
   */
  scheduled: string;
  /**
   * Gets no argument, not even the press event; the caller's closure knows the item.
   */
  onPress: () => void;
};

/** A timesheet that waits for a decision. */
export const InboxRow = ({ item, hasWarnings = false, work, scheduled, onPress }: Props) => (
  <Touchable accessibilityRole="button" onPress={() => onPress()} style={styles.row}>
    <View style={styles.texts}>
      <View style={styles.line}>
        {hasWarnings && (
          <View accessible accessibilityLabel={t('Warnings')} accessibilityRole="image">
            <MaterialIcon set={MATERIAL_COMMUNITY_ICON_SET} name="alert-circle" color={colors.red} size={15} />
          </View>
        )}
        <Text style={styles.period}>
          {formatPayPeriod(item.payPeriodStartDate, item.payPeriodEndDate, item.payPeriodPayDate)}
        </Text>
      </View>
      <Text style={styles.name}>{[item.employeeFirstName, item.employeeLastName].filter(Boolean).join(' ')}</Text>
      <Text numberOfLines={useLineLimit(1)} style={styles.work}>
        {work}
      </Text>
      <Text style={styles.hours}>
        {t('Paid: {{paid}} h ', { paid: minutesToFormattedHours(item.effectivePaidDurationMinutes) })}
        <Text style={styles.scheduled}>{scheduled}</Text>
      </Text>
    </View>
    {isIos && <MaterialIcon set={MATERIAL_ICON_SET} name="keyboard-arrow-right" color={colors.grey1} size={25} />}
  </Touchable>
);

/**
 * Chooses by platform first and scales afterwards: size(17, 16) scales 17 on iOS and 16 elsewhere.
 */
const size = (ios: number, android: number) => getResponsiveValue(isIos ? ios : android);

/**
 * On iOS a row has only its upper hairline, so neighbours are parted by a single line; elsewhere
 * it has a lower one too. The texts take all the free width, which keeps the arrow at the right
 * edge and lets long texts wrap before it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: isIos ? 0 : StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
  texts: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(4) },
  period: { fontSize: getResponsiveValue(11), lineHeight: getResponsiveValue(16), color: colors.doveGray },
  name: { fontSize: size(17, 16), lineHeight: getResponsiveValue(22), fontWeight: 'bold', color: colors.black },
  work: { fontSize: size(15, 16), lineHeight: getResponsiveValue(22), color: colors.doveGray },
  hours: { fontSize: size(15, 12), lineHeight: getResponsiveValue(20), color: colors.black },
  scheduled: { color: colors.doveGray },
});
