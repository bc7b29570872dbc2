/*
 * Draws one row of a radio group, a round button followed by its text. It keeps no state: the
 * parent says through value whether the row is checked and changes that in onPress.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

type Props = { text: string; value: boolean; onPress: () => void };

export const RadioItem = ({ text, value, onPress }: Props) => (
  <Touchable accessibilityRole="radio" aria-checked={value} onPress={onPress} style={styles.row}>
    <RadioButton radius={15} value={value} />
    <Text style={styles.text}>{text}</Text>
  </Touchable>
);

/**
 * A single bordered circle serves for both states. With radius 15 it is 30 wide; a checked border
 * of 15 / 1.6 = 9.375 leaves a hole of 11.25, an unchecked border of 2 leaves one of 26.
 */
const RadioButton = ({ radius, value }: { radius: number; value: boolean }) => (
  <View
    style={{
      width: 2 * radius,
      height: 2 * radius,
      borderRadius: radius,
      borderWidth: value ? radius / 1.6 : 2,
      borderColor: value ? colorsV2.blue100 : colorsV2.deepBlue40,
    }}
  />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(12), paddingVertical: 12 },
  text: { flexShrink: 1, fontSize: getResponsiveValue(16), fontWeight: '500', color: colorsV2.black },
});
