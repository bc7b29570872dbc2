/*
 * Turns the wishes for an absence into its days and into the jobs that substitutes fill, checks
 * them and saves them. composeAbsence settles the times and shares of the days first and cuts the
 * shifts of each job from them; findFaults takes days composed in this way and reports what speaks
 * against them. saveAbsence composes again from the input, then writes the absence, its jobs and
 * at last the request for approval, in that order, because the later records need the id of the
 * absence. Jobs are matched with saved ones by position, so the code counts on one job per
 * position in an absence.
 */
import { earlier, later, overlap } from '../district/calendar.js';
import { askApproval, isDenied } from './approval.js';
import { balancesOf, schoolYearAt } from './balances.js';
import { deleteVacancy, prearrange, savedDay, setDays } from './jobs.js';
import { refusal } from './refuse.js';
import {
  firstAndLast,
  isClosedDay,
  minutesOf,
  partOfDay,
  shiftOf,
  twoDecimals,
  workDay,
  workDays,
  workMinutes,
} from './schedule.js';

const portions = { FULL_DAY: 1, HALF_DAY_MORNING: 0.5, HALF_DAY_AFTERNOON: 0.5 };

export const vacanciesOf = (district, absence) => district.where('Vacancy', { absenceId: absence.id });

/** What an absence becomes with these wishes: its days, and the jobs that it leaves to substitutes. Keeps nothing. */
export function composeAbsence(district, employee, input, id = input.id) {
  // The days must be ready before the jobs, which take their times and shares from them.
  const details = input.details.map((wish) => composeDay(district, employee, wish));
  const saved = id ? vacanciesOf(district, { id }) : [];
  const savedDays = (id && district.get('Absence', id)?.details) || [];
  // Both times have to be equal. An absence that is made longer or shorter therefore no longer
  // counts as saved, and composeVacancy works out its shifts again.
  const isAsSaved = (day) =>
    savedDays.some(
      ({ startTimeLocal, endTimeLocal }) => startTimeLocal === day.startTimeLocal && endTimeLocal === day.endTimeLocal,
    );
  // A job for which no day is left is dropped here, and saveAbsence then deletes the saved job of
  // that position.
  const vacancies = input.vacancies
    .map((wish) => composeVacancy(district, wish, details, saved, isAsSaved))
    .filter((vacancy) => vacancy.details.length > 0);
  return { details, vacancies };
}

function composeDay(district, employee, { id, date, reasons, plannedHoursPositionDetails, ...wish }) {
  const worked = workDays(district, employee, date);
  const { startTimeLocal, endTimeLocal } = firstAndLast(
    plannedHoursPositionDetails.map((hours) => shiftOf(date, hours)),
  );
  // The planned hours set the times only when the employee has no workday on that date; otherwise
  // the schedule and the chosen part of the day decide.
  const isPlanned = worked.length === 0 && startTimeLocal;
  const shift = isPlanned ? { startDate: date, startTimeLocal, endTimeLocal } : shiftOf(date, partOfDay(worked, wish));
  // A day without scheduled minutes counts as 480 minutes, which also keeps the division below
  // from having zero as its divisor.
  const fullMinutes = workMinutes(worked.flatMap((day) => day.periods)) || 480;
  // Day parts without a fixed share, such as HOURLY, leave portion undefined, and the share
  // follows from the minutes: 90 of 420 minutes give 0.21. With a fixed share it is the other way
  // round: a half of 420 gives 210 minutes. The minutes are capped at the full day, so a share is
  // never above 1.
  const portion = portions[wish.dayPartId] ?? (wish.dayPartId.startsWith('QUARTER') ? 0.25 : undefined);
  const minutes = Math.round(portion ? fullMinutes * portion : Math.min(minutesOf(shift), fullMinutes));
  const dayPortion = portion ?? twoDecimals(minutes / fullMinutes);
  // A reason without amounts of its own is charged with the whole share and all hours of the day;
  // the amounts are not divided among several reasons.
  return {
    id,
    ...shift,
    dayPartId: wish.dayPartId,
    dayPortion,
    startPositionSchedulePeriodId: wish.startPositionSchedulePeriodId ?? null,
    endPositionSchedulePeriodId: wish.endPositionSchedulePeriodId ?? null,
    actualDuration: minutes,
    absenceReasonDuration: minutes,
    effectiveAbsenceReasonDuration: minutes,
    plannedHoursPositionDetails,
    reasonUsages: reasons.map((reason, index) => ({
      id: reason.id ?? district.newId('AbsenceReasonUsage', employee.id, date, index),
      sequence: index + 1,
      absenceReasonId: reason.absenceReasonId,
      dailyAmount: reason.dailyAmount ?? dayPortion,
      hourlyAmount: reason.hourlyAmount ?? twoDecimals(minutes / 60),
    })),
  };
}

