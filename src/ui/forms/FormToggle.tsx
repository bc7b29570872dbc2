/*
 * Sets the colours, touch area and size of the platform's switch, and leaves its state to the
 * parent.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '../theme/colors';
import { touchSlop } from '../theme/touchSlop';
import { Switch } from './Switch';

type Props = {
  label?: string;
  /**
   * Defaults to off, so that the switch is always controlled.
   */
  value?: boolean;
  onChange?: (value: boolean) => void;
  disabled?: boolean;
  onColor?: string;
  /**
   * Used for the track and for the iOS background, which shows behind the track while the switch
   * is off.
   */
  offColor?: string;
  style?: StyleProp<ViewStyle>;
};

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

/**
 * A `style` with a `transform` of its own replaces this scale, because it comes later in the list.
 */
const styles = StyleSheet.create({ switch: { transform: [{ scale: 1.1 }] } });
