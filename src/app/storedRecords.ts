import type { StoredRecord } from '#/core/store/persist';
import type { RootState } from '#/core/store/rootState';
import { keyValueStore } from '#/device/keyValueStore';
import { secureStore } from '#/device/secureStore';

type Slices = { readonly [Name in keyof RootState]?: 'whole' | readonly (keyof RootState[Name])[] };

/** What outlives the app's end. A slice that isn't named here starts anew each time. */
export const storedRecords: (StoredRecord & { slices: Slices })[] = [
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
      modal: 'whole',
      headerHeight: 'whole',
      lastTabs: 'whole',
    },
  },
  // A month of work with all that was said about it.
  { key: 'timesheet', storage: keyValueStore, slices: { timesheetV2: 'whole' }, isWrittenWhenLeft: true },
  // The tokens are secrets, and must be gone as soon as somebody signs out.
  {
    key: 'auth',
    storage: secureStore,
    slices: { auth: ['credentials', 'refreshToken', 'isSigningOut'] },
    // A renewed access token is the same session's.
    sessionOf: ({ auth }) => (auth as RootState['auth']).refreshToken,
  },
];
