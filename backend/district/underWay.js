/*
 * Turns a table of plans into records for one organisation and returns their vacancies in the
 * table's order. A plan without a title becomes a colleague's absence with a vacancy to cover it;
 * one with a title becomes a vacancy of its own. After that the takers are assigned, and pay codes
 * and verifications are written onto single days. Everything is matched by index, so `on`, `days`
 * and the saved details must agree in length and order.
 */
import { needOf, saveAbsence } from '../rules/absence.js';
import { assign, isQualified, positionTypeOf } from '../rules/jobs.js';
import { saveVacancy } from '../rules/vacancy.js';
import { addDays, at, earlier, time } from './calendar.js';

/**
 * Records that have begun and go on, and one that lies over the end of a month. Their days differ: in length, in pay, and
 * in who has them. `on` counts school days from today or from the month's first one. Of a former kind of work, at a school
 * that is closed, nothing new can be made.
 */
const plans = [
  {
    on: [-2, -1, 0, 1, 2],
    days: [
      { taker: 'A', isVerified: true, payCode: 'Long-term rate' },
      { taker: 'A' },
      { taker: 'B' },
      { taker: 'B', dayPartId: 'HALF_DAY_MORNING' },
      { taker: 'B', payCode: 'Long-term rate' },
    ],
  },
  {
    on: [-2, -1, 0, 1],
    isFromNextMonth: true,
    days: [{ taker: 'C' }, { taker: 'C', payCode: 'Long-term rate' }, { taker: 'C' }, { taker: 'C' }],
  },
  {
    title: 'Reading lab',
    on: [-2, -1, 0, 1],
    days: [
      { taker: 'D', isVerified: true },
      { taker: 'E', payCode: 'Long-term rate' },
      { taker: 'E' },
      { taker: 'E', dayPartId: 'HALF_DAY_MORNING' },
    ],
  },
  { title: 'Science lab', on: [-2, -1, 0, 1], days: [{}, {}, {}, {}] },
  { title: 'Library hour', on: [-1, 0, 1], days: [{ taker: 'F' }, { taker: 'F' }, {}] },
  {
    title: 'Spelling contest',
    on: [-6, 17, 18],
    days: [{ taker: 'known', isVerified: true }, { taker: 'known' }, { taker: 'known' }],
  },
  { title: 'Music therapy', isFormer: true, on: [1, 2], days: [{}, {}] },
];

/** Adds them to a district, the absences for the next of these colleagues. Whoever takes one is busy with it alone. */
export function addRecordsUnderWay(district, orgId, schoolDays, colleagues) {
  // Today has to be one of the school days. Otherwise this is -1 and the offsets pick the wrong
  // dates.
  const today = schoolDays.indexOf(district.today);
  // Compares year and month as text. From this index, -2 and -1 are the last school days before
  // the month changes, 0 and 1 the first ones after it.
  const nextMonth = schoolDays.findIndex((day) => day.slice(0, 7) > district.today.slice(0, 7));
  const idOf = (type, name) => district.where(type, { orgId, name })[0].id;
  const substitutes = district.where('OrgUser', { orgId, isReplacementEmployee: true, active: true });

  const cover = (wishes, now) => {
    // Takes the colleague off the caller's own list, so that no two absences here get the same
    // one.
    const employee = colleagues.shift();
    const reasons = [{ absenceReasonId: idOf('AbsenceReason', 'Sick leave') }];
    const vacancy = {
      positionId: employee.positionIds[0],
      details: [],
      needsReplacementDetails: wishes.map((wish) => needOf(district, employee, wish)),
      allowSubToAcceptPart: true,
      holdForManualFill: false,
    };
    const details = wishes.map((wish) => ({ ...wish, plannedHoursPositionDetails: [], reasons }));
    const absence = saveAbsence(district, employee, { details, vacancies: [vacancy] }, now);
    return district.where('Vacancy', { absenceId: absence.id })[0];
  };

  const offer = ({ title, isFormer }, wishes, now) => {
    // A former plan needs an expired type and a closed school; the others take a school of the
    // type's level.
    const wantedType = isFormer ? { expired: true } : { name: 'Elementary teacher' };
    const [type] = district.where('PositionType', { orgId, ...wantedType });
    const [location] = district.where('Location', isFormer ? { closedIn: orgId } : { orgId, level: type.level });
    const usual = { vacancyReasonId: idOf('VacancyReason', 'Extra help'), payCodeId: type.payCodeId };
    const vacancy = {
      orgId,
      title,
      positionTypeId: type.id,
      contractId: type.defaultContractId,
      locationId: location.id,
      workDayScheduleId: location.workDaySchedules[0].id,
      details: wishes.map((wish) => ({ ...wish, ...usual })),
    };
    return saveVacancy(district, vacancy, now);
  };

  return plans.map(({ on, isFromNextMonth, days, ...plan }) => {
    const dates = on.map((offset) => schoolDays[(isFromNextMonth ? nextMonth : today) + offset]);
    const wishes = days.map(({ dayPartId = 'FULL_DAY' }, index) => ({ date: dates[index], dayPartId }));
    // Records are made three days before they begin, or before today if they begin later: offsets
    // from -6 count from that past day, offsets from 1 count from today.
    const now = at(addDays(earlier(dates[0], district.today), -3), time(10));
    const vacancy = plan.title ? offer(plan, wishes, now) : cover(wishes, now);
    const type = positionTypeOf(district, vacancy);
    // The first qualified substitute is kept for 'known'. Letters count from the end of the rest,
    // A as the last and B as the one before, so with nine others A is index 8 and F index 3.
    const [known, ...others] = substitutes.filter((one) => isQualified(one, type));
    // The set makes one assignment per taker, with all of that taker's days in it. Days without a
    // taker stay open.
    for (const taker of new Set(days.map((day) => day.taker).filter(Boolean))) {
      const own = vacancy.details.filter((_, index) => days[index].taker === taker);
      assign(district, vacancy, own, taker === 'known' ? known : others.at(-1 - 'ABCDEF'.indexOf(taker)));
    }
    for (const [index, { payCode, isVerified }] of days.entries()) {
      const day = vacancy.details[index];
      if (payCode) day.payCodeId = idOf('PayCode', payCode);
      if (isVerified) day.verifiedAtLocal = at(day.startDate, time(16));
    }
    return vacancy;
  });
}
