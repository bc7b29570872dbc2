/*
 * Maps a variant and a disabled flag to a set of colours and gives them to `ButtonFrame`, which
 * does the drawing and takes the press. The colours stand in one table, so a new variant needs an
 * entry there and no change to the component.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { ButtonFrame } from '../ButtonFrame';
import { colorsV2 } from '../theme/colors';

/**
 * A look without `border` gets no border at all, so its content has 1.5 more room on each side
 * than a bordered one.
 */
type Look = { background: string; border?: string; text: string };

const { white, blue100, deepBlue20, deepBlue40, deepBlue60, deepBlue100, deepRed40, deepRed100 } = colorsV2;

/**
 * `satisfies` checks the entries but keeps their names, from which `variant` takes its permitted
 * values. A plain `Record<string, …>` annotation would let any string through.
 */
const looks = {
  primary: {
    enabled: { background: blue100, text: white },
    disabled: { background: deepBlue20, text: white },
  },
  secondary: {
    enabled: { background: white, border: deepBlue60, text: deepBlue100 },
    disabled: { background: white, border: deepBlue20, text: deepBlue40 },
  },
  confirm: {
    enabled: { background: deepBlue100, text: white },
    disabled: { background: deepBlue40, text: white },
  },
  danger: {
    enabled: { background: deepRed100, text: white },
    disabled: { background: deepRed40, text: white },
  },
  dangerSecondary: {
    enabled: { background: white, border: deepRed100, text: deepRed100 },
    disabled: { background: white, border: deepRed40, text: deepRed40 },
  },
  borderlessDanger: {
    enabled: { background: white, text: deepRed100 },
    disabled: { background: white, text: deepRed40 },
  },
} satisfies Record<string, Record<'enabled' | 'disabled', Look>>;

type Props = {
  title: string;
  variant: keyof typeof looks;
  disabled?: boolean;
  onPress: () => void;
  /**
   * Comes last in the list, so it wins over the variant's background and border; `textStyle` does
   * the same for the text.
   */
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** The button of the redesigned pages. */
export const UniversalButton = ({ title, variant, disabled = false, onPress, style, textStyle }: Props) => {
  // The annotation is needed because some entries have no `border`, and TypeScript would refuse to
  // take it from their inferred types.
  const { background, border, text }: Look = looks[variant][disabled ? 'disabled' : 'enabled'];
  return (
    <ButtonFrame
      label={title}
      disabled={disabled}
      onPress={onPress}
      style={[{ backgroundColor: background }, border && { borderWidth: 1.5, borderColor: border }, style]}
      textStyle={[styles.title, { color: text }, textStyle]}
    />
  );
};

const styles = StyleSheet.create({ title: { fontWeight: '600' } });
