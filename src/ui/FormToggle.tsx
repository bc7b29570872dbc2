import { type StyleProp, StyleSheet, Switch, type ViewStyle } from 'react-native';
import { colors } from './theme/colors';
import { touchSlop } from './theme/touchSlop';

type Props = {
  label?: string;
  value?: boolean;
  onChange?: (value: boolean) => void;
  disabled?: boolean;
  onColor?: string;
  offColor?: string;
  style?: StyleProp<ViewStyle>;
};

// Only the browser's switch asks for the colour of its thumb when on.
const inBrowser = { activeThumbColor: colors.white };

/** The switch of all rows of forms. */
export const FormToggle = ({
  label,
  value = false,
  onChange,
  disabled = false,
  onColor = colors.deepBlue,
  offColor = '#CDCDCD',
  style,
}: Props) => (
  <Switch
    {...inBrowser}
    accessibilityLabel={label}
    disabled={disabled}
    hitSlop={touchSlop(31)}
    ios_backgroundColor={offColor}
    onValueChange={onChange}
    style={[styles.switch, style]}
    thumbColor={colors.white}
    trackColor={{ true: onColor, false: offColor }}
    value={value}
  />
);

const styles = StyleSheet.create({ switch: { transform: [{ scale: 1.1 }] } });