/**
 * Builds one job from the absent days. Only dates that are marked as needing a replacement get
 * shifts, and a value is taken from the wish first, then from the saved day, then from the
 * position.
 */
function composeVacancy(
  district,
  { needsReplacementDetails, details: wishes, ...vacancy },
  absentDays,
  vacancies,
  isAsSaved,
) {
  const saved = vacancies.find(({ positionId }) => positionId === vacancy.positionId)?.details ?? [];
  const position = district.get('Position', vacancy.positionId);
  const type = district.get('PositionType', position.positionTypeId);
  const usual = {
    locationId: position.locationIds[0],
    payCodeId: type.payCodeId,
    accountingCodeAllocations: position.accountingCodeAllocations,
  };
  const needed = needsReplacementDetails.filter((need) => need.needsReplacement);
  const days = absentDays.flatMap((absent) => {
    const need = needed.find(({ date }) => date === absent.startDate);
    if (!need) return [];
    const wished = wishes.filter(({ date }) => date === absent.startDate);
    // The test is on all wishes of the job, not on those of this date: once there is any wish, a
    // date without one gets no shift. Without wishes, shifts set by hand survive as long as the
    // times of the absence are unchanged, and otherwise the schedule decides.
    const shifts =
      wishes.length > 0
        ? wished.map(({ date, startTime, endTime, ...wish }) => ({ ...wish, ...shiftOf(date, { startTime, endTime }) }))
        : (isAsSaved(absent) && shiftsSetByHand(saved, absent)) ||
          coveredShifts(district, position, absent, need, type.newVacancyDetailPerPeriod);
    const minutes = shifts.reduce((sum, shift) => sum + minutesOf(shift), 0);
    // The shares are rounded so that together they make the whole.
    let minutesBefore = 0;
    // Each share is the difference between two rounded running totals. Three shifts of 60 minutes
    // on a whole day reach 0.33, 0.67 and 1, so they get 0.33, 0.34 and 0.33; rounded one by one
    // they would add up to 0.99. It moves minutesBefore on, so it must be called exactly once per
    // shift and in order.
    const shareOf = (shift) => {
      const before = twoDecimals((absent.dayPortion * minutesBefore) / minutes);
      minutesBefore += minutesOf(shift);
      return twoDecimals(twoDecimals((absent.dayPortion * minutesBefore) / minutes) - before);
    };
    return shifts.map((shift) => {
      // A shift that matches a saved day takes over its id, by which setDays later recognises the
      // day and keeps its substitute.
      const kept = savedDay(saved, shift);
      const { locationId, payCodeId, accountingCodeAllocations } = kept ?? usual;
      return {
        ...(kept && { id: kept.id }),
        locationId,
        payCodeId,
        needsReplacement: true,
        ...shift,
        accountingCodeAllocations: allocations(district, shift.accountingCodeAllocations) ?? accountingCodeAllocations,
        dayPortion: shareOf(shift),
      };
    });
  });
  return { ...vacancy, needsReplacementDetails, details: days };
}

/** That somebody covers an employee's first position on a day. As the app does, it names the periods if not all are covered. */
export function needOf(district, { positionIds: [id] }, { date, dayPartId }) {
  const day = workDay(district, district.get('Position', id), date);
  const { startTime, endTime } = partOfDay([day], { dayPartId });
  // Both comparisons are strict, so a period that ends just when the day part begins is not
  // touched by it.
  const periods = day.periods.filter((period) => period.startTime < endTime && startTime < period.endTime);
  const needing = periods.filter((period) => period.needsReplacement);
  const need = { date, needsReplacement: true };
  // Of four periods with three in need, those three are named. When all are in need no ids are
  // given, and coveredShifts goes by the needsReplacement mark of each period; it treats an empty
  // list the same way.
  return needing.length === periods.length ? need : { ...need, positionSchedulePeriodIds: needing.map(({ id }) => id) };
}

