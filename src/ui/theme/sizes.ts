import { Dimensions } from 'react-native';
import { isIos } from '#/core/platform';
import { getResponsiveValue } from './getResponsiveValue';
import { hasNotch } from './hasNotch';

/** Read once, as every size that is derived from it. */
export const WINDOW_WIDTH = Dimensions.get('window').width;

export const SIDE_PADDING_IOS = getResponsiveValue(16);
export const SIDE_PADDING_ANDROID = SIDE_PADDING_IOS;

export const TAB_BAR_HEIGHT = getResponsiveValue(hasNotch ? 49 : 60);
export const TOAST_HEIGHT = getResponsiveValue(40);
export const URGENT_POSTS_SECTION_HEIGHT = isIos ? 88 : 60;

/** Lets a child of a padded screen span the whole window and keep its own content in line with the rest. */
export const CORRECTED_FULL_WIDTH = {
  marginLeft: -SIDE_PADDING_IOS,
  width: WINDOW_WIDTH,
  paddingHorizontal: SIDE_PADDING_IOS,
} as const;

/** How far the system's enlarged text enlarges a title too: one long word still fits beside the margins. */
export const LARGEST_TITLE = 1.5;
