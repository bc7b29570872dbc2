/*
 * Shows the player's page in a borderless iframe of full width, and calls `onReady` when it has
 * loaded.
 */
import type { EmbeddedPlayerProps } from './index';

export const EmbeddedPlayer = ({ title, url, height, onReady }: EmbeddedPlayerProps) => (
  <iframe
    title={title}
    src={url}
    onLoad={onReady}
    allow="fullscreen; picture-in-picture"
    referrerPolicy="strict-origin-when-cross-origin"
    style={{ border: 0, width: '100%', height }}
  />
);
