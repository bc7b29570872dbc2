/*
 * Builds the text sizes, colours and spacing of a row once, when the module loads, with separate
 * values for iOS and for other platforms.
 */
import { StyleSheet } from 'react-native';
import { isIos } from '#/core/platform';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID, SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/**
 * Label and value share this size and the line height below, so their lines stay level. The scaled
 * base is 17 with a line height of 22 on iOS, and 16 with 24 elsewhere.
 */
const size = getResponsiveValue(isIos ? 17 : 16);
const lineHeight = getResponsiveValue(isIos ? 22 : 24);
const padding = isIos ? SIDE_PADDING_IOS : SIDE_PADDING_ANDROID;

/** For rows among `FormOption`s that hold something else than one line. */
export const rowText = {
  chevronSize: isIos ? 28 : getResponsiveValue(24),
  ...StyleSheet.create({
    row: { paddingLeft: padding, paddingRight: isIos ? getResponsiveValue(10) : padding },
    label: {
      flexShrink: 0,
      marginRight: padding,
      fontSize: size,
      lineHeight,
      fontWeight: isIos ? '600' : 'bold',
      color: colors.black,
    },
    value: { fontSize: size, lineHeight, textAlign: 'right', color: colors.black },
    disabled: { color: colors.doveGray },
    chevron: isIos
      ? { marginLeft: getResponsiveValue(5) }
      : { marginLeft: getResponsiveValue(10), marginRight: getResponsiveValue(-4), transform: [{ rotate: '-90deg' }] },
  }),
};
