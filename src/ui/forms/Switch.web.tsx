import { Switch as BrowserSwitch, StyleSheet, type SwitchProps } from 'react-native';
import { colors } from '../theme/colors';

/** The browser's switch as a phone draws its own: paler while disabled, its thumb in one colour. */
export const Switch = ({ disabled, style, ...props }: SwitchProps) => (
  <BrowserSwitch {...thumb} {...props} disabled={disabled} style={[disabled && styles.disabled, style]} />
);

// Unknown to the phones' switch, and so to its type.
const thumb = { activeThumbColor: colors.white };

const styles = StyleSheet.create({ disabled: { opacity: 0.5 } });
