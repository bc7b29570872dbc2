/*
 * Draws the picture with a plain `img` element, which the browser sizes itself, so no layout or
 * load events are needed.
 */
import type { AutoSizeImageProps } from './AutoSizeImage';

export const AutoSizeImage = ({ src, alt }: AutoSizeImageProps) => (
  <img src={src} alt={alt ?? ''} style={{ maxWidth: '100%', alignSelf: 'flex-start' }} />
);
