/*
 * Gives the shared ButtonFrame its iOS look: a white label and a white spinner.
 */
import { StyleSheet } from 'react-native';
import { ButtonFrame, type ButtonProps } from '../ButtonFrame';
import { Spinner } from '../Spinner';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

/**
 * The caller's style and textStyle come last in their arrays, so they override the colour, width
 * and label defaults.
 */
export const Button = ({ backgroundColor, width, style, textStyle, ...button }: ButtonProps) => (
  <ButtonFrame
    {...button}
    spinner={<Spinner size={getResponsiveValue(20)} color={colors.white} />}
    style={[{ backgroundColor, width }, style]}
    textStyle={[styles.label, textStyle]}
  />
);

const styles = StyleSheet.create({ label: { color: colors.white, fontWeight: '500' } });
