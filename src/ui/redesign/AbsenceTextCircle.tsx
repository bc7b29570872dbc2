import { StyleSheet, Text, View } from 'react-native';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

export type AvatarSize = 'small' | 'large';

type Props = { size: AvatarSize; text: string };

/** A grey circle with a short text, or blank where nobody has been chosen yet. */
export const AbsenceTextCircle = ({ size, text }: Props) => (
  <View style={[circles[size], styles.circle]}>
    {/* The circle can't grow, so neither does its text. */}
    <Text allowFontScaling={false} style={[styles.text, { fontSize: textSizes[size] }]}>
      {text}
    </Text>
  </View>
);

const textSizes = { small: getResponsiveValue(12), large: getResponsiveValue(20) };

/** The round frame of a person's picture or initials. */
export const circles = StyleSheet.create({
  small: {
    width: getResponsiveValue(24),
    height: getResponsiveValue(24),
    borderRadius: getResponsiveValue(100),
    borderWidth: getResponsiveValue(2),
    borderColor: colorsV2.white,
    backgroundColor: colorsV2.gray20,
  },
  large: {
    width: getResponsiveValue(50),
    height: getResponsiveValue(50),
    borderRadius: getResponsiveValue(100),
    backgroundColor: colorsV2.gray20,
  },
});

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  text: { color: colorsV2.deepBlue60, textAlign: 'center' },
});
