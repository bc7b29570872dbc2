import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  type LocationPermissionResponse,
  requestForegroundPermissionsAsync,
} from 'expo-location';

/** In degrees. */
export interface Coordinates {
  latitude: number;
  longitude: number;
}

/** On Android a person may let the app know only roughly where the phone is. */
const isExact = ({ granted, android }: LocationPermissionResponse) => granted && android?.accuracy !== 'coarse';

/** Whether the app may know where the phone is. */
export const hasLocationAccess = async () => isExact(await getForegroundPermissionsAsync());

/** Asks the person for it first, as long as the phone allows that. */
export async function askForLocationAccess() {
  const access = await getForegroundPermissionsAsync();
  if (isExact(access)) return true;
  return access.canAskAgain && isExact(await requestForegroundPermissionsAsync());
}

/** Where the phone is now, not where it was some time ago. Fails when it can't tell. */
export async function readPosition(): Promise<Coordinates> {
  const { coords } = await getCurrentPositionAsync({
    accuracy: Accuracy.High,
    // On Android, how old the position may be.
    timeInterval: 0,
    mayShowUserSettingsDialog: false,
  });
  return { latitude: coords.latitude, longitude: coords.longitude };
}
