/*
 * Draws the button that offers the troubleshooter, with a fixed English title, and leaves what
 * happens on a press to its owner.
 */
import { StyleSheet } from 'react-native';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

export const TroubleshootNotificationButton = ({
  troubleshootNotifications,
}: {
  /**
   * Called on each press. The button doesn't know whether the window is already open.
   */
  troubleshootNotifications: () => void;
}) => (
  <UniversalButton
    title="Troubleshoot Mobile Notifications"
    variant="secondary"
    onPress={troubleshootNotifications}
    style={styles.button}
  />
);

const styles = StyleSheet.create({
  button: {
    marginVertical: getResponsiveValue(16),
    marginHorizontal: SIDE_PADDING_IOS,
    borderColor: colorsV2.deepBlue100,
  },
});
