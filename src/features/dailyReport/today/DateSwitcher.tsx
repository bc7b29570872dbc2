/*
 * Draws a button that names the day before or after the selected one and hands that day to its
 * caller. It keeps no state: the caller stores the new date and passes it back in.
 */
import { addDays, format } from 'date-fns';
import { StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
import { readDate, toISODateString } from '#/core/time/dates';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';

type Props = {
  /** "yyyy-MM-dd" */
  selectedDate: string;
  /**
   * Gets the day that the button names, not the one that is selected.
   */
  onPress: (date: string) => void;
  /** Leads to the day after, not to the day before. */
  rightSide?: boolean;
};

/** Goes on by a day. */
export const DateSwitcher = ({ selectedDate, onPress, rightSide = false }: Props) => {
  // Counts calendar days, so months and clock changes need no care: from "2027-03-01" the left
  // button reads "Sun, Feb 28" and the right one "Tue, Mar 2".
  const date = addDays(readDate(selectedDate), rightSide ? 1 : -1);
  return (
    <Touchable
      accessibilityRole="button"
      onPress={() => onPress(toISODateString(date))}
      style={[styles.button, rightSide && styles.right]}
    >
      {!rightSide && <Chevron name="chevron-left" />}
      <Text style={[styles.label, rightSide && styles.rightLabel]}>{format(date, 'EEE, MMM d')}</Text>
      {rightSide && <Chevron name="chevron-right" />}
    </Touchable>
  );
};

const Chevron = ({ name }: { name: 'chevron-left' | 'chevron-right' }) => (
  <MaterialIcon set={MATERIAL_ICON_SET} name={name} color={COLOR} size={28} style={styles.chevron} />
);

/**
 * Has to stand above `styles`, which reads it while the module loads. `Chevron` may stand before
 * it, since it reads the colour only when drawn. White is for the dark blue bar on Android.
 */
const COLOR = isIos ? colors.red : colors.white;

const styles = StyleSheet.create({
  button: { flexShrink: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  // The arrow itself stands in line with what lies below.
  chevron: { marginHorizontal: -6 },
  right: { justifyContent: 'flex-end' },
  label: {
    flexShrink: 1,
    marginHorizontal: getResponsiveValue(8),
    color: COLOR,
    fontSize: getResponsiveValue(isIos ? 17 : 14),
    lineHeight: getResponsiveValue(22),
    ...(!isIos && { fontWeight: 'bold', textTransform: 'uppercase' }),
  },
  rightLabel: { textAlign: 'right' },
});
