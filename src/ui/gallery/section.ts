import type { ReactElement } from 'react';

/** One topic of the page on which developers see every component of the kit in all its states. */
export type GallerySection = {
  title: string;
  ios: () => ReactElement;
  android: () => ReactElement;
};
