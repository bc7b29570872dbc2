/*
 * Renders the hook inside a store with a fixed state and a user context with made-up memberships,
 * and compares the whole list of features. The first table goes through the roles while no
 * organisation is selected, so that what comes out stems from the memberships. The second leaves
 * the memberships empty and varies only what an administrator has selected. The comparison counts
 * the order, too: expected names stand in the order in which the hook writes its keys.
 */
import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore as createStore } from 'redux';
import { UserContext } from '#/core/session/contexts';
import type { OrgUser, UserProfile } from '#/core/session/person';
import type { UserState } from '#/core/session/user';
import { useEnabledFeatures } from './useEnabledFeatures';

/**
 * The null stands before the flag, so a search for V2 has to get past an empty entry.
 */
const v2 = { organization: { config: { featureFlags: [null, 'USE_TIME_TRACKING_V_2'] } } };
/**
 * Each argument becomes one current position. `employee()` still has a record, only without
 * positions, which is another case than a bare `{ isEmployee: true }`.
 */
const employee = (...currentPositions: object[]) => ({ isEmployee: true, employee: { currentPositions } });
const substitute = (timeSetting: object) => ({
  isReplacementEmployee: true,
  substitute: { substituteSetting: { timeSetting } },
});
/**
 * Positions spell this `canViewTimesheets`, a substitute's time setting `canViewTimeSheets`. Both
 * pass as plain objects here, so the compiler doesn't notice a mix-up.
 */
const sheets = { canViewTimesheets: true };
const phoneClock = { employeeCanUseAppTimeClock: true };
const kiosk = { employeeCanUseKioskTimeClock: true };
const checkIn = { isCheckInOnly: true };

function featuresOf(user: object, orgUsers: readonly object[]) {
  // What a case gives comes last and replaces the nulls.
  const state = { user: { selectedOrgUser: null, userAccess: null, ...user } as UserState };
  const profile = { orgUsers } as unknown as UserProfile;
  const store = createStore(() => state);
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>
      <UserContext value={profile}>{children}</UserContext>
    </Provider>
  );
  return renderHook(useEnabledFeatures, { wrapper }).result.current;
}

test.each([
  ['nobody yet', null, [{ ...v2, ...employee(sheets, phoneClock) }], []],
  ['an employee without a record', 'EMPLOYEE_TYPE', [{ isEmployee: true }], []],
  ['an employee without positions', 'EMPLOYEE_TYPE', [employee()], ['presence']],
  ['an employee who only checks in', 'EMPLOYEE_TYPE', [employee({ ...checkIn, ...phoneClock })], ['presence']],
  ['one who also clocks in', 'EMPLOYEE_TYPE', [employee({ ...checkIn, ...phoneClock }, {})], ['clock']],
  ['classic timesheets', 'EMPLOYEE_TYPE', [employee(sheets)], ['timesheet-v1']],
  [
    'V2 timesheets in another organisation',
    'EMPLOYEE_TYPE',
    [employee(sheets), { ...v2, ...employee() }],
    ['timesheet-v2'],
  ],
  [
    'V2 timesheets only as a substitute',
    'EMPLOYEE_TYPE',
    [employee(sheets), { ...v2, ...substitute({}) }],
    ['timesheet-v1'],
  ],
  ['a kiosk in the first organisation', 'EMPLOYEE_TYPE', [employee(kiosk), employee({})], ['can-use-kiosk']],
  ['a kiosk in the second', 'EMPLOYEE_TYPE', [employee({}), employee(kiosk)], []],
  [
    'a substitute',
    'SUBSTITUTE_TYPE',
    [substitute({ canViewTimeSheets: true, canUseKioskClock: true })],
    ['timesheet-v1', 'can-use-kiosk'],
  ],
  [
    'a substitute who is an employee, too',
    'SUBSTITUTE_TYPE',
    [employee(phoneClock), { ...v2, ...substitute({ canViewTimeSheets: true }) }],
    ['timesheet-v2', 'clock'],
  ],
  ['an administrator who is an employee, too', 'ADMIN_TYPE', [{ ...v2, ...employee(sheets, phoneClock) }], []],
] as const)('%s', (_, interfaceType, orgUsers, features) => {
  // `userAccess` stays null in this table, so the administrator ends up with nothing, though the
  // same membership would give an employee timesheets.
  expect(featuresOf({ interfaceType }, orgUsers)).toEqual(features);
});

test.each([
  ['no organisation', null, 'timesheet-v1'],
  ['classic timesheets', {}, 'timesheet-v1'],
  ['V2 timesheets', v2, 'timesheet-v2'],
])('an administrator who may see times, with %s selected', (_, selectedOrgUser, feature) => {
  // No organisation lists a permission here; the right to see times comes from `isSysAdmin`.
  const administrator = { interfaceType: 'ADMIN_TYPE', userAccess: { permissionsByOrg: [], isSysAdmin: true } };
  expect(featuresOf({ ...administrator, selectedOrgUser: selectedOrgUser as OrgUser | null }, [])).toEqual([feature]);
});
