/*
 * Fills NoticePage with the texts from the route's minMobile and adds a link that opens the store
 * page of the platform. The texts come in through the route's parameters, which this module types
 * itself.
 */
import { StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
import { UPGRADE_APP } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { settings } from '#/core/settings';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { openLink } from '#/ui/richText/openLink';
import { Touchable } from '#/ui/Touchable';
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

/**
 * Merges this route's parameters into the shared interface, so that useRouteParams(UPGRADE_APP)
 * knows minMobile.
 */
declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [UPGRADE_APP]: { minMobile?: MinMobile };
  }
}

export const UpgradeAppScreen = renderOnlyWhenFocused(() => {
  // Without minMobile the empty object keeps the destructuring from throwing, and the page shows
  // just the logo and the link.
  const { headline, message } = useRouteParams(UPGRADE_APP).minMobile ?? {};
  return (
    <NoticePage headline={headline} message={message}>
      <Touchable
        accessibilityRole="link"
        hitSlop={touchSlop(LINE)}
        onPress={() => openLink(isIos ? settings.APP_STORE_URL : settings.PLAY_STORE_URL)}
        style={styles.link}
      >
        <Text style={styles.linkText}>Update Now</Text>
      </Touchable>
    </NoticePage>
  );
});

/**
 * Serves both the line height and the touch slop, so the two change together.
 */
const LINE = getResponsiveValue(22);

const styles = StyleSheet.create({
  link: { marginTop: getResponsiveValue(32) },
  linkText: { color: colors.red, fontSize: getResponsiveValue(17), lineHeight: LINE, fontWeight: '600' },
});
