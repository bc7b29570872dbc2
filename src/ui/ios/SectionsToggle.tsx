/*
 * Draws a row of equal segments of which one is filled. It keeps no state: a press reports the
 * option's value through onChange, and the fill moves once the parent passes that value back.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

type Props<Value> = {
  /**
   * Labels serve as React keys and so must differ from one another.
   */
  options: readonly { value: Value; label: string }[];
  /**
   * Compared by identity, so object values must be the same instances as in options. If nothing
   * matches, no segment is filled.
   */
  value: Value;
  /**
   * Also called when the segment already selected is pressed.
   */
  onChange: (value: Value) => void;
};

/** Chooses one of a page's sections. The Android look has a `TabSelector`. */
export const SectionsToggle = <Value,>({ options, value, onChange }: Props<Value>) => (
  <View accessibilityRole="tablist" style={styles.row}>
    {options.map((option, index) => {
      // Decides the fill, the label's colour and what screen readers are told, so these cannot
      // disagree.
      const isSelected = option.value === value;
      // The limit on text growth depends on the number of options: two may double in size, three
      // may reach about 1.33 times, and four stay at 1. Math.max keeps five or more at 1 too,
      // where the division would give 0.8.
      return (
        <Touchable
          key={option.label}
          accessibilityRole="tab"
          aria-selected={isSelected}
          onPress={() => onChange(option.value)}
          style={[styles.segment, index > 0 && styles.divided, isSelected && styles.selected]}
        >
          {/* Four words side by side have no room to grow. */}
          <Text
            maxFontSizeMultiplier={Math.max(1, 4 / options.length)}
            style={[styles.label, isSelected && styles.selectedLabel]}
          >
            {option.label}
          </Text>
        </Touchable>
      );
    })}
  </View>
);

/**
 * The row clips its children so that the fill of the end segments follows the rounded corners.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    borderWidth: 1,
    borderColor: colors.deepBlue,
    borderRadius: getResponsiveValue(8),
    overflow: 'hidden',
  },
  segment: {
    flex: 1,
    minHeight: getResponsiveValue(44),
    paddingHorizontal: getResponsiveValue(4),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  divided: { borderLeftWidth: 1, borderColor: colors.deepBlue },
  selected: { backgroundColor: colors.deepBlue },
  label: { fontSize: getResponsiveValue(15), fontWeight: '500', color: colors.deepBlue },
  selectedLabel: { color: colors.white },
});