/**
 * The new id comes before the spread, so an allocation that brings its own id keeps it. A missing
 * list stays undefined, which lets composeVacancy fall back to the saved or usual allocations.
 */
export const allocations = (district, list) =>
  list?.map((allocation) => ({ id: district.newId('AccountingCodeAllocation'), ...allocation }));

/** Saved shifts of a day whose times somebody chose: they are not made anew while the absence lasts as long. */
function shiftsSetByHand(saved, absent) {
  // One shift with chosen times is enough to keep all shifts of that day that still overlap the
  // absence. The undefined otherwise sends the caller on to coveredShifts.
  const shifts = saved.filter((shift) => shift.startDate === absent.startDate && overlap(shift, absent));
  return shifts.some((shift) => shift.userHasOverridenTimes) ? shifts : undefined;
}

/** The shifts that a substitute works while somebody is absent: one for each period, or one for all together. */
function coveredShifts(district, position, absent, { positionSchedulePeriodIds: ids }, isByPeriod) {
  const { startDate, startTimeLocal, endTimeLocal, plannedHoursPositionDetails } = absent;
  const day = workDay(district, position, startDate);
  // Without a workday there are no periods to go by: the shift follows the hours planned for this
  // position, or else the whole span of the absence.
  if (!day) {
    const own = plannedHoursPositionDetails.find(({ positionId }) => positionId === position.id);
    return [own ? shiftOf(startDate, own) : { startDate, startTimeLocal, endTimeLocal }];
  }
  // Periods that were named win over their own needsReplacement mark. Those outside the absence
  // must go before the times are cut, or they would end before they start. With an absence from
  // 10:00 to 12:00, a period from 9:00 to 10:30 becomes 10:00 to 10:30.
  const periods = day.periods
    .filter((period) => (ids?.length ? ids.includes(period.id) : period.needsReplacement))
    .map((period) => ({ ...shiftOf(day.day, period), positionSchedulePeriodId: period.id }))
    .filter((shift) => overlap(shift, absent))
    .map((shift) => ({
      ...shift,
      startTimeLocal: later(shift.startTimeLocal, startTimeLocal),
      endTimeLocal: earlier(shift.endTimeLocal, endTimeLocal),
    }));
  // The test for an empty list also protects the next line, which reads the first and last period.
  // The single shift covers gaps between periods too, and it relies on the periods being in order
  // of time.
  if (isByPeriod || periods.length === 0) return periods;
  return [{ startDate, startTimeLocal: periods[0].startTimeLocal, endTimeLocal: periods.at(-1).endTimeLocal }];
}

/** What speaks against an absence. */
export function findFaults(district, employee, { details }, ignoredId) {
  const faults = [];
  const warn = (isSo, code, text) => isSo && faults.push(refusal(code, text, 'Warning'));
  // ignoredId leaves out the saved state of an absence that is being changed, which would
  // otherwise overlap with itself. Denied absences take up no time and no balance.
  const others = district
    .where('Absence', { employeeId: employee.id })
    .filter((absence) => absence.id !== ignoredId && !isDenied(district, absence));
  const isTaken = (day) => others.some((absence) => absence.details.some((other) => overlap(day, other)));
  if (details.some(isTaken)) faults.push(refusal('OverlappingDetails', 'Another absence covers the same time.'));
  // Only hourly days are compared with the workday, and a date without one has no bounds to
  // exceed.
  for (const day of details.filter(({ dayPartId }) => dayPartId === 'HOURLY')) {
    const worked = workDays(district, employee, day.startDate);
    if (worked.length === 0) continue;
    const whole = shiftOf(day.startDate, partOfDay(worked, { dayPartId: 'FULL_DAY' }));
    const isEarly = day.startTimeLocal < whole.startTimeLocal;
    warn(isEarly, 'AbsenceStartsBeforeWorkday', 'The absence starts before the workday.');
    warn(day.endTimeLocal > whole.endTimeLocal, 'AbsenceEndsAfterWorkday', 'The absence ends after the workday.');
  }
  // The first day decides the school year for the whole check. Without days or without a matching
  // year no balance is looked at.
  const year = schoolYearAt(district, employee.orgId, details[0]?.startDate);
  const reasonIds = details.flatMap((day) => day.reasonUsages).map((usage) => usage.absenceReasonId);
  // The proposed days are counted as one more absence. With 3 days a year, 2.5 used by others and
  // 1 wished, the balance is -0.5 and the warning appears.
  const balances = year ? balancesOf(district, employee, year, others.concat({ details })) : [];
  const isSpent = balances.some((balance) => balance.netBalance < 0 && reasonIds.includes(balance.absenceReasonId));
  warn(isSpent, 'NegativeBalances', 'The balance falls below zero.');
  return faults;
}

