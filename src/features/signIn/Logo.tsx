/*
 * Draws the logo as one image for screen readers: the path is the first letter, the text supplies
 * the others, and the label says the whole word.
 */
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

/** The product's mark with its name. */
export const Logo = () => (
  <View accessible accessibilityLabel="Velmora" accessibilityRole="image" style={styles.logo}>
    <Svg width={SIZE} height={SIZE} viewBox="245 240 567 552">
      <Path
        d="M 297 355 L 472 707 Q 512 772 552 707 L 760 292"
        fill="none"
        stroke={colors.royalBlue}
        strokeWidth={96}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
    <Text allowFontScaling={false} style={styles.name}>
      elmora
    </Text>
  </View>
);

/**
 * Both sides of a square, into which the view box of 567 by 552 is fitted by its width. At 40 the
 * scale is about 0.07, so the stroke of 96 becomes nearly 7 wide.
 */
const SIZE = getResponsiveValue(40);

const styles = StyleSheet.create({
  logo: { flexDirection: 'row', alignItems: 'flex-end', alignSelf: 'center' },
  name: {
    marginLeft: getResponsiveValue(2),
    color: colors.deepBlue,
    fontSize: getResponsiveValue(36),
    lineHeight: getResponsiveValue(42),
    fontWeight: '600',
  },
});
