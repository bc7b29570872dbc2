/*
 * Draws a strip of equally wide tabs with a bar that springs to the pressed one. Options whose
 * permission the person lacks are dropped first, and the positions count what remains. A press
 * stores the position for the label colours and the screen reader, sets the bar moving, and
 * reports the option's value. The caller can't set the selection from outside.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useCanDo } from '#/core/access/useCanDo';
import type { PermissionEnum } from '#/core/api/schema.generated';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { WINDOW_WIDTH } from '../theme/sizes';

export type TabOption<Value> = {
  value: Value;
  /**
   * Also the React key, so two options can't share a label.
   */
  label: string;
  /** Without it the tab is not shown. */
  permission?: PermissionEnum | null;
};

type Props<Value> = {
  options: readonly TabOption<Value>[];
  onChange: (value: Value) => void;
  optionTextStyle?: StyleProp<TextStyle>;
  customStyles?: StyleProp<ViewStyle>;
  /** Needed when the strip is not as wide as the window. */
  tabCustomWidth?: number;
};

export const TabSelector = <Value,>({
  options,
  onChange,
  optionTextStyle,
  customStyles,
  tabCustomWidth,
}: Props<Value>) => {
  const canDo = useCanDo();
  // With the second of three options hidden, the third gets position 1, and the bar goes there.
  const tabs = options.filter(({ permission }) => !permission || canDo([permission]));
  // A window of 360 with three tabs gives 120 each. The maximum avoids a division by zero when no
  // tab is left, and a custom width of 0 counts as none.
  const tabWidth = tabCustomWidth || WINDOW_WIDTH / Math.max(1, tabs.length);
  // The first shown tab is selected from the start, and `onChange` isn't called for it: the caller
  // has to begin with that option's value.
  const [selected, setSelected] = useState(0);
  // Counted in tabs, not in points: at a tab width of 120, position 2 moves the bar by 240.
  const highlighted = useSharedValue(0);
  const highlight = useAnimatedStyle(() => ({ transform: [{ translateX: highlighted.get() * tabWidth }] }));

  return (
    <View accessibilityRole="tablist" style={[styles.strip, customStyles]}>
      <Animated.View style={[styles.slot, { width: tabWidth }, highlight]}>
        <View style={styles.bar} />
      </Animated.View>
      {tabs.map(({ label, value }, position) => (
        <Touchable
          key={label}
          accessibilityRole="tab"
          aria-selected={position === selected}
          onPress={() => {
            setSelected(position);
            // The velocity is in tabs as well, hence the division: 10 / 120 of a tab is 10 points
            // again after the multiplication above.
            highlighted.set(withSpring(position, { velocity: 10 / tabWidth }));
            onChange(value);
          }}
          style={styles.tab}
        >
          <Text
            maxFontSizeMultiplier={Math.max(1, tabWidth / LONG_WORD)}
            style={[styles.label, position === selected && styles.selectedLabel, optionTextStyle]}
          >
            {label}
          </Text>
        </Touchable>
      ))}
    </View>
  );
};

/** The width of a tab's longest word. Enlarged text grows as far as the tab has room for it. */
const LONG_WORD = getResponsiveValue(88);

/**
 * A minimum for strip and tabs alike, so both can grow with enlarged text.
 */
const HEIGHT = getResponsiveValue(48);

const styles = StyleSheet.create({
  strip: { minHeight: HEIGHT, flexDirection: 'row', backgroundColor: colors.deepBlue },
  slot: { position: 'absolute', left: 0, top: 0, bottom: 0, justifyContent: 'flex-end' },
  bar: { height: getResponsiveValue(3), backgroundColor: colors.white },
  tab: { flex: 1, minHeight: HEIGHT, alignItems: 'center', justifyContent: 'center' },
  label: {
    color: 'rgba(255, 255, 255, 0.7)',
    fontSize: getResponsiveValue(14),
    fontWeight: '500',
    letterSpacing: 0.5,
    textAlign: 'center',
  },
  selectedLabel: { color: colors.white },
});
