import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { isIos } from '#/core/platform';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { TOAST_HEIGHT } from '#/ui/theme/sizes';
import { getStatusBarHeight } from './getStatusBarHeight';
import { useNoConnectionData } from './useNoConnectionData';

/** The bar over the top of every screen while the phone has no network. What lies below it still takes presses. */
export const NoConnection = () => {
  const { isConnected, t, translateY } = useNoConnectionData();
  const slide = useAnimatedStyle(() => ({ transform: [{ translateY: translateY.get() }] }));
  if (isConnected) return null;
  return (
    <View pointerEvents="none" style={styles.box}>
      <Animated.View accessibilityLiveRegion="polite" accessibilityRole="alert" style={[styles.bar, slide]}>
        <Animated.Text style={[styles.text, isIos ? styles.iosText : styles.androidText]}>
          {t('No Internet Connection')}
        </Animated.Text>
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  // On both platforms the app reaches under the status bar.
  box: {
    position: 'absolute',
    top: getStatusBarHeight(),
    left: 0,
    right: 0,
    height: TOAST_HEIGHT,
    overflow: 'hidden',
    zIndex: 90,
    elevation: 90,
  },
  bar: { height: TOAST_HEIGHT, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.red },
  text: { color: colors.white, letterSpacing: -0.41 },
  iosText: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), fontWeight: '600' },
  androidText: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(16), fontWeight: 'bold' },
});
