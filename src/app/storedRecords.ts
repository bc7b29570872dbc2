import type { StoredRecord } from '#/core/store/persist';
import { keyValueStore } from '#/device/keyValueStore';
import { secureStore } from '#/device/secureStore';

/** What outlives the app's end. A slice that isn't named here starts anew each time. */
export const storedRecords: StoredRecord[] = [
  {
    key: 'root',
    storage: keyValueStore,
    slices: {
      clock: 'whole',
      user: [
        'interfaceType',
        'availableInterfaceTypes',
        'selectedOrgUser',
        'userId',
        'availableAdminOrgUsers',
        'impersonation',
      ],
      ui: ['showAcknowledged'],
      calendar: [
        'savedCalendarEvents',
        'isCalendarAccessGranted',
        'selectedCalendarId',
        'availableCalendars',
        'reminderValue',
      ],
      adminTimesheetsV2List: 'whole',
      schoolYears: 'whole',
      timesheetV2: 'whole',
      modal: 'whole',
      headerHeight: 'whole',
    },
  },
  // The tokens are secrets, and must be gone as soon as somebody signs out.
  { key: 'auth', storage: secureStore, slices: { auth: ['credentials', 'refreshToken'] }, isUrgent: true },
];
