/*
 * Peoples the districts once their organisations, schools and position types exist. A person
 * becomes one User, and an OrgUser for each district where the person works; that member record
 * carries the roles, permission sets and positions. addStaff joins the people of people.js first,
 * then hires others in numbered rows, and addMember gives each position a school, a schedule and
 * periods. Campuses and school profiles come last, since profiles need both the finished list of
 * schools and the administrators. Names, schools and kinds of work follow from running numbers, so
 * changing a count or a list moves people around.
 */
import { valuesOf } from '../contract.js';
import { people } from '../people.js';
import { addDays, at, time, toUtc } from './calendar.js';
import { createChance } from './chance.js';
import { addCampuses } from './organisations.js';

const words = (text) => text.trim().split(/\s+/);
const firstNames = words(`
  Maria James Linda Robert Elena Daniel Susan Kevin Priya Samuel Karen Luis Hannah Omar Julia Peter
  Amara Mark Nina Carlos Ruth Brian Leah Victor Ingrid Marcus Fatima Simon Clara Derek Yuki Paul`);
const lastNames = words(`
  Smith Garcia Johnson Nguyen Brown Kowalski Miller Davis Hansen Wilson Ahmed Anderson Thomas Silva Moore Martin
  Patel Harris Clark Lewis Novak Young Walker Wright Scott Torres Adams Baker Nelson Carter Mitchell Perez Roberts
  Turner Campbell Parker Evans Collins Reyes Stewart Morris Murphy Cook Rogers Gutierrez Ortiz Morgan Cooper
  Peterson Bailey Reed Kelly Ramos Kimura Cox Richardson Watson Chavez Bennett Gray Mendoza Ruiz Hughes Price
  Alvarez Castillo Sanders Myers Foster Jimenez Powell Jenkins Perry Bryant Griffin Diaz Hayes Okoye Hamilton`);
/** So many people help out that they have names of their own: a search for a teacher finds the teacher. */
const helperNames = words(`
  Aldridge Brightwater Castellano Dunmore Eastwood Fairbanks Greenfield Holloway Ibarra Jankowski Kingsley Lockhart
  Montague Northrop Oduya Pemberton Quimby Rosenthal Sutherland Thackeray`);
const subjects = ['Mathematics', 'Biology', 'History', 'English', 'Geography'];

const allPermissions = valuesOf('PermissionEnum');
/**
 * Tests the contract's permissions against a pattern. Most patterns fix only the start, so a new
 * permission that begins alike is granted by itself. The lookahead for staff drops names with
 * words such as PAST or CODE further on, EDIT$ admits TIME_ENTRY_EDIT but nothing longer, and the
 * closing $ for substitutes admits exact names only.
 */
const startingWith = (start) => allPermissions.filter((permission) => start.test(permission));

/** What each role may do; administrators of the first set may do everything. */
const permissionSets = {
  'District administration': { orgUserRole: 'ADMINISTRATOR', permissions: allPermissions },
  'School office': {
    orgUserRole: 'ADMINISTRATOR',
    permissions: startingWith(/^(ABS_VAC|VACANCY|EMPLOYEE_VIEW|SUBSTITUTE_VIEW|POST_VIEW)/),
  },
  Staff: {
    orgUserRole: 'EMPLOYEE',
    permissions: [
      ...startingWith(
        /^ABS_VAC_(VIEW|SAVE|DELETE|REMOVE|EDIT_ASSIGNED|REQUEST|ASSIGN)(?!.*(CODE|PAST|VERIFIED|EXCEED))/,
      ),
      ...startingWith(/^(FILE|TIME_ENTRY_(VIEW|CREATE|EDIT$|SUBMIT)|SUBSTITUTE_VIEW_(PHONE|EMAIL))/),
      'EMPLOYEE_VIEW_BALANCES',
      'EMPLOYEE_SAVE_FAVORITE_SUBS',
    ],
  },
  Substitutes: {
    orgUserRole: 'REPLACEMENT_EMPLOYEE',
    permissions: startingWith(/^(ABS_VAC_(VIEW|REMOVE_SUB|REMOVE_SUB_DAY|ASSIGNMENT_DETAILS_VIEW)|TIME_ENTRY_VIEW)$/),
  },
};

/**
 * One array serves all users. Being frozen, it is also handed to copies of the records as it is,
 * instead of being copied for each user. The freeze does not reach the entries inside, so whoever
 * changes one user's preferences must set a new array and new entries.
 */
const everyNotification = Object.freeze(
  valuesOf('NotificationReason').map((notificationReasonId) => ({
    notificationReasonId,
    receiveInAppNotifications: true,
    receiveEmailNotifications: true,
    receiveSmsNotifications: true,
  })),
);

