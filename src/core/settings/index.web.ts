import { standInSettings } from './standIn';

export type Settings = ReturnType<typeof standInSettings>;

/** In the browser the app always talks to the stand-in server that served the page. */
export const settings: Settings = {
  ...standInSettings(location.origin),
  FUSIONAUTH_REDIRECT_URI: `${location.origin}/signed-in`,
};
