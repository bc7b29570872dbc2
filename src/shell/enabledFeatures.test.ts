/*
 * Two tables check which features a person ends up with: the first varies the role and the
 * organisations, the second varies the organisation an administrator has selected. The
 * organisations are spread together from small fragments, so one of them can be employee,
 * substitute and newer at the same time. The lists are compared in order, so an expected list must
 * name its features in the order in which enabledFeatures builds them.
 */
import type { OrgUser } from '#/core/session/person';
import { enabledFeatures } from './enabledFeatures';

/**
 * The null puts a gap in the flag list, so the cases that use this also cover a list with empty
 * entries.
 */
const newer = { organization: { config: { featureFlags: [null, 'USE_TIME_TRACKING_V_2'] } } };
/**
 * Without arguments this gives a record with an empty list of positions. That differs from a bare
 * { isEmployee: true }, which has no record: the first ends in 'presence', the second in nothing.
 */
const employee = (...currentPositions: object[]) => ({ isEmployee: true, employee: { currentPositions } });
const substitute = (timeSetting: object) => ({
  isReplacementEmployee: true,
  substitute: { substituteSetting: { timeSetting } },
});
const sheets = { canViewTimesheets: true };
const phoneClock = { employeeCanUseAppTimeClock: true };
const kiosk = { employeeCanUseKioskTimeClock: true };
const checkIn = { isCheckInOnly: true };

test.each([
  ['nobody yet', null, [{ ...newer, ...employee(sheets, phoneClock) }], []],
  ['an employee without a record', 'EMPLOYEE_TYPE', [{ isEmployee: true }], []],
  ['an employee without positions', 'EMPLOYEE_TYPE', [employee()], ['presence']],
  ['an employee who only checks in', 'EMPLOYEE_TYPE', [employee({ ...checkIn, ...phoneClock })], ['presence']],
  ['one who also clocks in', 'EMPLOYEE_TYPE', [employee({ ...checkIn, ...phoneClock }, {})], ['clock']],
  ['older timesheets', 'EMPLOYEE_TYPE', [employee(sheets)], ['timesheet-v1']],
  [
    'newer ones in another organisation',
    'EMPLOYEE_TYPE',
    [employee(sheets), { ...newer, ...employee() }],
    ['timesheet-v2'],
  ],
  [
    'newer ones only as a substitute',
    'EMPLOYEE_TYPE',
    [employee(sheets), { ...newer, ...substitute({}) }],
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
    [employee(phoneClock), { ...newer, ...substitute({ canViewTimeSheets: true }) }],
    ['timesheet-v2', 'clock'],
  ],
  ['an administrator who is an employee, too', 'ADMIN_TYPE', [{ ...newer, ...employee(sheets, phoneClock) }], []],
] as const)('%s', (_, interfaceType, orgUsers, features) => {
  // Permissions are refused throughout this table, so what employees and substitutes get here
  // comes from their organisations alone. It is also why the administrator's row expects nothing.
  const person = { interfaceType, selectedOrgUser: null, orgUsers: orgUsers as unknown as OrgUser[] };
  expect(enabledFeatures({ ...person, canDo: () => false })).toEqual(features);
});

test.each([
  ['no organisation', null, 'timesheet-v1'],
  ['an older one', {}, 'timesheet-v1'],
  ['a newer one', newer, 'timesheet-v2'],
])('an administrator who may see times, with %s selected', (_, selectedOrgUser, feature) => {
  const person = {
    interfaceType: 'ADMIN_TYPE' as const,
    selectedOrgUser: selectedOrgUser as OrgUser | null,
    orgUsers: [],
  };
  // An array with one element turns into that element's text, so the permission is granted when it
  // is asked for alone; a second one in the list would add a comma and fail the comparison.
  expect(enabledFeatures({ ...person, canDo: (required) => String(required) === 'TIME_ENTRY_VIEW' })).toEqual([
    feature,
  ]);
});