/**
 * hire compares its argument with these very objects, so they must be passed on themselves there:
 * an equal copy would lead to no picture for administrators and no position for employees.
 */
const admin = { isAdmin: true };
const employee = { isEmployee: true };
const substitute = { isReplacementEmployee: true };
/** Those whom one can sign in as have every right and endorsement of their roles. */
const known = { isSuperUser: true };

/** Everybody who works in the districts: at first those whom one signs in as, then enough others to be a real place. */
export function addStaff(district, [larger, smaller], employeeCount) {
  for (const org of [larger, smaller]) {
    for (const [name, set] of Object.entries(permissionSets)) {
      district.add('PermissionSet', { orgId: org.id, name, ...set }, [org.id, name]);
    }
  }
  // The people are taken by place, so their order in people.js must match the names here.
  const [alice, tom, sara, grace, victor] = people.map((person) =>
    addUser(district, { ...person, isSystemAdministrator: person.role === 'system administrator' }),
  );
  // The mark isSuperUser goes with each joining. It makes addMember skip most of the chances, and
  // keeps these members from being chosen as authors of posts or as contacts of a school.
  const join = (org, user, roles, positions) => addMember(district, org, user, { ...known, ...roles }, positions);
  join(larger, alice, admin);
  join(larger, tom, employee, ['Elementary teacher', 'After-school tutor']);
  join(larger, sara, substitute);
  join(smaller, sara, substitute);
  join(larger, grace, { ...admin, ...employee }, ['Crossing guard']);
  join(smaller, grace, { ...admin, ...substitute });
  join(larger, victor, admin);
  join(smaller, victor, admin);

  // Hired employees go through this list in turn, so a kind that stands here twice is two of every
  // eight.
  const kinds = [
    'Elementary teacher',
    'Middle and high school teacher',
    'Paraprofessional',
    'Elementary teacher',
    'Special education teacher',
    'Middle and high school teacher',
    'Office assistant',
    'Music teacher',
  ];
  // The first number decides the names and the index, from 0 in each row, decides the kind of work
  // and the school.
  const hire = (org, firstNumber, count, roles) =>
    Array.from({ length: count }, (_, index) => {
      const user = addUser(district, { ...nameOf(firstNumber + index, org), hasPicture: roles === admin });
      return addMember(district, org, user, roles, roles === employee ? [kinds[index % kinds.length]] : [], index);
    });
  // The number ranges of the rows do not overlap: the larger district uses 0 to 30, 100 to 141 and
  // 200 upwards, the smaller one 40 to 49, 150 to 157 and 186 to 199. A longer row must stay clear
  // of the next, or two rows give the same names, and within one district the same emails.
  hire(larger, 0, 31, admin);
  const substitutes = hire(larger, 100, 42, substitute);
  hire(larger, 200, employeeCount, employee);
  hire(smaller, 40, 10, admin);
  hire(smaller, 150, 8, substitute);
  hire(smaller, 186, 14, employee);
  hireHelpers(district, larger, 160);
  hireOthers(district, larger);
  // Some substitutes of the larger district also work in the smaller one.
  for (const { userId } of substitutes.slice(-6)) {
    // The same user joins again, so these people have one login and two memberships.
    addMember(district, smaller, district.get('User', userId), substitute);
  }
  // Follows the hiring because addMember draws a member's schoolIds from the schools that exist at
  // that moment; added earlier, the campuses could be among them.
  addCampuses(district, larger);
  addSchoolProfiles(district);
}

/** Names that begin with a small letter, one of somebody who once did everything, one of a position without a title. */
function hireOthers(district, org) {
  const others = [
    ['Ingrid', 'de Groot', { ...admin, ...employee, ...substitute, active: false }, 'Music teacher'],
    ['Ruth', 'van Houten', employee, 'Office assistant'],
    ['Derek', 'von Berg', employee, 'Paraprofessional', { title: null }],
  ];
  for (const [firstName, lastName, roles, position, special] of others) {
    const email = `${firstName}.${lastName}@${org.domain}`.toLowerCase().replace(' ', '');
    const user = addUser(district, { firstName, lastName, email });
    const { positionIds } = addMember(district, org, user, roles, [position]);
    // For the entries without special fields this assigns undefined, which changes nothing. Where
    // the title becomes null, the position's name stays, because addPosition has set it already.
    Object.assign(district.get('Position', positionIds[0]), special);
  }
}

