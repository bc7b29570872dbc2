import { Linking } from 'react-native';
import { settings } from '#/core/settings';

/** Opens the help centre, where the build has one and the phone can open it. */
export async function navigateHelpCenter() {
  try {
    if (await Linking.canOpenURL(settings.HELP_CENTER_URL)) await Linking.openURL(settings.HELP_CENTER_URL);
  } catch {
    // A phone without a browser opens no web page.
  }
}
