/*
 * Lays out a label and a `FormToggle` side by side in the common row frame. Whatever props the row
 * doesn't use itself go on to the toggle, which gets the label too, as its accessible name.
 */
import { StyleSheet, Text, View } from 'react-native';
import { type Look, look as ownLook } from '#/core/platform';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { useLineLimit } from '../useLineLimit';
import { FormToggle } from './FormToggle';
import { formRow } from './formRow';

type Props = {
  /** The row is drawn only when this is said. */
  visible?: boolean;
  label?: string;
  /**
   * Left out, it counts as off, through the default in `FormToggle`.
   */
  value?: boolean;
  onChange?: (value: boolean) => void;
  /**
   * Passed on to the toggle in both looks, but this row dims the toggle only in the Android one.
   */
  disabled?: boolean;
  /** Some pages have the other look's rows. */
  look?: Look;
};

/** A row of a form with a switch. */
export const FormSwitch = ({ visible, label, look = ownLook, ...toggle }: Props) => {
  // Must stay above the early return: hooks have to run in the same order when `visible` changes.
  // The limit is used in the iOS look; an Android label wraps freely.
  const lines = useLineLimit(1);
  if (!visible) return null;
  return (
    <View style={[formRow.row, styles.row]}>
      <Text numberOfLines={look === 'ios' ? lines : undefined} style={[styles.label, labels[look]]}>
        {label}
      </Text>
      <FormToggle label={label} {...toggle} style={look === 'android' && toggle.disabled && styles.disabled} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { paddingHorizontal: SIDE_PADDING_IOS },
  label: { flexShrink: 1, paddingRight: 10 },
  disabled: { opacity: 0.5 },
});

const labels = StyleSheet.create({
  ios: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), fontWeight: '600' },
  android: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(24), fontWeight: 'bold' },
});
