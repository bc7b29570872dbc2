/*
 * Builds the two districts with what staff and later records refer to: settings, school years, pay
 * periods, reasons, position types, schools and bell schedules. The tables hold the plans, and
 * addOrganisation works through them for each district, so that a record comes after those whose
 * ids it needs. Links between tables are written as names and looked up within the organisation,
 * so a name must be spelled alike in both places. The campuses are added by a call of their own,
 * which addStaff makes after hiring.
 */
import { valuesOf } from '../contract.js';
import { calendarChangeId } from '../rules/schedule.js';
import { addDays, daysBetween, time, weekday, weekStart } from './calendar.js';
import { createChance } from './chance.js';

/** What limits the larger district is left to the smaller one, so that each switch is on in one and off in the other. */
const limits = [
  'SINGLE_ABSENCE_REASONS_ONLY',
  'DISABLE_ACCOUNTING_CODE_MULTI_ALLOCATIONS',
  'LIMIT_VACANCY_SUB_SEARCH_RESULTS',
  'HIDE_EMPLOYEE_NAME_IN_SMS_CONTENT',
  'HIDE_REPLY_TO_ACCEPT_IN_SMS_CONTENT',
];

/**
 * The larger district must stay first, since addOrganisations takes the two by their place. A flag
 * that is new in the contract is on in the larger one and off in the smaller one until limits
 * names it.
 */
const districts = [
  {
    name: 'Cedar Valley School District',
    domain: 'cedarvalley.test',
    city: 'Cedar Valley',
    featureFlags: valuesOf('FeatureFlag').filter((flag) => !limits.includes(flag)),
    defaultDurationFormat: 'LABELED_HOURS_MINUTES',
    schools: {
      elementary: [
        'Oak Street School',
        'Riverside School',
        'Maple Grove School',
        'Sunrise School',
        'Stone Bridge School',
      ],
      secondary: [
        'Lakeview Middle School',
        'Harbor Middle School',
        'Cedar Valley High School',
        'Northgate High School',
      ],
      office: ['District Office'],
    },
  },
  {
    name: 'Birchwood Community Schools',
    domain: 'birchwood.test',
    city: 'Birchwood',
    featureFlags: limits,
    defaultDurationFormat: 'DECIMAL',
    schools: {
      elementary: ['Birchwood Elementary', 'Pine Hill Elementary'],
      secondary: ['Birchwood High School'],
      office: ['Birchwood Administration'],
    },
  },
];

/**
 * Marks are laid over a period's defaults in addBells. These two tell where a day is cut into
 * halves: in the secondary bells the morning ends with Period 4 at 11:35, and the afternoon starts
 * with Period 5 at 12:10.
 */
const morning = { isHalfDayMorningEnd: true };
const afternoon = { isHalfDayAfternoonStart: true };
/**
 * Turns off two defaults that are true. Because of isWorkTime, addPeriods in staff.js leaves such
 * a period out of what a position works.
 */
const free = { isWorkTime: false, needsReplacement: false };

const elementary = [
  ['Morning', time(8), time(11, 15), morning],
  ['Lunch', time(11, 15), time(12), free],
  ['Afternoon', time(12), time(15), afternoon],
];

/** Name, start, end and what sets the period apart. */
const bells = {
  elementary,
  campus: elementary,
  secondary: [
    ['Period 1', time(8), time(8, 50)],
    ['Period 2', time(8, 55), time(9, 45)],
    ['Period 3', time(9, 50), time(10, 40)],
    ['Period 4', time(10, 45), time(11, 35), morning],
    ['Lunch', time(11, 35), time(12, 10), free],
    ['Period 5', time(12, 10), time(13), afternoon],
    ['Period 6', time(13, 5), time(13, 55)],
    ['Period 7', time(14), time(14, 50)],
  ],
  office: [
    ['Before noon', time(7, 30), time(12), morning],
    ['After noon', time(12, 30), time(16), afternoon],
  ],
  afterSchool: [['After school', time(15, 15), time(16, 45)]],
};

/**
 * The order within the definitions counts, as some are taken by place: addOrganisation takes the
 * first contract for untracked and the second for tracked time, and staff.js takes the first and
 * third pay code and treats the third job as the main one. New entries of these types belong at
 * the end, and for jobs addPosition must change as well.
 */
const list = (...names) => names.map((name) => ({ name }));

