import { standInSettings } from './standIn';

/** In the browser the app always talks to the stand-in server that served the page. */
export const settings = {
  ...standInSettings(location.origin),
  FUSIONAUTH_REDIRECT_URI: `${location.origin}/signed-in`,
};
