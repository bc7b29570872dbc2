import AsyncStorage from '@react-native-async-storage/async-storage';
import type { TextStore } from '#/core/store/persist';

/** Texts kept on the phone, readable by whoever holds it: nothing secret belongs here. */
export const keyValueStore: TextStore = AsyncStorage;
