import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, Text } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { dispatch } from '#/core/routes/navigationRef';
import { adminLoginNavigationAction } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { unregister } from '#/device/push';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { Logo } from '../Logo';
import { attempt } from './attempt';
import { useSignOut } from './useSignOut';

const SIGNS_OUT_AFTER_MS = 5000;

/** Tells people for whom there is nothing in the app yet, and signs them out. */
export const ServeSoon = () => {
  const { deleteDevice, endSession, forgetPerson } = useSignOut();
  const signOut = useEffectEvent(async () => {
    try {
      await endSession();
    } catch {
      return;
    }
    await attempt(unregister);
    await deleteDevice();
    await forgetPerson();
    dispatch(adminLoginNavigationAction);
  });
  // Leaving the page doesn't stop it.
  useEffect(() => void setTimeout(signOut, SIGNS_OUT_AFTER_MS), []);

  return (
    <SafeAreaView style={styles.page}>
      <Logo />
      <Text accessibilityRole="header" style={styles.title}>
        {t('serveYouSoon')}
      </Text>
      <Text style={styles.text}>{t('loginSubtitle')}</Text>
    </SafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: getResponsiveValue(24),
    backgroundColor: colors.white,
  },
  title: {
    marginTop: getResponsiveValue(32),
    color: colors.deepBlue,
    fontSize: getResponsiveValue(40),
    fontWeight: 'bold',
    textAlign: 'center',
  },
  text: {
    marginTop: getResponsiveValue(16),
    color: colors.black,
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    textAlign: 'center',
  },
});
