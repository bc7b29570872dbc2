import { Settings } from 'react-native';

/** Whether a switch on the app's page of the iOS settings is on. */
export const isSettingOn = (name: string) => Boolean(Settings.get(name));
