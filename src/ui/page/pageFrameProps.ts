import type { ReactNode } from 'react';
import type { PageBodyProps } from './PageBody';

/** Of both looks of `PageFrame`. */
export type PageFrameProps = PageBodyProps & {
  title: string;
  /** What the page holds begins with a title of its own: the iOS look leaves this one out. */
  hasOwnTitle?: boolean;
  /** What the back button does, if not simply that. The Android look has one only then, in place of the menu's. */
  onBack?: () => void;
  /** The first page of a tab: nothing to go back to. */
  isFirst?: boolean;
  /** At the right end of the header: a `HeaderTextButton`, for one. */
  headerRight?: ReactNode;
  /** In the Android look the bell makes room for `headerRight`. */
  hidesBell?: boolean;
};
