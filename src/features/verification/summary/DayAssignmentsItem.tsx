/*
 * Draws one pressable row with a label, a progress bar and a chevron. The two counts become a
 * share between 0 and 1, which sets both the width and the colour of the bar. The row keeps no
 * state: what a press does is up to the caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

type Props = {
  label: string;
  shadeRow: boolean;
  onPress: () => void;
  verifiedAssignments: number;
  totalAssignments: number;
};

/** A day, with a bar that fills as its assignments are verified. */
export const DayAssignmentsItem = ({ label, shadeRow, onPress, verifiedAssignments, totalAssignments }: Props) => {
  // Equal counts are taken as 1 before dividing, because a day with 0 of 0 would otherwise give
  // NaN and no usable width. 3 of 4 gives 0.75, a deep blue bar of 75%; 4 of 4 gives 1, a full
  // emerald one.
  const share = verifiedAssignments === totalAssignments ? 1 : verifiedAssignments / totalAssignments;
  // The bar shows the counts only as a width, so the accessibility label spells them out, as in
  // "Tue, Mar 3, 3/4 Verified".
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={`${label}, ${verifiedAssignments}/${totalAssignments} ${t('Verified')}`}
      onPress={onPress}
      style={[styles.row, shadeRow && styles.shaded]}
    >
      <Text style={[styles.label, !isIos && styles.bold]}>{label}</Text>
      <View style={styles.track}>
        <View
          style={[
            styles.verified,
            { width: `${share * 100}%`, backgroundColor: share === 1 ? colors.emerald : colors.deepBlue },
          ]}
        />
      </View>
      <MaterialIcon set={MATERIAL_ICON_SET} name="chevron-right" color={colors.grey3} size={getResponsiveValue(28)} />
    </Touchable>
  );
};

/**
 * The track hides its overflow, which gives the square-cornered fill the track's round ends.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(52),
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: SIDE_PADDING_IOS,
    paddingRight: getResponsiveValue(10),
    paddingVertical: getResponsiveValue(8),
    backgroundColor: colors.white,
  },
  shaded: { backgroundColor: colors.grey8 },
  label: { flex: 1, fontSize: getResponsiveValue(17), color: colors.black },
  bold: { fontWeight: 'bold' },
  track: {
    width: getResponsiveValue(150),
    height: getResponsiveValue(8),
    marginHorizontal: getResponsiveValue(8),
    borderRadius: getResponsiveValue(4),
    overflow: 'hidden',
    backgroundColor: colors.grey5,
  },
  verified: { height: '100%' },
});