/** Who is there for an hour or two a day and only checks in, some at two places of work. */
function hireHelpers(district, org, count) {
  const jobs = ['Crossing guard', 'Lunch supervisor'];
  // The 32 first names and 20 last names run side by side and meet in 160 different pairs before
  // the first pair returns. So 160 is the most helpers who get emails of their own.
  for (let index = 0; index < count; index++) {
    const firstName = firstNames[index % firstNames.length];
    const lastName = helperNames[index % helperNames.length];
    const user = addUser(district, {
      firstName,
      lastName,
      email: `${firstName}.${lastName}@${org.domain}`.toLowerCase(),
    });
    // Of every seven helpers the first two have both jobs. For the others index % 3 gives 0, 1 or
    // 2, and % 2 turns the 2 into 0, so two of three are crossing guards.
    addMember(district, org, user, employee, index % 7 < 2 ? jobs : [jobs[(index % 3) % 2]], index);
  }
}

/** The names of people go by their number, whoever else is there. Neighbours never share a last name. */
function nameOf(number, { domain }) {
  // There are 32 first and 79 last names, and the two numbers share no divisor, so 2528 people
  // pass before a pair returns. Number 100 gets first name 4 and last name 700 % 79 = 68. With 80
  // last names the pairs would return after 160 people, long before the email gets a number, and
  // two users would have the same email.
  const firstName = firstNames[number % firstNames.length];
  const lastName = lastNames[(number * 7) % lastNames.length];
  // Zero becomes an empty text, so the first 2528 people have no number in their email. Person
  // 2528 has the names of person 0 and a 1 after them.
  const namesake = Math.floor(number / (firstNames.length * lastNames.length)) || '';
  return { firstName, lastName, email: `${firstName}.${lastName}${namesake}@${domain}`.toLowerCase() };
}

/** On which days of the week, and until when, every other substitute wants to work. */
const usualTimes = [
  { daysOfWeek: ['SATURDAY', 'SUNDAY'], availabilityType: 'NOT_AVAILABLE', availableTime: null },
  { daysOfWeek: ['FRIDAY'], availabilityType: 'BEFORE', availableTime: time(15, 30) },
];

/**
 * The email is the key of the user and is given to the chance, so neither hangs on how many users
 * were added before. It should therefore differ for each person.
 */
function addUser(district, { firstName, lastName, email, isSystemAdministrator = false, hasPicture }) {
  const chance = createChance('User', email);
  const user = {
    firstName,
    lastName,
    loginEmail: email,
    phone: `555${chance.from(2_000_000, 9_999_999)}`,
    phoneIsValidForSms: true,
    timeZoneId: 'CENTRAL_STANDARD_TIME',
    isSystemAdministrator,
    createdUtc: toUtc(at(addDays(district.today, -chance.from(400, 600)), time(9))),
    availableTime: [],
    mobileDevices: [],
    preferences: {
      mobileAppDefaultSound: 'default',
      mobileAppAvailableAssignmentSound: 'pluck.mp3',
      notificationPreferences: everyNotification,
    },
  };
  const fileName = `${lastName}.png`;
  // Whoever must have a picture gets one without a draw.
  if (hasPicture || chance.happens(0.8)) {
    user.avatarId = district.add('FileUpload', { uploadedFileName: fileName }, [email, fileName]).id;
  }
  return district.add('User', user, [email]);
}

