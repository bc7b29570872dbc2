import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { isIos } from '#/core/platform';
import { settings } from '#/core/settings';
import { renderOnlyWhenFocused } from '#/ui/renderOnlyWhenFocused';
import { openLink } from '#/ui/richText/openLink';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { touchSlop } from '#/ui/theme/touchSlop';
import { NoticePage } from './NoticePage';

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
    <NoticePage headline={headline} message={message}>
      <TouchableOpacity
        accessibilityRole="link"
        hitSlop={touchSlop(LINE)}
        onPress={() => openLink(isIos ? settings.APP_STORE_URL : settings.PLAY_STORE_URL)}
        style={styles.link}
      >
        <Text style={styles.linkText}>Update Now</Text>
      </TouchableOpacity>
    </NoticePage>
  );
});

const LINE = getResponsiveValue(22);

const styles = StyleSheet.create({
  link: { marginTop: getResponsiveValue(32) },
  linkText: { color: colors.red, fontSize: getResponsiveValue(17), lineHeight: LINE, fontWeight: '600' },
});
