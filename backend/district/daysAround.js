/*
 * Fills a district with absences, jobs without an absence, their approvals and the substitutes who
 * take them, from 60 days before today to 90 days after. For each organisation the planned
 * absences come first, then chance ones for the remaining employees, then the other jobs.
 * Substitutes are assigned after all organisations have their jobs, because one user may be a
 * substitute in several of them. The closed day comes last and takes assignments away again.
 * Chance is seeded from the record or day it decides about, so more draws for one leave the draws
 * for the others as they were.
 */
import { people } from '../people.js';
import { needOf, saveAbsence } from '../rules/absence.js';
import { asMember, decide } from '../rules/approval.js';
import { absenceOf, assign, isOpenToSubs, isQualified, positionTypeOf } from '../rules/jobs.js';
import { dayType, positionsOf } from '../rules/schedule.js';
import { saveVacancy } from '../rules/vacancy.js';
import { addDays, at, daysBetween, earlier, overlap, time } from './calendar.js';
import { createChance } from './chance.js';
import { addChange } from './organisations.js';
import { addRecordsUnderWay } from './underWay.js';

/**
 * One entry is drawn for each job; null leaves the job without notes.
 */
const notes = [
  'The lesson plan lies on the desk. Please collect the homework.',
  'Two students leave at 1:30 for the orchestra.',
  'The seating plan is at https://cedarvalley.test/seating. Call the office if the projector fails.',
  null,
];

/** The absences and jobs of the last two and the next three months, with the substitutes who have taken them. */
export const daysAround = {
  types: ['Absence', 'Vacancy', 'VacancyDetail', 'Assignment', 'ApprovalState', 'CalendarChange'],
  fill(district) {
    const { today } = district;
    // Both ends are included, which makes 151 days. Days are ISO texts, so comparing them as
    // texts, as the code below does, puts them in order of time.
    const days = daysBetween(addDays(today, -60), addDays(today, 90));
    const schoolDays = (orgId) => days.filter((day) => dayType(district, orgId, day) === 'INSTRUCTIONAL_DAY');
    const plans = [];
    const underWay = [];
    for (const { id: orgId } of district.all('Organization')) {
      const open = schoolDays(orgId);
      const colleagues = visibleColleagues(district, orgId);
      // This shifts the colleagues it uses off the list, so addRecordsUnderWay, which gets the
      // same list afterwards, finds only those without a planned absence.
      plans.push(...addPlannedAbsences(district, orgId, open, colleagues));
      // One district is enough to meet them.
      if (underWay.length === 0) underWay.push(...addRecordsUnderWay(district, orgId, open, colleagues));
      const absent = [
        ...plans.map(({ absence }) => absence),
        ...underWay.flatMap((job) => absenceOf(district, job) ?? []),
      ];
      // Those with a planned absence get none by chance, which might fall on the same days.
      const planned = new Set(absent.map(({ employeeId }) => employeeId));
      for (const employee of district.where('OrgUser', { orgId, isEmployee: true, active: true })) {
        const hasSchedule = positionsOf(district, employee)[0].workDayScheduleId;
        if (hasSchedule && !planned.has(employee.id)) addAbsences(district, employee, open);
      }
      // This has to follow the absences of the organisation, because addOtherJobs looks for one
      // that begins today.
      for (const day of open) if (day >= addDays(today, -14)) addOtherJobs(district, orgId, day, open);
    }
    // Must come before closeSchools; otherwise the days that it clears could be given to
    // substitutes again.
    fillJobs(district, plans, underWay);
    const [{ id: orgId }] = district.all('Organization');
    // The day is chosen from the school days of the first organisation, but closed in all of them.
    closeSchools(
      district,
      schoolDays(orgId).findLast((day) => day <= addDays(today, -5)),
    );
  },
};

/** It snowed on one day lately, when everything was planned already. */
function closeSchools(district, startDate) {
  for (const { id } of district.all('Organization')) addChange(district, id, startDate, 'CANCELLED_DAY', 'Snow day');
  // The filter names no organisation, so it reaches the job days of all. A longer job loses its
  // substitute for this day only.
  for (const day of district.where('VacancyDetail', { startDate })) {
    Object.assign(day, { assignmentId: null, verifiedAtLocal: null });
  }
}

/**
 * What those whom one can sign in as always find, whatever chance brings besides: the first of so many school days,
 * counted from today, and who takes the job, by their roles. Without a taker it is open, and the substitute is free for
 * it. Each colleague is absent only once, so that a search by the name finds one job.
 */
