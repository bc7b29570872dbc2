import WebView from 'react-native-webview';
import { settings } from '#/core/settings';

export type EmbeddedPlayerProps = {
  title: string;
  url: string;
  height: number;
  onReady?: () => void;
  /** Gets what the player links to, so that the box never shows another page. */
  onLink: (url: string) => void;
};

/** A video service's own player, which the service serves as a page. */
export const EmbeddedPlayer = ({ title, url, height, onReady, onLink }: EmbeddedPlayerProps) => (
  <WebView
    accessibilityLabel={title}
    // The services play only for a page that says who it is.
    source={{ uri: url, headers: { Referer: settings.WEB_APP_URI } }}
    style={{ flex: 0, height }}
    allowsFullscreenVideo
    allowsInlineMediaPlayback
    // What isn't listed would be handed to other apps unasked, whatever kind of address it is.
    originWhitelist={['*']}
    onLoadEnd={onReady}
    onShouldStartLoadWithRequest={(request) => {
      const stays = request.isTopFrame === false || new URL(request.url).origin === new URL(url).origin;
      if (!stays) onLink(request.url);
      return stays;
    }}
  />
);