export function saveAbsence(district, employee, input, now) {
  const { details, vacancies } = composeAbsence(district, employee, input);
  const { notesToApprover = null, adminOnlyNotes } = input;
  const values = { notesToApprover, adminOnlyNotes, changedLocal: now };
  const { id: employeeId, orgId } = employee;
  const key = [employeeId, details[0]?.startDate];
  const absence = input.id
    ? district.change(district.get('Absence', input.id), values)
    : district.add('Absence', { orgId, employeeId, createdLocal: now, fileAttachments: [], ...values }, key);
  // Closed days are no longer changed, nor sent.
  const isClosed = ({ startDate }) => isClosedDay(district, absence, startDate);
  // This has to be read before the next statement replaces the details. A new absence has none
  // yet.
  const closed = (absence.details ?? []).filter(isClosed);
  absence.details = details
    .map((day) => ({
      ...day,
      absenceId: absence.id,
      id: day.id ?? district.newId('AbsenceDetail', absence.id, day.startDate),
    }))
    .concat(closed)
    .sort((a, b) => a.startDate.localeCompare(b.startDate));
  attachFiles(district, absence, input.fileUploadIds);

  // Read before any job is added, so it holds just the jobs from earlier saves; the loop further
  // down deletes those whose position is no longer wanted.
  const old = input.id ? vacanciesOf(district, absence) : [];
  // The days are taken out of the values, so that the saved job still has its old ones when
  // setDays compares them. Written over here, they would lose their ids and substitutes.
  for (const { details: days, fileUploadIds, ...vacancy } of vacancies) {
    const kept = old.find(({ positionId }) => positionId === vacancy.positionId);
    const saved = kept
      ? district.change(kept, vacancy)
      : district.add(
          'Vacancy',
          { orgId, absenceId: absence.id, interests: [], fileAttachments: [], createdLocal: now, ...vacancy },
          [...key, vacancy.positionId],
        );
    // setDays removes every saved day that is not in its list, so the closed days have to be
    // handed back to it.
    setDays(district, saved, days.concat((kept?.details ?? []).filter(isClosed)));
    attachFiles(district, saved, fileUploadIds);
    // Comes after setDays, because it looks for the chosen substitutes on the stored days and then
    // deletes that field from them.
    prearrange(district, saved);
  }
  for (const vacancy of old) {
    if (!vacancies.some(({ positionId }) => positionId === vacancy.positionId)) deleteVacancy(district, vacancy);
  }

  const reasons = details
    .flatMap((day) => day.reasonUsages)
    .map((usage) => district.get('AbsenceReason', usage.absenceReasonId));
  // A single reason that requires approval is enough for the whole absence.
  const isApprovalNeeded = reasons.some((reason) => reason.requiresApproval);
  askApproval(district, absence, isApprovalNeeded, { absenceId: absence.id }, now);
  return absence;
}

/**
 * A file that is already attached is skipped, so saving again with the same ids adds nothing. The
 * owner must already have its fileAttachments list.
 */
export function attachFiles(district, owner, fileUploadIds = []) {
  for (const fileUploadId of fileUploadIds) {
    const isAttached = owner.fileAttachments.some((attachment) => attachment.fileUploadId === fileUploadId);
    if (!isAttached) owner.fileAttachments.push({ id: district.newId('FileAttachment', fileUploadId), fileUploadId });
  }
}

export function deleteAbsence(district, absence) {
  // Jobs left behind would carry an absenceId for which absenceOf finds nothing.
  for (const vacancy of vacanciesOf(district, absence)) deleteVacancy(district, vacancy);
  district.remove('Absence', absence.id);
}
