/*
 * Draws a pressable icon with a centred label, both in the one colour that tells whether it can be
 * pressed.
 */
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { type IconDefinition, MaterialIcon } from '#/ui/theme/MaterialIcon';

/**
 * The label brings its own line break: 'Show\nBarcode' stands in two lines and is announced as
 * "Show Barcode". Just the first break is replaced, so a label should have no more than one.
 */
type Props = { icon: IconDefinition; label: string; onPress: () => void; disabled?: boolean };

/** An icon above what it leads to, in two lines. */
export const IconLink = ({ icon, label, onPress, disabled = false }: Props) => {
  const color = disabled ? colorsV2.deepBlue40 : colorsV2.deepBlue100;
  return (
    <Touchable
      accessibilityLabel={label.replace('\n', ' ')}
      accessibilityRole="button"
      disabled={disabled}
      onPress={() => onPress()}
      style={styles.link}
    >
      <MaterialIcon {...icon} color={color} size={24} />
      <Text style={[styles.label, { color }]}>{label}</Text>
    </Touchable>
  );
};

/**
 * With flex 1, links side by side in a row share its width equally.
 */
const styles = StyleSheet.create({
  link: { flex: 1, alignItems: 'center', gap: getResponsiveValue(4), paddingVertical: getResponsiveValue(8) },
  label: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(17), textAlign: 'center' },
});
