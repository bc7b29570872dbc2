import type { RootState } from '#/core/store/rootState';
import { createDeepEqualSelector } from '#/core/utils/createDeepEqualSelector';

/** How the person wants the assignments' mirror in the phone's calendar. */
export const selectDeviceSettings = createDeepEqualSelector(
  (state: RootState) => state.calendar,
  ({ isCalendarAccessGranted, availableCalendars, selectedCalendarId, savedCalendarEvents, reminderValue }) => ({
    isCalendarAccessGranted,
    availableCalendars,
    selectedCalendarId,
    savedCalendarEvents,
    reminderValue,
  }),
);