/** With a number, `index`, they are spread over the schools. */
function addMember(district, org, user, roles, positionNames = [], index = 0) {
  const orgId = org.id;
  const chance = createChance('OrgUser', orgId, user.id);
  // Fails for an organisation without its permission sets, which is why addStaff adds those before
  // anybody joins.
  const setId = (name) => district.where('PermissionSet', { orgId, name })[0].id;
  const schools = district.where('Location', { orgId });
  const approverGroups = district.where('ApproverGroupHeader', { orgId });
  const isKnown = Boolean(roles.isSuperUser);
  // Taken by place: the second pay code, the hourly rate, is skipped. A change of order in
  // organisations.js would change who is paid what.
  const [daily, , longTerm] = district.where('PayCode', { orgId });
  // The roles are spread after the defaults, so they switch on what is false above them and can
  // also override active, as hireOthers does. What stands below the spread cannot be overridden by
  // them. The date of birth takes a month from 01 to 09 and a day from 10 to 19, so each
  // combination exists.
  const member = district.add(
    'OrgUser',
    {
      orgId,
      userId: user.id,
      firstName: user.firstName,
      lastName: user.lastName,
      email: user.loginEmail,
      externalId: `E${chance.from(1000, 9999)}`,
      badgeNumber: chance.happens(0.5) ? String(chance.from(770_000, 779_999)) : null,
      active: isKnown || chance.happens(0.9),
      isAdmin: false,
      isEmployee: false,
      isReplacementEmployee: false,
      isSuperUser: false,
      ...roles,
      address1: `${chance.from(10, 990)} ${chance.oneOf(['Main Street', 'Elm Road', 'Lake Drive', 'Second Avenue'])}`,
      city: schools[0].address.city,
      state: 'MN',
      postalCode: '55001',
      country: 'US',
      dateOfBirth: `${chance.from(1960, 1998)}-0${chance.from(1, 9)}-1${chance.from(0, 9)}`,
      isAccountSetup: isKnown || chance.happens(0.9),
      inviteSent: true,
      lastLogin: chance.happens(0.15) ? null : toUtc(at(addDays(district.today, -chance.from(0, 20)), time(7, 30))),
      forgetsClock: isKnown || chance.happens(0.5),
      administratorSetId: setId(isKnown || chance.happens(0.5) ? 'District administration' : 'School office'),
      employeeSetId: setId('Staff'),
      substituteSetId: setId('Substitutes'),
      // Few are paid otherwise than the job is.
      payCodeId: isKnown ? daily.id : index % 8 === 5 ? longTerm.id : null,
      approverGroupId: roles.isAdmin ? approverGroups[index % approverGroups.length].id : null,
      endorsementIds: district
        .where('Endorsement', { orgId })
        .filter(() => isKnown || chance.happens(0.4))
        .map(({ id }) => id),
      schoolIds: schools.filter(() => chance.happens(0.4)).map(({ id }) => id),
      positionIds: [],
      createdUtc: user.createdUtc,
    },
    [orgId, user.id],
  );
  // The times are kept with the user, not with the membership, so they count in both districts.
  // Whoever joins without an index has index 0 and gets them too; a second joining writes the same
  // rules with the same ids again.
  if (roles.isReplacementEmployee && index % 2 === 0) {
    user.availableTime = usualTimes.map((rule, place) => ({ id: `${user.id}${place + 1}`, ...rule }));
  }
  for (const name of positionNames) {
    const type = district.where('PositionType', { orgId, name })[0];
    // No school has the level afterSchool; it names a second schedule of the elementary schools,
    // so tutors are sent there. A district needs at least one school of each level for which it
    // hires, or no location is found and addPosition fails.
    const fitting = schools.filter(
      (school) => school.level === (type.level === 'afterSchool' ? 'elementary' : type.level),
    );
    // All positions of one person are at the first school where the person works.
    const [first] = member.positionIds.map((id) => district.get('Position', id).locationIds[0]);
    // The first position finds no earlier one and goes by the index; with five fitting schools,
    // index 7 is sent to the third. Further positions follow the first, whatever their own level
    // is.
    const location = first ? district.get('Location', first) : fitting[index % fitting.length];
    member.positionIds.push(addPosition(district, member, type, location, chance.from(0, subjects.length - 1)).id);
  }
  return member;
}

/**
 * The number is from 0 to 4 and serves both kinds of teachers: 2 gives "Grade 3 teacher" or
 * "History teacher". Other types keep their own name.
 */
const titleOf = ({ name }, number) =>
  ({
    'Elementary teacher': `Grade ${number + 1} teacher`,
    'Middle and high school teacher': `${subjects[number]} teacher`,
  })[name] ?? name;

