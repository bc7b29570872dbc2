/*
 * Wraps the app's content and puts a red band above it while useNoConnectionData says there is no
 * network. The band pads itself by the top inset, or by the status bar's height where no inset is
 * provided, so the text stays clear of the system's icons. Through the context the content learns
 * whether it lies below the band.
 */
import { type ReactNode, use } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { isIos } from '#/core/platform';
import { useTopBand } from '#/ui/banners/useTopBand';
import { IsBelowBandContext } from '#/ui/page/useIsTopmost';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { TOAST_HEIGHT } from '#/ui/theme/sizes';
import { useLiveRegion } from '#/ui/useLiveRegion';
import { getStatusBarHeight } from './getStatusBarHeight';
import { useNoConnectionData } from './useNoConnectionData';

/** The bar above every screen while the phone has no network. It stays for long, so the screens make room for it. */
export const NoConnection = ({ children }: { children?: ReactNode }) => {
  const { isConnected, t, translateY } = useNoConnectionData();
  // On both platforms the app reaches under the status bar.
  const paddingTop = use(SafeAreaInsetsContext)?.top ?? getStatusBarHeight();
  const onLayout = useTopBand();
  // Gets false while connected, so there is a text to announce only as long as the bar is there.
  const liveRegion = useLiveRegion(!isConnected && t('No Internet Connection'));
  // The condition keeps its place before the children even when it draws nothing, so they aren't
  // mounted anew as the network comes and goes.
  return (
    <IsBelowBandContext value={!isConnected}>
      {!isConnected && (
        <View onLayout={onLayout} style={[styles.band, { paddingTop }]}>
          <Animated.View
            {...liveRegion}
            accessibilityRole="alert"
            style={[styles.bar, { transform: [{ translateY }] }]}
          >
            <Animated.Text
              maxFontSizeMultiplier={1.5}
              style={[styles.text, isIos ? styles.iosText : styles.androidText]}
            >
              {t('No Internet Connection')}
            </Animated.Text>
          </Animated.View>
        </View>
      )}
      {children}
    </IsBelowBandContext>
  );
};

/**
 * The band clips the bar while translateY moves it. The bar's height is fixed, which is why the
 * text's scaling is capped at 1.5.
 */
const styles = StyleSheet.create({
  band: { overflow: 'hidden', backgroundColor: colors.red },
  bar: { height: TOAST_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  text: { color: colors.white, letterSpacing: -0.41 },
  iosText: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), fontWeight: '600' },
  androidText: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(16), fontWeight: 'bold' },
});
