/*
 * Shows one notice at a time over the top of the screen. The owner calls `alert` through the ref,
 * which sets the notice; the effect then starts the clock that clears it, and a press clears it
 * sooner.
 */
import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { AccessibilityInfo, Pressable, StatusBar, StyleSheet, Text } from 'react-native';
import Animated, { SlideInUp, SlideOutUp } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isIos } from '#/core/platform';
import type { AlertType, DropDown } from './notify';
import { colors } from './theme/colors';
import { getResponsiveValue } from './theme/getResponsiveValue';

const CLOSES_AFTER_MS = 4000;

type Notice = { type: AlertType; title: string; message: string };

/** The banner that drops from the top of the screen. A new message takes the place of the one that shows. */
export const DropDownComponent = ({ ref }: { ref?: Ref<DropDown> }) => {
  const [notice, setNotice] = useState<Notice | null>(null);
  const { top } = useSafeAreaInsets();

  // The handle can stay the same for good, as it uses nothing but the state setter, which never
  // changes.
  useImperativeHandle(ref, () => ({ alert: (type, title, message) => setNotice({ type, title, message }) }), []);

  // Each alert makes a new object, so even a repeated text starts the time anew: a second alert
  // after 3 seconds stays until second 7, because the cleanup has stopped the first timer.
  useEffect(() => {
    if (!notice) return;
    const timer = setTimeout(() => setNotice(null), CLOSES_AFTER_MS);
    // The live region on the banner works on Android only, so iOS has to be told to read the
    // notice out.
    if (isIos) {
      StatusBar.setBarStyle('light-content', true);
      AccessibilityInfo.announceForAccessibility(`${notice.title} ${notice.message}`);
    }
    // Runs when the notice closes, is replaced or unmounts. On a replacement the next effect turns
    // the bar light again at once.
    return () => {
      clearTimeout(timer);
      if (isIos) StatusBar.setBarStyle('dark-content', true);
    };
  }, [notice]);

  // Must stay below the hooks, which have to run in the same order on every render.
  if (!notice) return null;
  return (
    <Animated.View entering={SlideInUp} exiting={SlideOutUp} style={styles.overlay}>
      <Pressable
        accessibilityLiveRegion="assertive"
        accessibilityRole="alert"
        onPress={() => setNotice(null)}
        style={[styles.banner, { backgroundColor: backgrounds[notice.type], paddingTop: top + PADDING }]}
      >
        <Text numberOfLines={20} style={styles.title}>
          {notice.title}
        </Text>
        <Text style={styles.message}>{notice.message}</Text>
      </Pressable>
    </Animated.View>
  );
};

/**
 * A new AlertType without a colour here fails the type check.
 */
const backgrounds = {
  error: colors.red,
  info: colors.deepBlue,
  success: colors.successDark,
  warn: colors.deepBlue,
} satisfies Record<AlertType, string>;

const PADDING = getResponsiveValue(16);

const styles = StyleSheet.create({
  overlay: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 99, elevation: 99 },
  // Keeps it apart from urgent posts of the same colour.
  banner: { padding: PADDING, boxShadow: '0 2px 6px rgba(0, 0, 0, 0.3)' },
  title: { color: colors.white, fontSize: getResponsiveValue(16), fontWeight: 'bold' },
  message: { color: colors.white, fontSize: getResponsiveValue(14) },
});
