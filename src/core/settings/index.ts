import Constants from 'expo-constants';
import type { standInSettings } from './standIn';

/** The build settings, as app.config.ts read them when the app was built. */
export const settings = Constants.expoConfig?.extra?.settings as ReturnType<typeof standInSettings>;