/** What each organisation defines for itself, by the type's name in the contract. */
const definitions = {
  AbsenceReasonCategory: [{ name: 'Paid leave' }, { name: 'Other leave', unlimitedUse: true }],
  VacancyReason: [
    ...list('Open position', 'Event coverage', 'Extra help'),
    { name: 'Long-term leave', requiresApproval: true },
  ],
  AssignmentCancellationReason: list('Illness', 'Family emergency', 'Schedule conflict', 'Transportation', 'Other'),
  PayCode: [...list('Daily rate', 'Hourly rate', 'Long-term rate'), { name: 'Former rate', expired: true }],
  Endorsement: [...list('Special education', 'Spanish', 'Music'), { name: 'First aid', expires: true }],
  Job: list('Homework club', 'Bus supervision', 'Main duty'),
  ApproverGroupHeader: list('School principals', 'Human resources'),
  Contract: [
    { name: 'Teachers, 190 days', autoFillTimesheet: 'BY_DAY', payCycle: 'Monthly' },
    { name: 'Support staff, 12 months', autoFillTimesheet: 'BY_TIMESHEET', payCycle: 'Every two weeks' },
    { name: 'Office staff, 12 months', autoFillTimesheet: 'BY_TIMESHEET', payCycle: 'Monthly' },
  ],
};

/**
 * The field other only picks the category and is not kept in the record. What else stands here
 * overrides the defaults of addOrganisation: unpaid leave, for instance, turns
 * defaultAllContractsPaid off.
 */
const absenceReasons = [
  { name: 'Sick leave' },
  { name: 'Personal day', requiresApproval: true },
  { name: 'Professional development', requiresApproval: true, requireNotesToAdmin: true, other: true },
  { name: 'Family and medical leave', allowNegativeBalance: true, isFmla: true },
  { name: 'Jury duty', other: true, unlimitedUse: true },
  { name: 'Unpaid leave', other: true, unlimitedUse: true, isRestricted: true, defaultAllContractsPaid: false },
  { name: 'Continuing education, course within the district', requiresApproval: true, other: true },
  { name: 'Continuing education, course outside the district', requiresApproval: true, other: true },
  // Only absences of before have it.
  { name: 'Bereavement leave', other: true, expired: true },
];

/** Name, school level, whether the time is tracked, and what else sets the kind of work apart. */
const positionTypes = [
  ['Elementary teacher', 'elementary', false],
  ['Middle and high school teacher', 'secondary', false],
  ['Music teacher', 'secondary', false, { needs: ['Music'], newVacancyDetailPerPeriod: true }],
  ['Special education teacher', 'elementary', false, { needs: ['Special education'] }],
  ['Paraprofessional', 'elementary', true, { needsReplacement: 'SOMETIMES' }],
  ['Office assistant', 'office', true, { needsReplacement: 'NO', contract: 'Office staff, 12 months' }],
  ['After-school tutor', 'afterSchool', true, { needsReplacement: 'NO' }],
  ['Crossing guard', 'elementary', false, { needsReplacement: 'NO', forStaffAugmentation: false, isCheckInOnly: true }],
  [
    'Lunch supervisor',
    'elementary',
    false,
    { needsReplacement: 'NO', forStaffAugmentation: false, isCheckInOnly: true },
  ],
  // No list offers it any more, but there are vacancies of it.
  [
    'Music therapist',
    'elementary',
    false,
    { needsReplacement: 'SOMETIMES', needs: ['Music', 'Spanish'], expired: true },
  ],
];

/**
 * Returns the larger district before the smaller one, the order in which addStaff expects them.
 */
export function addOrganisations(district) {
  const added = districts.map((plan) => addOrganisation(district, plan));
  const [larger, smaller] = added;
  const relate = (one, other, relationshipType) =>
    district.add('OrganizationRelationship', { orgId: one.id, relatesToOrganizationId: other.id, relationshipType });
  relate(larger, smaller, 'DELEGATES_TO');
  relate(smaller, larger, 'SERVICES');
  return added;
}

/**
 * What remains of a plan besides name, domain, city and schools, namely the flags and the duration
 * format, goes into the organisation's config unchanged.
 */