const plannedAbsences = [
  [
    { absent: 'employee', start: -20, days: 1, taker: 'somebody' },
    { absent: 'employee', start: -12, days: 2, reason: 'Professional development', taker: 'somebody' },
    { absent: 'employee', start: 8, days: 1, taker: 'somebody' },
    { absent: 'employee', start: 15, days: 2 },
    { absent: 'employee', start: 20, days: 1, dayPartId: 'HALF_DAY_MORNING', taker: 'somebody' },
    { absent: 'employee', start: 21, days: 1, reason: 'Professional development', isDenied: true },
    { start: -16, days: 2, taker: 'substitute' },
    { start: 0, days: 1, taker: 'substitute' },
    { start: 1, days: 1 },
    { start: 2, days: 1, taker: 'substitute' },
    { start: 3, days: 3, isDividable: true },
    { start: 6, days: 4, taker: 'substitute' },
    { start: 10, days: 2, isDividable: true },
    { start: 12, days: 2 },
    { absent: 'employee', start: 30, days: 1, reason: 'Bereavement leave', needsReplacement: false },
  ],
  [
    { start: 1, days: 1, taker: 'several roles in two districts' },
    { start: 14, days: 1 },
  ],
];

/** Teachers whose absences the substitute is offered. */
function visibleColleagues(district, orgId) {
  const [{ id: positionTypeId }] = district.where('PositionType', { orgId, name: 'Elementary teacher' });
  // The third school is one that the substitute has hidden.
  const [, , hiddenSchool] = district.where('Location', { orgId });
  // Only the first position and its first location count. The filter makes a new array, so
  // addPlannedAbsences can shift members off it.
  return district.where('OrgUser', { orgId, isEmployee: true, active: true }).filter((member) => {
    const [position] = positionsOf(district, member);
    const isVisible = position.locationIds[0] !== hiddenSchool.id;
    return !member.isSuperUser && position.positionTypeId === positionTypeId && isVisible;
  });
}

/**
 * Saves the planned absences of one organisation and returns each with its taker, for fillJobs.
 * The list is picked by the position of the organisation, so each organisation needs one.
 * Colleagues must suffice for the entries without `absent`: eight in the first list, two in the
 * second.
 */
function addPlannedAbsences(district, orgId, schoolDays, colleagues) {
  // The same person can be a member of several organisations, so the e-mail address is looked up
  // within this one.
  const memberAs = (wantedRole) => {
    const { email } = people.find(({ role }) => role === wantedRole);
    return district.where('OrgUser', { orgId, email })[0];
  };
  const firstDay = schoolDays.indexOf(district.today);
  const index = district.all('Organization').findIndex(({ id }) => id === orgId);
  return plannedAbsences[index].map(({ absent, start, days, taker, isDividable = false, ...wish }) => {
    // Offsets count school days, not calendar days: with today at index 40, start -12 and days 2
    // give the indexes 28 and 29.
    const dates = schoolDays.slice(firstDay + start, firstDay + start + days);
    // The wish is spread last, so what an entry states itself replaces these defaults.
    const absence = addAbsence(district, absent ? memberAs(absent) : colleagues.shift(), dates, {
      reason: 'Sick leave',
      dayPartId: 'FULL_DAY',
      needsReplacement: true,
      allowSubToAcceptPart: isDividable,
      ...wish,
    });
    // The text 'somebody' is kept for fillJobs to resolve, a role becomes the member who has it,
    // and undefined means that the job stays open.
    return { absence, taker: taker === 'somebody' ? taker : taker && memberAs(taker) };
  });
}

/** Why people are away, and for how many days at most. */
const usualReasons = [
  ['Sick leave', 2],
  ['Sick leave', 1],
  ['Sick leave', 1],
  ['Personal day', 1],
  ['Professional development', 3],
  ['Jury duty', 5],
];

/**
 * Walks through the school days in random steps. A step is at least 8 days and an absence at most
 * 5, so absences of one employee cannot overlap: one from index 4 ends by index 8, and the next
 * begins at 12 or later.
 */
