import type { RootState } from '#/core/store/rootState';
import { setDeviceSettings } from '#/features/push';

/** Keeps the calendar settings for the next sign-in on this phone. */
export const saveDeviceSettings = ({ calendar }: RootState) =>
  setDeviceSettings({
    isCalendarAccessGranted: calendar.isCalendarAccessGranted,
    reminderValue: calendar.reminderValue,
    selectedCalendarId: calendar.selectedCalendarId,
    availableCalendars: calendar.availableCalendars,
    savedCalendarEvents: calendar.savedCalendarEvents,
  });