function addOrganisation(district, { name, domain, city, schools, ...config }) {
  const org = district.add('Organization', { name, domain }, [name]);
  const orgId = org.id;
  // The spread makes a new object for each district. That is needed because add keeps the object
  // it is given and writes an id and a version into it: handed the entry of the table itself, both
  // districts would share one record.
  const define = (type, values) => district.add(type, { orgId, ...values }, [orgId, values.name]);
  org.config = {
    id: orgId,
    ...config,
    alertUserOfPossibleFmla: true,
    fmlaMessageToEmployee: 'This absence may qualify for family and medical leave. Human resources will contact you.',
    submitTimeLegalDisclaimer: {
      id: `${orgId}1`,
      text: 'I certify that the hours on this timesheet are complete and correct.',
      agreeTerm: 'I agree',
    },
    submitTimeLegalDisclaimerId: `${orgId}1`,
    vacancyDayConversions: [
      { name: 'Half Day', maxMinutes: 240, dayEquivalent: 0.5 },
      { name: 'Full Day', maxMinutes: 480, dayEquivalent: 1 },
    ],
  };

  // Comes first because addYears also adds the pay cycles, whose ids the contracts need below.
  addYears(district, orgId);
  for (const [type, records] of Object.entries(definitions)) for (const values of records) define(type, values);
  // Finds a record of this organisation by its name. A name that is not there yet, or is spelled
  // otherwise, fails at once, as undefined has no id; so categories, contracts, pay codes and
  // endorsements must all be defined before the reasons and position types that name them.
  const named = (type, wanted) => district.where(type, { orgId, name: wanted })[0].id;
  for (const contract of district.where('Contract', { orgId })) {
    Object.assign(contract, {
      absenceManagementEnabled: true,
      allowMultipleBreaks: true,
      correctedTimeEntryMode: 'ALLOWED_COMMENT_REQUIRED',
      employeePayCycleId: named('PayCycle', contract.payCycle),
    });
  }

  for (const { other, ...reason } of absenceReasons) {
    define('AbsenceReason', {
      absenceReasonCategoryId: named('AbsenceReasonCategory', other ? 'Other leave' : 'Paid leave'),
      allPositionTypes: true,
      defaultAddHourlyAbsence: true,
      defaultAllContractsPaid: true,
      ...reason,
    });
  }
  for (const [typeName, level, timeIsTracked, { needs = [], contract, ...special } = {}] of positionTypes) {
    // The special fields come last and win over the defaults: a crossing guard ends with
    // needsReplacement NO in place of YES. Without a contract of its own a type gets the teachers'
    // one, or the support staff's if its time is tracked; the office assistant is tracked too but
    // names another.
    define('PositionType', {
      name: typeName,
      level,
      timeIsTracked,
      forPermanentPositions: true,
      forStaffAugmentation: true,
      needsReplacement: 'YES',
      absenceReasonTrackingTypeId: timeIsTracked ? 'HOURLY' : 'DAILY',
      payTypeId: timeIsTracked ? 'HOURLY' : 'DAILY',
      minAbsenceDurationMinutes: 60,
      defaultContractId: named('Contract', contract ?? definitions.Contract[timeIsTracked ? 1 : 0].name),
      payCodeId: named('PayCode', timeIsTracked ? 'Hourly rate' : 'Daily rate'),
      mustHaveIds: needs.map((need) => named('Endorsement', need)),
      ...special,
    });
  }

  const groups = {
    elementary: define('LocationGroup', { name: 'Elementary schools' }),
    secondary: define('LocationGroup', { name: 'Middle and high schools' }),
  };
  // Only two levels have a group. For an office the lookup gives undefined, and the location gets
  // null.
  for (const [level, names] of Object.entries(schools)) {
    for (const school of names) {
      addSchool(district, { orgId, name: school, level, city, locationGroupId: groups[level]?.id ?? null });
    }
  }
  // Elementary schools stand first in both plans, so this is Oak Street School in one district and
  // Birchwood Elementary in the other.
  const [firstSchool] = district.where('Location', { orgId });
  // No list of the district's schools has it any more, but there are vacancies at it.
  const closed = { orgId: null, closedIn: orgId, name: `${city} Annex`, locationGroupId: null };
  // With null as its orgId the annex is not found by a search for the organisation's locations, so
  // nobody is hired there. Its bell schedules get null as well, and closedIn alone tells where it
  // belonged.
  addSchool(district, { ...closed, level: 'elementary', city });
  // Must stay the first accounting code, because addPosition in staff.js charges each position to
  // the first one it finds.
  define('AccountingCode', { name: '100 General fund', allLocations: true, locationIds: [] });
  define('AccountingCode', { name: '210 Title I', allLocations: true, locationIds: [] });
  define('AccountingCode', { name: `300 ${firstSchool.name}`, allLocations: false, locationIds: [firstSchool.id] });
  return org;
}

