/*
 * Draws underlined text that can be pressed and leaves it to the caller what a press does.
 */
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

/** A fact that leads out of the app: an address, a telephone number. */
export const TextLink = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable accessibilityRole="link" onPress={onPress} style={styles.link}>
    <Text style={styles.text}>{text}</Text>
  </Touchable>
);

/**
 * At the start of its line the link is only as wide as its text, so the space beside it doesn't
 * react. The minimum height of 44 gives a finger room that a single line of text wouldn't.
 */
const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
  text: {
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(22),
    textDecorationLine: 'underline',
    color: colors.deepBlue,
  },
});