function addAbsences(district, employee, schoolDays) {
  const [position] = positionsOf(district, employee);
  // Draws lie from 0 up to but not including 1, so a share of 1 always happens and a share of 0
  // never does.
  const needed = { YES: 1, SOMETIMES: 0.7, NO: 0 }[position.needsReplacement];
  const gaps = createChance('absences', employee.id);
  for (let index = gaps.from(0, 15); index < schoolDays.length; index += gaps.from(8, 30)) {
    const chance = createChance('absence', employee.id, schoolDays[index]);
    const [reason, mostDays] = chance.oneOf(usualReasons);
    const dates = schoolDays.slice(index, index + chance.from(1, mostDays));
    const isShort = dates.length === 1 && chance.happens(0.3);
    addAbsence(district, employee, dates, {
      reason,
      dayPartId: isShort ? chance.oneOf(['HALF_DAY_MORNING', 'HALF_DAY_AFTERNOON']) : 'FULL_DAY',
      needsReplacement: chance.happens(needed),
      allowSubToAcceptPart: chance.happens(0.6),
    });
  }
}

/**
 * Saves one absence, with a job if it needs a replacement, and has it decided. There must be at
 * least one date, since the first one is part of the seed.
 */
function addAbsence(
  district,
  employee,
  dates,
  { reason, dayPartId, needsReplacement, allowSubToAcceptPart, isDenied },
) {
  const chance = createChance('absence details', employee.id, dates[0]);
  const [{ id: absenceReasonId }] = district.where('AbsenceReason', { orgId: employee.orgId, name: reason });
  const file = { uploadedFileName: 'Lesson plan.pdf' };
  const vacancy = {
    positionId: employee.positionIds[0],
    details: [],
    needsReplacementDetails: dates.map((date) => needOf(district, employee, { date, dayPartId })),
    allowSubToAcceptPart,
    holdForManualFill: false,
    notesToReplacement: chance.oneOf(notes),
    fileUploadIds: chance.happens(0.2) ? [district.add('FileUpload', file, [employee.id, dates[0]]).id] : [],
  };
  const reasons = [{ absenceReasonId }];
  const wish = {
    details: dates.map((date) => ({ date, dayPartId, plannedHoursPositionDetails: [], reasons })),
    vacancies: needsReplacement ? [vacancy] : [],
  };
  // Counting back from the earlier of the two days puts the creation before both. If today is
  // 2026-03-04, the absence begins on 2026-03-10 and the draws are 5 and 9, it is created at
  // 2026-02-27T09:20:00.
  const created = at(addDays(earlier(dates[0], district.today), -chance.from(1, 20)), time(chance.from(7, 18), 20));
  const absence = saveAbsence(district, employee, wish, created);
  decideOn(district, district.get('ApprovalState', absence.approvalStateId), dates[0], isDenied);
  return absence;
}

/** What lies in the past was approved; of the coming absences some wait for one step or for both, few were denied. */
function decideOn(district, state, day, isSurelyDenied = false) {
  // Without an approval state there is nothing to decide.
  if (!state) return;
  const chance = createChance('approval', state.id);
  const [principal, director] = district.where('OrgUser', { orgId: state.orgId, isAdmin: true, isSuperUser: false });
  // For coming days, two of the six entries leave both steps open, one decides the first step, and
  // three go on to both.
  const steps = day <= district.today || isSurelyDenied ? 2 : chance.oneOf([0, 0, 1, 2, 2, 2]);
  for (const member of [principal, director].slice(0, steps)) {
    const isDenied = isSurelyDenied || (day > district.today && chance.happens(0.1));
    decide(district, state, isDenied ? 'DENY' : 'APPROVE', asMember(district, member), state.createdLocal);
    // A denial ends the process, so the director decides nothing after the principal has denied.
    if (isDenied) return;
  }
}

