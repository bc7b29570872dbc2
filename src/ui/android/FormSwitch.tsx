/*
 * Draws a form row with a label and a toggle, or nothing unless `visible` is truthy. The label is
 * shown as text and also handed to the toggle, along with the remaining props.
 */
import { StyleSheet, Text, View } from 'react-native';
import { FormToggle } from '../FormToggle';
import { type FormSwitchProps, formRow } from '../formRow';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '../theme/sizes';

export const FormSwitch = ({ visible, label, ...toggle }: FormSwitchProps) =>
  visible ? (
    <View style={[formRow.row, styles.row]}>
      <Text style={styles.label}>{label}</Text>
      <FormToggle label={label} {...toggle} style={toggle.disabled && styles.disabled} />
    </View>
  ) : null;

/**
 * `disabled` is applied to the toggle alone, so the label keeps its full strength.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: SIDE_PADDING_ANDROID },
  label: {
    flexShrink: 1,
    paddingRight: 10,
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(24),
    fontWeight: 'bold',
  },
  disabled: { opacity: 0.5 },
});
