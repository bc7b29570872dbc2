/*
 * Dresses the shared `ButtonFrame` in the Android look, adding a border, label style and spinner.
 * Props not named here pass through untouched. The caller's `style` and `textStyle` come last in
 * their arrays and override the defaults.
 */
import { StyleSheet } from 'react-native';
import { ButtonFrame, type ButtonProps } from '../ButtonFrame';
import { Spinner } from '../Spinner';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { useTextGrowth } from '../useTextGrowth';

type Props = ButtonProps & { labelColor?: string; borderColor?: string; spinnerColor?: string };

export const Button = ({
  backgroundColor,
  width,
  style,
  textStyle,
  labelColor = colors.white,
  borderColor = colors.deepBlue,
  spinnerColor = colors.white,
  ...button
}: Props) => {
  // The default width grows with the text: a growth of 1.5 turns 100 into 150 before scaling. A
  // `width` of 0 also falls back to it.
  const usualWidth = getResponsiveValue(100) * useTextGrowth();
  return (
    <ButtonFrame
      {...button}
      spinner={<Spinner size={getResponsiveValue(24)} color={spinnerColor} />}
      style={[styles.button, { backgroundColor, borderColor, width: width || usualWidth }, style]}
      textStyle={[styles.label, { color: labelColor }, textStyle]}
    />
  );
};

const styles = StyleSheet.create({
  button: { borderWidth: 1, paddingBottom: getResponsiveValue(2) },
  label: { lineHeight: getResponsiveValue(22), fontWeight: '500', letterSpacing: -0.41 },
});