/** Jobs without an absence that begin on a day. */
function addOtherJobs(district, orgId, day, schoolDays) {
  const types = district.where('PositionType', { orgId, needsReplacement: 'YES' });
  const reasons = district.where('VacancyReason', { orgId });
  const count = createChance('other jobs', orgId, day).from(0, 3);
  for (let number = 1; number <= count; number++) {
    const chance = createChance('other job', orgId, day, number);
    const type = chance.oneOf(types);
    const location = chance.oneOf(district.where('Location', { orgId, level: type.level }));
    const dayPartId = chance.oneOf(['FULL_DAY', 'FULL_DAY', 'HALF_DAY_MORNING']);
    const vacancyReasonId = chance.oneOf(reasons).id;
    // Takes up to four school days in a row from this day on, fewer where the list ends.
    const dates = schoolDays.slice(schoolDays.indexOf(day)).slice(0, chance.from(1, 4));
    const wish = {
      orgId,
      title: `${type.name}, extra class`,
      positionTypeId: type.id,
      contractId: type.defaultContractId,
      locationId: location.id,
      workDayScheduleId: location.workDaySchedules[0].id,
      notesToReplacement: chance.oneOf(notes),
      details: dates.map((date) => ({ date, dayPartId, vacancyReasonId, payCodeId: type.payCodeId })),
    };
    const created = at(addDays(district.today, -chance.from(1, 10)), time(10));
    // The first job of today bears the number of an absence of today.
    const [absence] = day === district.today && number === 1 ? absencesOn(district, orgId, day) : [];
    const vacancy = saveVacancy(district, wish, created, absence && [absence.employeeId, day]);
    decideOn(district, district.get('ApprovalState', vacancy.approvalStateId), dates[0]);
  }
}

/**
 * Only the first day of an absence counts, so one that began earlier and still lasts is not found.
 */
const absencesOn = (district, orgId, day) =>
  district.where('Absence', { orgId }).filter(({ details }) => details[0].startDate === day);

/** Nearly all jobs of the past had a substitute, and a part of the coming ones has one already. */
function fillJobs(district, plans, underWay) {
  const substitutes = district.where('OrgUser', { isReplacementEmployee: true, active: true });
  // Keyed by user rather than by member, so days taken in one district also block that person in
  // the other.
  const taken = new Map(substitutes.map(({ userId }) => [userId, []]));
  const isFree = ({ userId }, days) => !days.some((day) => taken.get(userId).some((other) => overlap(day, other)));
  const [known] = substitutes;
  const isPlanned = new Set(underWay);
  // Jobs under way may have substitutes already. Their days are entered first, so that nobody gets
  // an overlapping job by chance.
  for (const day of underWay.flatMap(({ details }) => details)) {
    if (day.assignmentId)
      taken.get(district.get('OrgUser', district.get('Assignment', day.assignmentId).employeeId).userId).push(day);
  }
  for (const { absence, taker } of plans) {
    const [vacancy] = district.where('Vacancy', { absenceId: absence.id });
    // An absence with needsReplacement false was saved without a job.
    if (!vacancy) continue;
    isPlanned.add(vacancy);
    const somebody = substitutes.find((one) => one !== known && one.orgId === vacancy.orgId);
    const substitute = taker === 'somebody' ? somebody : taker;
    if (substitute) assign(district, vacancy, vacancy.details, substitute);
    // An open job is entered for the known substitute although nobody is assigned. This keeps
    // those hours free, so that the job can still be taken.
    taken.get((substitute ?? known).userId).push(...vacancy.details);
  }

  for (const vacancy of district.all('Vacancy')) {
    if (isPlanned.has(vacancy) || !isOpenToSubs(district, vacancy)) continue;
    const chance = createChance('substitute', vacancy.id);
    const isPast = vacancy.details[0].startDate < district.today;
    const isToday = vacancy.details[0].startDate === district.today;
    if (!chance.happens(isPast ? 0.95 : isToday ? 0.7 : 0.3)) continue;
    const fitting = substitutes.filter(({ orgId }) => orgId === vacancy.orgId);
    // The known substitute, if drawn, is tried first and may belong to another organisation, hence
    // the check of orgId below. The eight draws can repeat a member; if no candidate fits, the job
    // stays open.
    const candidates = [
      ...(chance.happens(0.05) ? [known] : []),
      ...Array.from({ length: 8 }, () => chance.oneOf(fitting)),
    ];
    const type = positionTypeOf(district, vacancy);
    const substitute = candidates.find(
      (one) => one.orgId === vacancy.orgId && isFree(one, vacancy.details) && isQualified(one, type),
    );
    if (!substitute) continue;
    assign(district, vacancy, vacancy.details, substitute);
    // Entered at once, because isFree must see these days when the next job is filled.
    taken.get(substitute.userId).push(...vacancy.details);
    for (const day of vacancy.details) {
      // With today at 2026-03-04 the limit is 2026-03-01, so 2026-02-28 is the latest day that can
      // be verified, at 16:00 on the day after.
      const isVerified = day.startDate < addDays(district.today, -3) && chance.happens(0.7);
      if (isVerified) day.verifiedAtLocal = at(addDays(day.startDate, 1), time(16));
    }
  }
}
