/*
 * Draws a form row with a label on the left and a toggle on the right.
 */
import { StyleSheet, Text, View } from 'react-native';
import { FormToggle } from '../FormToggle';
import { type FormSwitchProps, formRow } from '../formRow';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { useLineLimit } from '../useLineLimit';

/**
 * The label is taken out of the props but handed on to FormToggle as well as drawn. There is no
 * default for visible, so undefined hides the row just as false does.
 */
export const FormSwitch = ({ visible, label, ...toggle }: FormSwitchProps) => {
  // Stays above the early return, so that showing or hiding the row does not change the order of
  // hooks.
  const lines = useLineLimit(1);
  if (!visible) return null;
  return (
    <View style={[formRow.row, styles.row]}>
      <Text numberOfLines={lines} style={styles.label}>
        {label}
      </Text>
      <FormToggle label={label} {...toggle} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { minHeight: 56, paddingHorizontal: SIDE_PADDING_IOS },
  label: {
    flexShrink: 1,
    paddingRight: 10,
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: '600',
  },
});