function addPosition(district, { id: employeeId, orgId }, type, location, number) {
  const years = district.where('SchoolYear', { orgId });
  // Chosen by the level of the type and not of the school, since an elementary school has two
  // schedules. If none fits, the position has no schedule and gets no periods; the same goes for
  // those who only check in, who can be absent by the hour only.
  const schedule = location.workDaySchedules.find(({ level }) => level === type.level);
  const { timeIsTracked, isCheckInOnly = false } = type;
  const position = {
    orgId,
    employeeId,
    title: titleOf(type, number),
    startDate: years[0].startDate,
    endDate: years.at(-1).endDate,
    positionTypeId: type.id,
    contractId: type.defaultContractId,
    locationIds: [location.id],
    positionScheduleMode: isCheckInOnly ? 'FLEXIBLE_HOURS_ONLY' : 'NORMAL',
    workDayScheduleId: schedule && !isCheckInOnly ? schedule.id : null,
    hoursPerFullWorkDay: 7,
    allowedDayParts: [
      ...(isCheckInOnly ? [] : ['FULL_DAY', 'HALF_DAY_MORNING', 'HALF_DAY_AFTERNOON']),
      'HOURLY',
      ...(type.newVacancyDetailPerPeriod ? ['PERIOD_BY_PERIOD'] : []),
    ],
    needsReplacement: type.needsReplacement,
    // Where substitutes must bring something, first aid is welcome.
    preferredIds:
      type.mustHaveIds.length > 0 ? [district.where('Endorsement', { orgId, name: 'First aid' })[0].id] : [],
    timeIsTracked,
    canViewTimesheets: timeIsTracked,
    employeeCanEditTimesheets: timeIsTracked,
    employeeCanUseAppTimeClock: timeIsTracked || isCheckInOnly,
    employeeCanUseKioskTimeClock: timeIsTracked,
    isCheckInOnly,
  };
  district.add('Position', position, [employeeId, type.name]);
  // These fields wait until add has given the position its id, or, like the name, repeat what it
  // already holds.
  position.name = position.title;
  position.positionSeriesId = position.id;
  position.accountingCodeAllocations = Object.freeze([
    { id: `${position.id}1`, accountingCodeId: district.where('AccountingCode', { orgId })[0].id, allocation: 1 },
  ]);
  // The jobs were defined with the main duty as the third. Tracked positions get all three, others
  // only the main duty. Reversing puts it first, which makes it the primary one; slice has made a
  // new array, so the reversal touches nothing else.
  const jobs = district.where('Job', { orgId }).slice(timeIsTracked ? 0 : 2);
  position.positionJobs = jobs.reverse().map((job, index) => ({
    id: `${position.id}${index + 1}`,
    job,
    isPrimary: index === 0,
    visible: true,
    startDate: position.startDate,
    endDate: position.endDate,
  }));
  if (position.workDayScheduleId) addPeriods(district, position, schedule);
  return position;
}

/** The periods that the position works, and when each of them lasts on standard days and on those of early release. */
function addPeriods(district, position, schedule) {
  // Asks by place in the standard variant, which holds for the records and for each variant,
  // because all are built from the same bells. It must see the unfiltered place, so the filter
  // comes before map in both uses below.
  const isWorked = (_, index) => schedule.variants[0].periods[index].isWorkTime;
  const periods = schedule.periods.filter(isWorked).map(({ id, name, sequence }) =>
    district.add(
      'PositionSchedulePeriod',
      {
        name,
        sequence,
        locationId: position.locationIds[0],
        workDayScheduleId: schedule.id,
        workDaySchedulePeriodId: id,
      },
      [position.id, sequence],
    ),
  );
  // The first entry is for standard days, the second for early release. After the filter the
  // places match again: lunch is the fifth of eight secondary bells, so Period 5 moves from index
  // 5 to 4 both here and among the new records. The times are copied and get the id of the
  // position's own period in place of the bell's.
  position.periods = schedule.variants.map((variant) =>
    variant.periods
      .filter(isWorked)
      .map((times, index) => ({ ...times, id: periods[index].id, name: periods[index].name })),
  );
}

/** What each school tells its substitutes. */
function addSchoolProfiles(district) {
  // where returns a new array, so taking people out of it below leaves the district's records
  // alone. Each open school uses up two administrators: the larger district needs 24 for its 12
  // schools and has 32, the smaller one needs 8 for 4 and has 10. With too few, principal or
  // secretary is undefined and reading its id fails.
  const offices = district.where('OrgUser', { isAdmin: true, isSuperUser: false });
  for (const location of district.all('Location')) {
    if (!location.orgId) continue; // It is closed.
    // Each school has its own.
    const [principal, secretary] = offices.filter(({ orgId }) => orgId === location.orgId);
    for (const member of [principal, secretary]) offices.splice(offices.indexOf(member), 1);
    const file = (uploadedFileName) =>
      district.add('FileUpload', { uploadedFileName }, [location.id, uploadedFileName]).id;
    location.infoProfile = {
      id: location.id,
      welcomeMessage: `<p>Welcome to <b>${location.name}</b>! Please come to the main office first. Parking is behind the gym.</p>`,
      policies: '<ul><li>Wear your badge at all times.</li><li>Phones stay in the bags during classes.</li></ul>',
      infoProfileContacts: [
        { title: 'Principal', showEmail: true, orgUserId: principal.id },
        { title: 'Secretary', showEmail: false, orgUserId: secretary.id },
      ].map((contact, index) => ({ id: `${location.id}${index + 1}`, order: index + 1, showPhone: true, ...contact })),
      infoProfileFaqs: [
        { question: 'Where do I get the keys?', answer: 'At the main office, from 7:15.' },
        { question: 'Is there lunch?', answer: 'The cafeteria serves substitutes for free.' },
      ],
      schoolImageFileUploadId: file(`${location.name}.png`),
      mapFileUploadId: file(`Map of ${location.name}.pdf`),
    };
  }
}
