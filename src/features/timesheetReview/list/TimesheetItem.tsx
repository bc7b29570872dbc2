/*
 * Draws one row of the list: the avatar, the name, the position types and the state of the sheets
 * on the left, the hours and a warning sign on the right. The wording comes from describeHours and
 * describeSheets, so only the layout is decided here. Enlarged text changes that layout, and a
 * press hands the whole item back to the list.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { DurationFormat } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { fullName } from '#/core/utils/fullName';
import { Avatar } from '#/ui/Avatar';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useTextGrowth } from '#/ui/useTextGrowth';
import type { TimesheetListItemView } from '../operations.generated';
import { DividedText } from './DividedText';
import { describeHours, describeSheets } from './describeRow';

type Props = {
  item: TimesheetListItemView;
  /**
   * May be missing or null; describeHours accepts both and passes them on to the formatter.
   */
  durationFormat?: DurationFormat | null;
  onPress: (item: TimesheetListItemView) => void;
};

/** One employee's timesheet. */
export const TimesheetItem = ({ item, durationFormat, onPress }: Props) => {
  const { orgUser, employeeTime, scheduledPositionTypeNames, sheets, exceptions } = item;
  // Missing times count as zero minutes. An employee without employeeTime thus has zero planned
  // and zero paid, and no variance.
  const hours = describeHours(employeeTime?.scheduledMinutes ?? 0, employeeTime?.totalPaidTime ?? 0, durationFormat);
  // Above 1, three things change together: the row may wrap, the person claims a minimum width,
  // and the hours lose their limit of 55%. The factor is capped at 2, so a growth of 1.5 asks for
  // 1.5 times NAME_WIDTH, and a growth of 3 for only twice.
  const growth = useTextGrowth();
  // The Boolean calls matter: a bare empty string or a length of 0 would itself be rendered inside
  // a View, and React Native accepts text only within Text. The icon has no words, so the View
  // around it carries the label for screen readers.
  return (
    <Touchable
      accessibilityRole="button"
      onPress={() => onPress(item)}
      style={[styles.row, growth > 1 && styles.enlarged]}
    >
      <Avatar source={orgUser?.avatar?.thumbnailDownloadUrl} />
      <View style={[styles.person, growth > 1 && { minWidth: Math.min(growth, 2) * NAME_WIDTH }]}>
        {orgUser && <Text style={styles.name}>{fullName(orgUser)}</Text>}
        <Text style={styles.muted}>{(scheduledPositionTypeNames ?? []).join(', ').trim()}</Text>
        <Text style={styles.muted}>{describeSheets(sheets)}</Text>
      </View>
      <View style={[styles.hours, growth > 1 && styles.alone]}>
        <DividedText leftText={hours.planned} rightText={hours.paid} />
        <View style={styles.line}>
          {Boolean(hours.variance) && <Text style={styles.variance}>{hours.variance}</Text>}
          {Boolean(exceptions?.length) && (
            <View accessible accessibilityLabel={t('Warnings')} accessibilityRole="image">
              <MaterialIcon set={MATERIAL_ICON_SET} name="error-outline" color={colorsV2.deepRed100} size={ICON} />
            </View>
          )}
        </View>
      </View>
    </Touchable>
  );
};

/**
 * This and NAME_WIDTH may stand below the component because they are read only when it renders,
 * after the module has been evaluated.
 */
const ICON = getResponsiveValue(20);

/** With enlarged text the hours stand below what they would press together. */
const NAME_WIDTH = getResponsiveValue(130);

const small = { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18) };

/**
 * marginLeft auto keeps the hours at the right edge, also when they have wrapped onto a line of
 * their own.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(10),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    borderBottomWidth: 1,
    borderBottomColor: colorsV2.gray30,
  },
  enlarged: { flexWrap: 'wrap' },
  person: { flex: 1 },
  name: {
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    fontWeight: '600',
    color: colorsV2.deepBlue100,
  },
  muted: { ...small, color: colorsV2.deepBlue60 },
  // A month of hours in words needs more than its share.
  hours: { maxWidth: '55%', marginLeft: 'auto', alignItems: 'flex-end', gap: getResponsiveValue(2) },
  alone: { maxWidth: '100%' },
  line: { flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(4) },
  variance: { ...small, flexShrink: 1, textAlign: 'right', color: colorsV2.red100 },
});