/** Two schools that only the end of their names tells apart. They have no staff of their own yet. */
export function addCampuses(district, { id: orgId }) {
  for (const side of ['North', 'South']) {
    const name = `Dr. Martin Luther King Jr. Elementary School, ${side} Campus`;
    // The level campus rings the same bells as elementary, but no position type has it and
    // addSchool adds no after-school schedule for it.
    addSchool(district, { orgId, name, level: 'campus', city: 'Cedar Valley', locationGroupId: null });
  }
}

function addSchool(district, { level, city, ...school }) {
  const chance = createChance('Location', school.name);
  const location = district.add('Location', {
    ...school,
    level,
    address: {
      address1: `${chance.from(1, 99) * 10} ${school.name.split(' ')[0]} Avenue`,
      city,
      state: 'Minnesota',
      postalCode: '55001',
    },
    phoneNumber: `5550100${chance.from(100, 999)}`,
  });
  location.workDaySchedules = [addBells(district, location, 'Regular day', level)];
  if (level === 'elementary') {
    // A second schedule at the same school, with a level of its own: addPosition picks the
    // schedule by the level of the position type, and so finds this one for tutors.
    location.workDaySchedules.push(addBells(district, location, 'After school', 'afterSchool'));
  }
}

function addBells(district, location, name, level) {
  const { orgId } = location;
  // Many schools have a schedule called Regular day, so the school's name is part of the key. The
  // id then follows from the school and not from the order in which schools are added.
  const schedule = district.add('WorkDaySchedule', { name, orgId, level }, [`${name}, ${location.name}`, orgId, level]);
  schedule.periods = bells[level].map(([periodName], index) =>
    district.add('WorkDaySchedulePeriod', { name: periodName, sequence: index + 1 }, [schedule.id, periodName]),
  );
  // On Wednesdays school ends early: everything takes three quarters of its time.
  const start = bells[level][0][1];
  // Times are seconds, measured from the first start and rounded to five minutes. Period 1 ends at
  // 8:50, so 50 minutes become 37.5, rounded to 40, and it ends at 8:40. Period 2 starts at 8:55,
  // and 55 minutes become 41.25, rounded to 40: also 8:40. Breaks can vanish this way, but periods
  // cannot overlap, since a later time is never rounded to before an earlier one.
  const shorten = (seconds) => start + Math.round(((seconds - start) * 0.75) / 300) * 300;
  schedule.variants = [(seconds) => seconds, shorten].map((shift, index) => {
    // Ids of variants and their periods are the schedule's id with digits added. Ids from newId
    // have eight digits, so these longer ones cannot meet them: schedule 12345678 has the variants
    // 123456781 and 123456782, and the second variant's first period is 1234567821.
    const id = `${schedule.id}${index + 1}`;
    const periods = bells[level].map(([, from, to, marks], place) => ({
      id: `${id}${place + 1}`,
      sequence: place + 1,
      startTime: shift(from),
      endTime: shift(to),
      isWorkTime: true,
      needsReplacement: true,
      ...marks,
    }));
    // A schedule without half-day marks, such as the after-school one, gets undefined for both
    // half-day times.
    return {
      id,
      workDayScheduleVariantTypeId: String(index + 1),
      isStandard: index === 0,
      startTime: periods[0].startTime,
      endTime: periods.at(-1).endTime,
      halfDayMorningEnd: periods.find((period) => period.isHalfDayMorningEnd)?.endTime,
      halfDayAfternoonStart: periods.find((period) => period.isHalfDayAfternoonStart)?.startTime,
      periods,
    };
  });
  // Period records and the times in a variant are built from the same bells in the same order, so
  // equal places belong together. The record holds the very object of the standard variant, not a
  // copy.
  schedule.periods.forEach((period, index) => {
    period.standardPeriod = schedule.variants[0].periods[index];
  });
  return schedule;
}

