import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { isIos } from '#/core/platform';
import { settings } from '#/core/settings';
import { renderOnlyWhenFocused } from '#/ui/renderOnlyWhenFocused';
import { openLink } from '#/ui/richText/openLink';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { touchSlop } from '#/ui/theme/touchSlop';
import { Logo } from '../Logo';

/** What the server says of the oldest version that it still serves. */
export interface MinMobile {
  minVersion?: string;
  headline?: string;
  message?: string;
}

interface Props {
  route: { params?: { minMobile?: MinMobile } };
}

export const UpgradeAppScreen = renderOnlyWhenFocused(({ route }: Props) => {
  const { headline, message } = route.params?.minMobile ?? {};
  return (
    <SafeAreaView style={styles.page}>
      <Logo />
      {headline && (
        <Text accessibilityRole="header" style={styles.headline}>
          {headline}
        </Text>
      )}
      {message && <Text style={styles.message}>{message}</Text>}
      <TouchableOpacity
        accessibilityRole="link"
        hitSlop={touchSlop(LINE)}
        onPress={() => openLink(isIos ? settings.APP_STORE_URL : settings.PLAY_STORE_URL)}
        style={styles.link}
      >
        <Text style={styles.linkText}>Update Now</Text>
      </TouchableOpacity>
    </SafeAreaView>
  );
});

const LINE = getResponsiveValue(22);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: getResponsiveValue(24),
    backgroundColor: colors.white,
  },
  headline: {
    marginTop: getResponsiveValue(32),
    color: colors.black,
    fontSize: getResponsiveValue(28),
    fontWeight: 'bold',
    textAlign: 'center',
  },
  message: {
    marginTop: getResponsiveValue(16),
    color: colors.black,
    fontSize: getResponsiveValue(17),
    lineHeight: LINE,
    textAlign: 'center',
  },
  link: { marginTop: getResponsiveValue(32) },
  linkText: { color: colors.red, fontSize: getResponsiveValue(17), lineHeight: LINE, fontWeight: '600' },
});
