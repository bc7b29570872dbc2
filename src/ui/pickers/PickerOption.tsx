/*
 * Draws a row that the screen reader knows as a radio button, and colors it white on red when
 * selected, black on white otherwise. It keeps no state: a press only calls `onPress`, and the
 * mark moves when the owner passes another `selected`.
 */
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';

type Props = { label: string; selected?: boolean; onPress: () => void };

/** One choice in a modal picker. */
export const PickerOption = ({ label, selected = false, onPress }: Props) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={selected}
    onPress={() => onPress()}
    style={[styles.row, selected && styles.selectedRow]}
  >
    <Text style={[styles.label, selected && styles.selectedLabel]}>{label}</Text>
  </Touchable>
);

/**
 * The selected styles hold only colors; coming later in their arrays, they replace just those.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(56),
    paddingHorizontal: SIDE_PADDING_ANDROID,
    paddingVertical: 5,
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  selectedRow: { backgroundColor: colors.red },
  label: { fontSize: getResponsiveValue(16), color: colors.black },
  selectedLabel: { color: colors.white },
});
