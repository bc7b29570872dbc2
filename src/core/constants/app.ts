import Constants from 'expo-constants';
import { settings } from '#/core/settings';

/** A link that begins with this opens the assignment whose id is the rest. */
export const assignmentWebLink = `${settings.WEB_APP_URI}/substitute/assignment/`;

/** The app's settings in the phone's own settings on iOS. */
export const SettingsBundle = { SSO_DISABLED: 'SSO_DISABLED' } as const;

export const APPLICATION_JSON = 'application/json';
export const APPLICATION_X_WWW_FORM_URLENCODE = 'application/x-www-form-urlencoded';

// Under which names the stores know the app.
export const AppleAppId = /\/id(\d+)/.exec(settings.APP_STORE_URL)?.[1] ?? '';
export const PackageName = Constants.expoConfig?.android?.package ?? '';
