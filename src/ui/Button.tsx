/*
 * Dresses ButtonFrame in the look of the platform, or in the one the caller asks for: colours,
 * width, border, spinner and label style. Props not taken out here go on to the frame, which deals
 * with the label, presses and loading. The caller's `style` and `textStyle` come last in their
 * lists and so win over the look.
 */
import { type DimensionValue, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { type Look, look as ownLook } from '#/core/platform';
import { ButtonFrame } from './ButtonFrame';
import { Spinner } from './Spinner';
import { colors } from './theme/colors';
import { getResponsiveValue } from './theme/getResponsiveValue';
import { useTextGrowth } from './useTextGrowth';

type Props = {
  label?: string;
  accessibilityLabel?: string;
  onPress?: () => void;
  /** Changes nothing in the look: give a paler `backgroundColor` with it. */
  disabled?: boolean;
  loading?: boolean;
  backgroundColor?: string;
  width?: DimensionValue;
  labelColor?: string;
  /** Only the Android look has a border. */
  borderColor?: string;
  spinnerColor?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Some pages have the other look's buttons. */
  look?: Look;
};

/** The usual button. The redesigned pages have `UniversalButton`. */
export const Button = ({
  backgroundColor,
  width,
  labelColor = colors.white,
  borderColor = colors.deepBlue,
  spinnerColor = colors.white,
  style,
  textStyle,
  look = ownLook,
  ...button
}: Props) => {
  // Worked out for both looks, though only Android uses it: a hook has to run on every render. At
  // a text growth of 1.5 the width is one and a half times the usual.
  const usualWidth = getResponsiveValue(100) * useTextGrowth();
  // Without a width, iOS leaves it to the layout, while Android falls back to the usual one.
  const frame = look === 'ios' ? { width } : { ...bordered, borderColor, width: width || usualWidth };
  return (
    <ButtonFrame
      {...button}
      spinner={<Spinner size={spinnerSizes[look]} color={spinnerColor} />}
      style={[{ backgroundColor }, frame, style]}
      textStyle={[labels[look], { color: labelColor }, textStyle]}
    />
  );
};

const bordered = { borderWidth: 1, paddingBottom: getResponsiveValue(2) };
const spinnerSizes = { ios: getResponsiveValue(20), android: getResponsiveValue(24) };

const labels = StyleSheet.create({
  ios: { fontWeight: '500' },
  android: { fontWeight: '500', lineHeight: getResponsiveValue(22), letterSpacing: -0.41 },
});
