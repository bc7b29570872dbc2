import { saveAbsence } from '../rules/absence.js';
import { asMember, decide } from '../rules/approval.js';
import { assign, isOpenToSubs, isQualified, positionTypeOf } from '../rules/jobs.js';
import { dayType, positionsOf } from '../rules/schedule.js';
import { saveVacancy } from '../rules/vacancy.js';
import { addDays, at, daysBetween, earlier, overlap, time } from './calendar.js';
import { addChange } from './organisations.js';

const notes = [
  'The lesson plan lies on the desk. Please collect the homework.',
  'Two students leave at 1:30 for the orchestra.',
  'The seating plan is at https://cedarvalley.test/seating. Call the office if the projector fails.',
  null,
];

/** The absences and jobs of the last two and the next three months, with the substitutes who have taken them. */
export function addDaysAround(district, chance) {
  const { today } = district;
  const days = daysBetween(addDays(today, -60), addDays(today, 90));
  const schoolDays = (orgId) => days.filter((day) => dayType(district, orgId, day) === 'INSTRUCTIONAL_DAY');
  for (const { id: orgId } of district.all('Organization')) {
    const open = schoolDays(orgId);
    for (const employee of district.where('OrgUser', { orgId, isEmployee: true, active: true })) {
      if (positionsOf(district, employee)[0].workDayScheduleId) addAbsences(district, employee, open, chance);
    }
    const lately = open.filter((day) => day >= addDays(today, -14));
    addOtherJobs(district, orgId, lately, chance);
  }
  fillJobs(district, chance);
  const [{ id: orgId }] = district.all('Organization');
  closeSchools(
    district,
    schoolDays(orgId).findLast((day) => day <= addDays(today, -5)),
  );
}

/** It snowed on one day lately, when everything was planned already. */
function closeSchools(district, startDate) {
  for (const { id } of district.all('Organization')) addChange(district, id, startDate, 'CANCELLED_DAY', 'Snow day');
  for (const day of district.where('VacancyDetail', { startDate })) {
    Object.assign(day, { assignmentId: null, verifiedAtLocal: null });
  }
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

function addAbsences(district, employee, schoolDays, chance) {
  const [position] = positionsOf(district, employee);
  for (let index = chance.from(0, 15); index < schoolDays.length; index += chance.from(8, 30)) {
    const [name, mostDays] = chance.oneOf(usualReasons);
    const [{ id: absenceReasonId }] = district.where('AbsenceReason', { orgId: employee.orgId, name });
    const dates = schoolDays.slice(index, index + chance.from(1, mostDays));
    const isShort = dates.length === 1 && chance.happens(0.3);
    const dayPartId = isShort ? chance.oneOf(['HALF_DAY_MORNING', 'HALF_DAY_AFTERNOON']) : 'FULL_DAY';
    const needed = { YES: 1, SOMETIMES: 0.7, NO: 0 }[position.needsReplacement];
    const vacancy = {
      positionId: position.id,
      details: [],
      needsReplacementDetails: dates.map((date) => ({ date, needsReplacement: true })),
      allowSubToAcceptPart: chance.happens(0.6),
      holdForManualFill: false,
      notesToReplacement: chance.oneOf(notes),
      fileUploadIds: chance.happens(0.2)
        ? [district.add('FileUpload', { uploadedFileName: 'Lesson plan.pdf' }).id]
        : [],
    };
    const wish = {
      details: dates.map((date) => ({
        date,
        dayPartId,
        plannedHoursPositionDetails: [],
        reasons: [{ absenceReasonId }],
      })),
      vacancies: chance.happens(needed) ? [vacancy] : [],
    };
    const created = at(addDays(earlier(dates[0], district.today), -chance.from(1, 20)), time(chance.from(7, 18), 20));
    const absence = saveAbsence(district, employee, wish, created);
    decideOn(district, district.get('ApprovalState', absence.approvalStateId), dates[0], chance);
  }
}

/** What lies in the past was approved; of the coming absences some wait for one step or for both, few were denied. */
function decideOn(district, state, day, chance) {
  if (!state) return;
  const [, , principal, director] = district.where('OrgUser', { orgId: state.orgId, isAdmin: true });
  const steps = day <= district.today ? 2 : chance.oneOf([0, 0, 1, 2, 2, 2]);
  for (const member of [principal, director].slice(0, steps)) {
    const isDenied = day > district.today && chance.happens(0.1);
    decide(district, state, isDenied ? 'DENY' : 'APPROVE', asMember(district, member), state.createdLocal);
    if (isDenied) return;
  }
}

function addOtherJobs(district, orgId, schoolDays, chance) {
  const types = district.where('PositionType', { orgId, needsReplacement: 'YES' });
  const reasons = district.where('VacancyReason', { orgId });
  for (let index = 0; index < schoolDays.length; index += chance.from(0, 1)) {
    const type = chance.oneOf(types);
    const location = chance.oneOf(district.where('Location', { orgId, level: type.level }));
    const [schedule] = location.workDaySchedules;
    const dayPartId = chance.oneOf(['FULL_DAY', 'FULL_DAY', 'HALF_DAY_MORNING']);
    const vacancyReasonId = chance.oneOf(reasons).id;
    const dates = schoolDays.slice(index, index + chance.from(1, 4));
    const wish = {
      orgId,
      title: `${type.name}, extra class`,
      positionTypeId: type.id,
      contractId: type.defaultContractId,
      locationId: location.id,
      workDayScheduleId: schedule.id,
      notesToReplacement: chance.oneOf(notes),
      details: dates.map((date) => ({ date, dayPartId, vacancyReasonId, payCodeId: type.payCodeId })),
    };
    const vacancy = saveVacancy(district, wish, at(addDays(district.today, -chance.from(1, 10)), time(10)));
    decideOn(district, district.get('ApprovalState', vacancy.approvalStateId), dates[0], chance);
  }
}

/** Nearly all jobs of the past had a substitute, and a part of the coming ones has one already. */
function fillJobs(district, chance) {
  const substitutes = district.where('OrgUser', { isReplacementEmployee: true, active: true });
  const taken = new Map(substitutes.map(({ userId }) => [userId, []]));
  const isFree = ({ userId }, days) => !days.some((day) => taken.get(userId).some((other) => overlap(day, other)));
  const [demo] = substitutes;
  for (const vacancy of district.all('Vacancy')) {
    if (!isOpenToSubs(district, vacancy)) continue;
    const isPast = vacancy.details[0].startDate < district.today;
    const isToday = vacancy.details[0].startDate === district.today;
    if (!chance.happens(isPast ? 0.95 : isToday ? 0.7 : 0.3)) continue;
    const fitting = substitutes.filter(({ orgId }) => orgId === vacancy.orgId);
    const candidates = [
      ...(isToday || chance.happens(0.05) ? [demo] : []),
      ...Array.from({ length: 8 }, () => chance.oneOf(fitting)),
    ];
    const type = positionTypeOf(district, vacancy);
    const substitute = candidates.find(
      (one) => one.orgId === vacancy.orgId && isFree(one, vacancy.details) && isQualified(one, type),
    );
    if (!substitute) continue;
    assign(district, vacancy, vacancy.details, substitute);
    taken.get(substitute.userId).push(...vacancy.details);
    for (const day of vacancy.details) {
      const isVerified = day.startDate < addDays(district.today, -3) && chance.happens(0.7);
      if (isVerified) day.verifiedAtLocal = at(addDays(day.startDate, 1), time(16));
    }
  }
}
