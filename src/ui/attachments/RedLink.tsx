import { StyleSheet, Text } from 'react-native';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

type Props = {
  text: string;
  /** For the screen reader, where the text alone doesn't say what it is about. */
  label?: string;
  disabled?: boolean;
  onPress: () => void;
};

/** What can be done with a file. */
export const RedLink = ({ text, label, disabled, onPress }: Props) => (
  <Touchable
    accessibilityRole="button"
    accessibilityLabel={label}
    disabled={disabled}
    onPress={onPress}
    style={styles.link}
  >
    <Text style={styles.text}>{text}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  link: { minHeight: 44, justifyContent: 'center', alignSelf: 'flex-start' },
  text: {
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    textDecorationLine: 'underline',
    color: colors.red,
  },
});
