import type { DeviceCalendar } from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { keyValueStore } from '#/device/keyValueStore';
import type { SavedCalendarEvent } from './calendar';

const DEVICE_SETTINGS = 'DEVICE_SETTINGS';

/** The calendar settings. They belong to the phone and outlive a sign-out, which empties the whole store. */
export interface DeviceSettings {
  isCalendarAccessGranted?: boolean;
  reminderValue?: string;
  selectedCalendarId?: string;
  availableCalendars?: DeviceCalendar[];
  savedCalendarEvents?: SavedCalendarEvent[];
}

/** The stored text, as it was written. */
export const getDeviceSettings = () => keyValueStore.getItem(DEVICE_SETTINGS);

export const setDeviceSettings = (settings: DeviceSettings) =>
  keyValueStore.setItem(DEVICE_SETTINGS, JSON.stringify(settings));

/** Keeps the calendar settings for the next sign-in on this phone. */
export const saveDeviceSettings = ({ calendar }: RootState) =>
  setDeviceSettings({
    isCalendarAccessGranted: calendar.isCalendarAccessGranted,
    reminderValue: calendar.reminderValue,
    selectedCalendarId: calendar.selectedCalendarId,
    availableCalendars: calendar.availableCalendars,
    savedCalendarEvents: calendar.savedCalendarEvents,
  });
