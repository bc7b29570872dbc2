/**
 * What each person finds in each role: on iOS the tabs and the rows of "More", on Android the rows of the menu, with those
 * of a group in brackets.
 *
 * @typedef {object} Menus
 * @property {string} email
 * @property {import('#/core/constants/interface').UserInterfaceType} role
 * @property {string} [organisation]
 * @property {string} tabs
 * @property {string} more
 * @property {string} menu
 * @property {string[]} [hidden] pages that no row of the Android menu opens
 */

const cedar = 'Cedar Valley School District';
const birchwood = 'Birchwood Community Schools';
const profile = 'My Profile (Edit Profile, Notification Preferences)';

const administrator = {
  tabs: 'Home, Add, Tasks, Notifications',
  more: 'Timesheets, Employee Check-In, People, Bulletin Board, Profile, Notification Preferences',
};
const employee = {
  tabs: 'Schedule, Time clock, Absence, Notifications',
  more: 'Timesheets, My Barcode, Bulletin Board, My PTO Balances, Substitute Preferences, Profile, Notification Preferences',
  menu: `My Schedule, Create Absence, Time clock, My Barcode, Timesheets, Bulletin Board, My PTO Balances, Substitute preferences, Notifications, ${profile}`,
};
const substituteTabs = 'Assignments, Time clock, Schedule, Availability, Notifications';

/** @type {Menus[]} */
exports.menus = [
  {
    email: 'alice.moreno@cedarvalley.test',
    role: 'ADMIN_TYPE',
    organisation: cedar,
    ...administrator,
    menu: `Home, Absence & Vacancy (Create Absence, Create Vacancy, Approve, Verify), Timesheets (Employee Check-In, List, Approve), People, Bulletin Board, Notifications, ${profile}`,
  },
  { email: 'tom.becker@cedarvalley.test', role: 'EMPLOYEE_TYPE', organisation: cedar, ...employee },
  { email: 'clara.ramos@birchwood.test', role: 'EMPLOYEE_TYPE', ...employee },
  {
    email: 'sara.lindgren@cedarvalley.test',
    role: 'SUBSTITUTE_TYPE',
    tabs: substituteTabs,
    more: 'Timesheets, My Barcode, Bulletin Board, Profile, Notification Preferences, School Preferences, Device Settings',
    menu: `Assignments, My Schedule, Manage Availability, School Preferences, Time clock, Bulletin Board, Notifications, My Barcode, Timesheets, ${profile}, Device Settings`,
  },
  {
    email: 'grace.okafor@cedarvalley.test',
    role: 'ADMIN_TYPE',
    organisation: birchwood,
    ...administrator,
    menu: `Home, Absence & Vacancy (Create Absence, Create Vacancy, Approve, Verify), People, Bulletin Board, Notifications, ${profile}`,
    hidden: ['ADMIN_EMPLOYEE_CHECK_IN_ROUTE'],
  },
  {
    email: 'grace.okafor@cedarvalley.test',
    role: 'EMPLOYEE_TYPE',
    tabs: 'Schedule, Time clock, Check in, Absence, Notifications',
    more: 'Bulletin Board, My PTO Balances, Substitute Preferences, Profile, Notification Preferences',
    menu: `My Schedule, Create Absence, Time clock, Check in, Bulletin Board, My PTO Balances, Substitute preferences, Notifications, ${profile}`,
  },
  {
    email: 'grace.okafor@cedarvalley.test',
    role: 'SUBSTITUTE_TYPE',
    tabs: substituteTabs,
    more: 'My Barcode, Bulletin Board, Profile, Notification Preferences, School Preferences, Device Settings',
    menu: `Assignments, My Schedule, Manage Availability, School Preferences, Time clock, Bulletin Board, Notifications, My Barcode, ${profile}, Device Settings`,
  },
  {
    email: 'victor.hale@velmora.test',
    role: 'ADMIN_TYPE',
    organisation: cedar,
    tabs: '',
    more: 'Profile',
    menu: 'My Profile (Edit Profile)',
  },
];
