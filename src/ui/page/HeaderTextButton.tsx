import { StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';
import { touchSlop } from '../theme/touchSlop';

type Props = { label: string; onPress: () => void; disabled?: boolean };

/** A word to press in a page's header: "Reset", "Select All". */
export const HeaderTextButton = ({ label, onPress, disabled = false }: Props) => (
  <Touchable
    accessibilityRole="button"
    disabled={disabled}
    hitSlop={touchSlop(LINE)}
    onPress={() => onPress()}
    style={[!isIos && styles.inBand, disabled && styles.disabled]}
  >
    <Text style={styles.label}>{label}</Text>
  </Touchable>
);

const LINE = getResponsiveValue(22);

const styles = StyleSheet.create({
  label: { color: isIos ? colors.red : colors.white, fontSize: getResponsiveValue(17), lineHeight: LINE },
  // The Android look's header has no padding of its own.
  inBand: { marginHorizontal: SIDE_PADDING_ANDROID },
  disabled: { opacity: 0.5 },
});
