import { personOf } from '#testing/personOf';
import { type FilteredNavigationItem, permittedRows } from '../roleTables';
import type { DrawerRow, TabRow } from './rows';
import { setRoleNavigationIos } from './useIosRoleNavigation';

const cedar = 'Cedar Valley School District';
const birchwood = 'Birchwood Community Schools';

const adminTabs = 'Home, Add, Tasks, Notifications';
const adminMore = 'Timesheets, Employee Check-In, People, Bulletin Board, Profile, Notification Preferences';

test.each([
  ['alice.moreno@cedarvalley.test', 'ADMIN_TYPE', cedar, adminTabs, adminMore],
  [
    'tom.becker@cedarvalley.test',
    'EMPLOYEE_TYPE',
    cedar,
    'Schedule, Time clock, Absence, Notifications',
    'Timesheets, My Barcode, Bulletin Board, My PTO Balances, Substitute Preferences, Profile, Notification Preferences',
  ],
  [
    'sara.lindgren@cedarvalley.test',
    'SUBSTITUTE_TYPE',
    undefined,
    'Assignments, Time clock, Schedule, Availability, Notifications',
    'Timesheets, My Barcode, Bulletin Board, Profile, Notification Preferences, School Preferences, Device Settings',
  ],
  ['grace.okafor@cedarvalley.test', 'ADMIN_TYPE', birchwood, adminTabs, adminMore],
  [
    'grace.okafor@cedarvalley.test',
    'EMPLOYEE_TYPE',
    undefined,
    'Schedule, Time clock, Check in, Absence, Notifications',
    'Bulletin Board, My PTO Balances, Substitute Preferences, Profile, Notification Preferences',
  ],
  [
    'grace.okafor@cedarvalley.test',
    'SUBSTITUTE_TYPE',
    undefined,
    'Assignments, Time clock, Schedule, Availability, Notifications',
    'My Barcode, Bulletin Board, Profile, Notification Preferences, School Preferences, Device Settings',
  ],
  ['victor.hale@velmora.test', 'ADMIN_TYPE', cedar, '', 'Profile'],
] as const)('%s as %s', async (email, role, organisation, tabs, more) => {
  const { canDo, ...person } = await personOf(email, role, organisation);
  const navigation = setRoleNavigationIos(person);
  const namesOf = (rows: FilteredNavigationItem<TabRow | DrawerRow>[]) =>
    permittedRows(rows, canDo)
      .map(({ value }) => value.name)
      .join(', ');
  expect(namesOf(navigation.tabs)).toBe(tabs);
  expect(namesOf(navigation.drawerMenuItems)).toBe(more);
});

test.each([
  [cedar, 'ADMIN_TIMESHEETS_V2'],
  [birchwood, 'ADMIN_TIMESHEETS_STACK'],
])("an administrator's timesheets are those of %s", async (organisation, route) => {
  const person = await personOf('grace.okafor@cedarvalley.test', 'ADMIN_TYPE', organisation);
  const { pages, drawerMenuItems } = setRoleNavigationIos(person);
  expect(drawerMenuItems[0]?.value.route).toBe(route);
  expect(pages.map(({ value }) => value.name).filter((name) => name.startsWith('ADMIN_TIMESHEETS'))).toEqual([route]);
});
