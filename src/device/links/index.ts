import { Linking } from 'react-native';

/** Hears every link that the phone opens with the running app. */
export function onLink(listener: (link: string) => void) {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

/** The app's page of the phone's settings, where people allow what they have refused. */
export const openPhoneSettings = () => Linking.openSettings();
