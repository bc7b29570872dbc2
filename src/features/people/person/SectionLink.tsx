/*
 * A text button whose look the platform fixes as the module loads: red text alone on iOS, and
 * white text in a padded, rounded blue box elsewhere.
 */
import { StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { touchSlop } from '#/ui/theme/touchSlop';

/** Beside a section's title: leads to a page with more of it. */
export const SectionLink = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Touchable accessibilityRole="button" hitSlop={touchSlop(HEIGHT)} onPress={onPress} style={styles.link}>
    <Text style={styles.label}>{label}</Text>
  </Touchable>
);

/**
 * Both the drawn minimum height and `touchSlop` take this value, so the area that answers a touch
 * follows the height of the link when one of them changes.
 */
const HEIGHT = getResponsiveValue(28);

const styles = StyleSheet.create({
  link: {
    minHeight: HEIGHT,
    justifyContent: 'center',
    ...(!isIos && {
      borderRadius: getResponsiveValue(4),
      paddingHorizontal: getResponsiveValue(12),
      backgroundColor: colors.deepBlue,
    }),
  },
  label: {
    fontSize: getResponsiveValue(isIos ? 17 : 14),
    lineHeight: getResponsiveValue(22),
    fontWeight: isIos ? '600' : '500',
    color: isIos ? colors.red : colors.white,
  },
});
