/*
 * Draws the page that takes the app's place once an error has been caught, and offers help, a new
 * sign-in or a report to share. The error and the login come in as props and the page keeps no
 * state of its own. The report is put together only when SHARE is pressed, so its time is that of
 * the press and not of the crash. What signing in again means is left to the caller through
 * `onSignInAgain`.
 */
import { format } from 'date-fns';
import { Alert, Image, Pressable, ScrollView, Share, StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { navigateHelpCenter } from '#/shell/navigateHelpCenter';
import { Button } from '#/ui/Button';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';

type Props = {
  error: Error;
  /**
   * Missing when the app failed before a user was loaded; the page is drawn all the same.
   */
  loginEmail?: string | null;
  onSignInAgain: () => void;
};

/**
 * Stands in for an empty string as well as for a missing value, because the report tests with
 * `||`: a login of '' gives `Login: <unknown>`.
 */
const unknown = '<unknown>';

/** What the person sends to support: six lines of plain text. */
const errorReport = (error: Error, loginEmail: string | null | undefined, now: Date) =>
  [
    'Velmora',
    'Unexpected Error in Mobile App',
    `Time: ${format(now, 'MMM d, yyyy h:mm aa O')}`,
    `Login: ${loginEmail || unknown}`,
    `Error ID: ${error.name || unknown}`,
    `Error Message: ${error.message || unknown}`,
  ].join('\n');

/**
 * In `App` the boundary that draws this lies outside the Apollo and redux providers, so nothing
 * here can count on reaching the store or the client through a hook.
 */
export function BrandedErrorFallback({ error, loginEmail, onSignInAgain }: Props) {
  const share = async () => {
    // Awaited inside the `try` so that a rejected share ends in the alert and not as an unhandled
    // rejection. Closing the share sheet resolves the promise, so it raises no alert.
    try {
      await Share.share({ message: errorReport(error, loginEmail, new Date()) });
    } catch (failure) {
      console.log('error', failure);
      Alert.alert("Couldn't copy message. Please contact support.");
    }
  };

  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Image source={require('#/assets/image/TheCat.png')} style={styles.picture} resizeMode="contain" />
      <Text accessibilityRole="header" style={styles.title}>
        I hate it when this happens!
      </Text>
      <Text style={styles.text}>
        You can sign out and try again or visit our <Text style={styles.red}>Help Center.</Text>
      </Text>
      <Button
        look="android"
        label="Get help"
        width="100%"
        backgroundColor={colorsV2.deepBlue100}
        borderColor={colorsV2.deepBlue100}
        style={styles.button}
        onPress={navigateHelpCenter}
      />
      <SignInAgain onPress={onSignInAgain} />
      <View style={styles.report}>
        <View style={styles.event}>
          <Text style={styles.eventTitle}>UNEXPECTED ERROR</Text>
          <Text style={styles.eventName}>{error.name || 'Failed to capture event name'}</Text>
        </View>
        <Pressable accessibilityRole="button" accessibilityLabel="Share" onPress={share} style={styles.share}>
          <MaterialIcon
            set={MATERIAL_ICON_SET}
            name="ios-share"
            size={getResponsiveValue(22)}
            color={colorsV2.deepBlue60}
          />
          <Text style={styles.eventTitle}>SHARE</Text>
        </Pressable>
      </View>
    </ScrollView>
  );
}

const SignInAgain = ({ onPress }: { onPress: () => void }) => (
  <Button
    look="android"
    label="Sign in again"
    width="100%"
    backgroundColor={colorsV2.white}
    borderColor={colorsV2.deepBlue100}
    labelColor={colorsV2.deepBlue100}
    style={styles.button}
    onPress={onPress}
  />
);

/**
 * It stands below the components that use it, which works because they read it only when drawn,
 * after the module has run. `flexGrow: 1` lets short content fill the screen, so that `marginTop:
 * 'auto'` can push the report to the bottom; longer content scrolls.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colorsV2.white },
  content: {
    flexGrow: 1,
    paddingTop: getResponsiveValue(isIos ? 80 : 40),
    paddingHorizontal: getResponsiveValue(24),
    paddingBottom: getResponsiveValue(32),
  },
  picture: { width: '100%', height: getResponsiveValue(220) },
  title: {
    marginTop: getResponsiveValue(24),
    color: colorsV2.deepBlue100,
    fontSize: getResponsiveValue(28),
    fontWeight: '700',
    textAlign: 'center',
  },
  text: {
    marginVertical: getResponsiveValue(16),
    color: colorsV2.deepBlue100,
    fontSize: getResponsiveValue(16),
    textAlign: 'center',
  },
  red: { color: colorsV2.red100 },
  button: { marginTop: getResponsiveValue(12) },
  report: {
    flexDirection: 'row',
    marginTop: 'auto',
    borderWidth: 1,
    borderColor: colorsV2.deepBlue20,
    borderRadius: getResponsiveValue(4),
  },
  event: { flex: 1, padding: getResponsiveValue(12) },
  eventTitle: { color: colorsV2.deepBlue60, fontSize: getResponsiveValue(12), fontWeight: '600' },
  eventName: { color: colorsV2.deepBlue60, fontSize: getResponsiveValue(11), marginTop: getResponsiveValue(4) },
  share: {
    minWidth: 64,
    minHeight: 44,
    padding: getResponsiveValue(8),
    alignItems: 'center',
    justifyContent: 'center',
    borderLeftWidth: 1,
    borderColor: colorsV2.deepBlue20,
  },
});
