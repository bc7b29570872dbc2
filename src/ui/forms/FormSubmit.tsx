/*
 * Wraps the shared button in a padded, centred bar at full width, with the iOS look fixed for both
 * platforms.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '../Button';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

/**
 * `disabled` also picks the paler background, so it is taken out of the spread; `loading` goes
 * straight to the button and leaves the colour alone.
 */
type Props = { onPress: () => void; label: string; disabled?: boolean; loading?: boolean };

/** The bar at the foot of a form, the same in both looks. */
export const FormSubmit = ({ disabled, ...button }: Props) => (
  <View style={styles.bar}>
    <Button
      {...button}
      look="ios"
      disabled={disabled}
      width="100%"
      backgroundColor={disabled ? 'rgba(5, 0, 57, 0.5)' : colors.deepBlue}
    />
  </View>
);

const styles = StyleSheet.create({
  bar: { padding: getResponsiveValue(16), alignItems: 'center', justifyContent: 'center' },
});
