/*
 * Draws one row of the drawer: an optional icon, a label and a chevron in a pressable strip that
 * animates when its position changes. It keeps no state of its own: the props decide the colours,
 * the indent and the chevron's direction, and what a press does is up to the caller.
 */
import { StyleSheet, Text } from 'react-native';
import Animated, { LinearTransition } from 'react-native-reanimated';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';

interface Props {
  label: string;
  icon?: 'help-outline';
  /** Its page is the one in front. */
  isFocused?: boolean;
  /** Given for a row that unfolds others. */
  isExpanded?: boolean;
  /**
   * Adds to the left padding only, so the press area and the line below the row still span the
   * full width.
   */
  isIndented?: boolean;
  onPress: () => void;
}

export const DrawerRow = ({ label, icon, isFocused = false, isExpanded, isIndented = false, onPress }: Props) => (
  <Animated.View layout={unfolding}>
    <Touchable
      accessibilityRole="button"
      aria-expanded={isExpanded}
      // As an `aria-` attribute only tabs, rows and options may have it.
      accessibilityState={{ selected: isFocused }}
      onPress={onPress}
      style={[styles.row, isIndented && styles.indented]}
    >
      {icon && <MaterialIcon set={MATERIAL_ICON_SET} name={icon} color={colors.white} size={ICON_SIZE} />}
      <Text style={[styles.label, isFocused && styles.focused]}>{label}</Text>
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name="chevron-right"
        size={ICON_SIZE}
        style={[
          styles.chevron,
          isFocused && styles.focused,
          isExpanded !== undefined && (isExpanded ? styles.expanded : styles.collapsed),
        ]}
      />
    </Touchable>
  </Animated.View>
);

// The rows below a group glide to their new places.
const unfolding = LinearTransition.springify(500).dampingRatio(1);

/**
 * Stands below the component that reads it, which works because the component reads it only when
 * it renders, after the module has run.
 */
const ICON_SIZE = getResponsiveValue(23);

/**
 * `chevron-right` turned by 90 degrees points down on a folded group, and by -90 it points up on
 * an unfolded one. With `isExpanded` undefined neither style applies and it keeps pointing right.
 * `focused` must come after `label` and `chevron` in the style arrays, or their colours would win
 * over the red.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(46),
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(10),
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: getResponsiveValue(4),
    borderBottomWidth: 0.5,
    borderBottomColor: 'rgba(255, 255, 255, 0.2)',
  },
  indented: { paddingLeft: SIDE_PADDING_ANDROID + getResponsiveValue(32) },
  label: { flex: 1, fontSize: getResponsiveValue(16), color: colors.white },
  chevron: { color: 'rgba(255, 255, 255, 0.54)' },
  focused: { color: colors.red },
  collapsed: { transform: [{ rotate: '90deg' }] },
  expanded: { transform: [{ rotate: '-90deg' }] },
});
