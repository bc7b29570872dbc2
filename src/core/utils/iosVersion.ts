import { osVersion } from 'expo-device';

/** The leading number of the phone's system version: 17 for "17.1.2". */
export const iosVersion = Number.parseInt(osVersion ?? '', 10);
