/*
 * Keeps the current message in a module variable outside React, so that several mounted
 * `DropDownBanner`s show the same one. `showNotice` replaces it and tells the watchers, and
 * `useNotice` makes its component render again. Pressing any of the banners clears the message for
 * all of them.
 */
import { useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isIos } from '#/core/platform';
import { defaultHeaderHeight } from '../android/headerHeight';
import type { AlertType } from '../notify';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { Dropping } from './Dropping';
import { getHeightOfBands } from './useTopBand';

type Notice = { type: AlertType; title: string; message: string };

/**
 * Replace this object, don't change it in place: `useSyncExternalStore` compares by identity. For
 * the same reason a repeated text in a new object counts as a new notice.
 */
let shown: Notice | null = null;
const watchers = new Set<() => void>();

/**
 * The value is set before the watchers are told, because they read it again when called and would
 * otherwise find the old one.
 */
export const showNotice = (notice: Notice | null) => {
  shown = notice;
  for (const tell of watchers) tell();
};

/**
 * Defined outside the components so that it stays the same function; a new one on each render
 * would make React unsubscribe and subscribe again.
 */
const watch = (tell: () => void) => {
  watchers.add(tell);
  return () => void watchers.delete(tell);
};

export const useNotice = () => useSyncExternalStore(watch, () => shown);

/** The message of the moment. Modals cover the app's own banner, so each draws it once more. */
export const DropDownBanner = () => {
  const notice = useNotice();
  return notice && <Banner {...notice} />;
};

/**
 * The height of the bands replaces the safe area's inset and isn't added to it. Bands of 60 with
 * an inset of 47 put the banner at 60 plus the header; with no bands it is 47 plus the header.
 */
const Banner = ({ type, title, message }: Notice) => {
  const { top } = useSafeAreaInsets();
  // "Back", the menu and the bell stay in reach.
  const headerEnd = (getHeightOfBands() || top) + HEADER_HEIGHT;
  return (
    <Dropping style={[styles.overlay, { top: headerEnd }]}>
      <Pressable
        accessibilityLiveRegion="assertive"
        accessibilityRole="alert"
        onPress={() => showNotice(null)}
        style={[styles.banner, { backgroundColor: backgrounds[type] }]}
      >
        <Text numberOfLines={20} style={styles.title}>
          {title}
        </Text>
        <Text style={styles.message}>{message}</Text>
      </Pressable>
    </Dropping>
  );
};

/**
 * `satisfies` makes the type check fail when an `AlertType` has no colour here.
 */
const backgrounds = {
  error: colors.red,
  info: colors.deepBlue,
  success: colors.successDark,
  warn: colors.deepBlue,
} satisfies Record<AlertType, string>;

const HEADER_HEIGHT = isIos ? getResponsiveValue(45) : Math.max(defaultHeaderHeight, getResponsiveValue(50));

const styles = StyleSheet.create({
  overlay: { position: 'absolute', left: 8, right: 8, zIndex: 99, elevation: 99 },
  // Keeps it apart from urgent posts of the same colour.
  banner: {
    padding: getResponsiveValue(16),
    borderRadius: getResponsiveValue(8),
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.3)',
  },
  title: { color: colors.white, fontSize: getResponsiveValue(16), fontWeight: 'bold' },
  message: { color: colors.white, fontSize: getResponsiveValue(14) },
});
