/*
 * Draws a coloured tag of an icon and an optional text. The variant picks background and text
 * colour from one table, and the type of permitted variants is derived from that table's keys, so
 * a new look is added in one place.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import type { ChipIcon } from './describeCheckIn';

const looks = {
  red: { backgroundColor: colorsV2.red10, color: colorsV2.deepRed100 },
  yellow: { backgroundColor: colorsV2.yellow20, color: colorsV2.deepYellow100 },
  green: { backgroundColor: colorsV2.green10, color: colorsV2.deepGreen100 },
  gray: { backgroundColor: colorsV2.gray20, color: colorsV2.gray90 },
  blue: { backgroundColor: colorsV2.blue20, color: colorsV2.deepBlue100 },
};

export type ChipVariant = keyof typeof looks;

type Props = { children: string; variant: ChipVariant; iconName: ChipIcon };

/** A small tag with an icon. */
export const Chip = ({ children, variant, iconName }: Props) => {
  const { backgroundColor, color } = looks[variant];
  // An empty text is left out altogether: as a second child, even an empty one would bring the gap
  // of 4 after the icon. Such a mark comes from describeCheckIn for somebody without positions or
  // absence.
  return (
    <View style={[styles.chip, { backgroundColor }]}>
      <MaterialIcon set={MATERIAL_COMMUNITY_ICON_SET} name={iconName} color={variant} size={getResponsiveValue(16)} />
      {children !== '' && <Text style={[styles.text, { color }]}>{children}</Text>}
    </View>
  );
};

/**
 * Chip and text may both shrink, so a long status wraps within the space its row leaves.
 */
const styles = StyleSheet.create({
  chip: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(4),
    paddingHorizontal: getResponsiveValue(8),
    paddingVertical: getResponsiveValue(4),
    borderRadius: getResponsiveValue(4),
  },
  text: { flexShrink: 1, fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(16) },
});
