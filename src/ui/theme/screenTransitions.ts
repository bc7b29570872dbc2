/*
 * Holds the options that make a native stack's screens fade in from the bottom.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';

export const ANDROID_DEFAULT_SCREENS_TRANSITIONS: NativeStackNavigationOptions = { animation: 'fade_from_bottom' };