/** Last, this and next school year, each from July to June, with their holidays and pay periods. */
function addYears(district, orgId) {
  // A school year bears the year in which it starts: on 2024-03-15 this is 2023, and from
  // 2024-07-01 on it is 2024. Months can be compared as texts because they have two digits.
  const thisYear = Number(district.today.slice(0, 4)) - (district.today.slice(5, 7) < '07' ? 1 : 0);
  const cycles = ['Every two weeks', 'Monthly'].map((name) => district.add('PayCycle', { orgId, name }));
  for (const year of [thisYear - 1, thisYear, thisYear + 1]) {
    const startDate = `${year}-07-01`;
    const endDate = `${year + 1}-06-30`;
    const schoolYear = {
      orgId,
      startDate,
      endDate,
      isCurrentSchoolYear: year === thisYear,
      earliestDateForAbsenceEntry: addDays(startDate, -60),
    };
    district.add('SchoolYear', schoolYear, [orgId, startDate]);
    const holidays = {
      [`${year}-07-04`]: 'Independence Day',
      [`${year}-12-25`]: 'Christmas',
      [`${year + 1}-01-01`]: 'New Year',
    };
    for (const [day, name] of Object.entries(holidays)) addChange(district, orgId, day, 'NON_WORK_DAY', name);
    for (const day of daysBetween(startDate, endDate)) {
      // Weekday 5 is Friday, and the first one of a month falls on the 1st to the 7th. The day has
      // two digits, so comparing texts is enough.
      const isFirstFriday = weekday(day) === 5 && day.slice(8) <= '07';
      if (isFirstFriday) addChange(district, orgId, day, 'TEACHER_WORK_DAY', 'Teachers prepare, no classes');
    }
    addPayPeriods(district, orgId, cycles, startDate, endDate);
  }
}

export function addChange(district, orgId, day, calendarDayTypeId, description) {
  if (day === district.today) return; // There is always school on the day that one looks at the district.
  // The id is made from the organisation and the day, so a day holds one change: a later one for
  // the same day takes the place of the earlier.
  const id = calendarChangeId(orgId, day);
  district.add('CalendarChange', { id, startDate: day, endDate: day, calendarDayTypeId, description, paid: true });
}

/**
 * Adds the periods of both cycles that start within one school year. The deadlines follow the last
 * day: a period that ends on June 30 is submitted by July 2 and approved by July 4, both at 17:00,
 * and paid on July 6.
 */
function addPayPeriods(district, orgId, [fortnightly, monthly], from, to) {
  const add = (cycle, startDate, endDate) => {
    const period = {
      orgId,
      payCycleId: cycle.id,
      payCycleName: cycle.name,
      payCyclePattern: { id: cycle.id, startOfWeek: 'SUNDAY' },
      startDate,
      endDate,
      payDate: addDays(endDate, 6),
      submitByLocal: `${addDays(endDate, 2)}T17:00:00`,
      approveByLocal: `${addDays(endDate, 4)}T17:00:00`,
    };
    district.add('PayPeriod', period, [cycle.id, startDate]);
  };
  // Every other Sunday two weeks begin, also across the summer.
  const isEven = (sunday) => Math.floor(Date.parse(sunday) / 604_800_000) % 2 === 0;
  // The week that holds the sixth day after the start begins on the first Sunday on or after the
  // start. For 2024-07-01 that is 2024-07-07.
  const sunday = weekStart(addDays(from, 6));
  // Weeks are counted from a fixed day, so the rhythm does not start anew each July. The Sunday
  // 2024-07-07 lies in week 2844, which is even, and two weeks begin there. The school year before
  // ends its row with the period from 2024-06-23 to 2024-07-06, which neither overlaps nor leaves
  // a gap.
  for (let start = isEven(sunday) ? sunday : addDays(sunday, 7); start <= to; start = addDays(start, 14)) {
    add(fortnightly, start, addDays(start, 13));
  }
  for (let month = from; month <= to; ) {
    // Four days after the 28th is in the next month, however long this one is; the day is then set
    // to 01. From 2024-02-01 the way goes over 2024-02-28 and 2024-03-03 to 2024-03-01, so the
    // period ends on 2024-02-29.
    const next = addDays(`${month.slice(0, 8)}28`, 4).replace(/\d\d$/, '01');
    add(monthly, month, addDays(next, -1));
    month = next;
  }
}
