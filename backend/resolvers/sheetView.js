/*
 * Turns the stored time entries of one member and one pay period into the nested view of a
 * timesheet: entries add up to days, days to weeks and weeks to the sheet. Absences aren't copied
 * into the stored entries; they are worked out again for each view and joined to them there. The
 * same pieces serve the approval inbox, which goes from recent pay periods to the members with a
 * timesheet and then to each sheet's approval state. Durations are in minutes, and regular time
 * and overtime are split per day before anything is summed up.
 */
import { addDays, daysBetween, earlier, later, overlap, toUtc, weekStart } from '../district/calendar.js';
import { approvalStatus, isDenied, isPending } from '../rules/approval.js';
import { minutesOf, partOfDay, positionsOf, shiftOf, workDay } from '../rules/schedule.js';
import { entriesOf, paidMinutes, periodAt, sheetOf, sheetStatus, shiftsByDay, workedMinutes } from '../rules/time.js';
import { hasAny, isNamed } from './lists.js';

/**
 * An empty list gives 0, so days without entries need no special case.
 */
export const total = (list, minutes) => list.reduce((sum, one) => sum + minutes(one), 0);

/** Regular time is paid up to eight hours a day. */
const totals = (minutes) => ({
  totalPaidTime: minutes,
  totalEffectiveRegularTime: Math.min(minutes, 480),
  totalEffectiveOvertime: Math.max(0, minutes - 480),
  totalEffectiveDoubleTime: 0,
  totalEffectiveCompTimeEarned: 0,
});

function viewEntry(entry, shifts) {
  // An entry made for a substitute's job belongs to the one shift with that id. Other entries get
  // the day's shifts of their position, which may be several or none.
  const own = shifts.filter((shift) =>
    entry.vacancyDetailId ? shift.id === entry.vacancyDetailId : shift.positionId === entry.positionId,
  );
  return {
    id: entry.id,
    isOnPrimaryTimeSheet: true,
    timeEntry: entry,
    shifts: own,
    totalWorkTime: workedMinutes(entry),
    // Beside the breaks.
    totalUnPaidTime: 0,
    ...totals(paidMinutes(entry)),
  };
}

/** What an absence takes of the work for which the time is tracked stands in the sheet as well. */
export function absenceEntries(district, member, sheet, day) {
  // Only the first tracked position of that day counts. Without one, or without work on that day,
  // there is nothing an absence could take, and the result is empty.
  const position = positionsOf(district, member, day).find(({ timeIsTracked }) => timeIsTracked);
  const worked = position && workDay(district, position, day);
  if (!worked) return [];
  const shift = shiftOf(day, partOfDay([worked], { dayPartId: 'FULL_DAY' }));
  return district
    .where('Absence', { employeeId: member.id })
    .filter((absence) => !isDenied(district, absence))
    .flatMap((absence) => absence.details.map((detail) => ({ absence, detail })))
    .filter(({ detail }) => detail.startDate === day && overlap(detail, shift))
    .map(({ absence, detail }) => {
      // Cuts the absence down to the working day. With a shift from 8:00 to 15:00, an absence from
      // 12:00 to 17:00 becomes 12:00 to 15:00; its duration is then at most 180 minutes, even if
      // the absence itself counts 300.
      const startTimeLocal = later(detail.startTimeLocal, shift.startTimeLocal);
      const endTimeLocal = earlier(detail.endTimeLocal, shift.endTimeLocal);
      // Has the shape of a stored entry, so that both kinds pass through the same sums and
      // resolvers. The absenceId tells them apart later, and timeSheetId lets the entry find its
      // sheet again.
      return {
        id: detail.id,
        timeSheetId: sheet.id,
        payPeriodId: sheet.payPeriodId,
        employeeId: member.id,
        startDate: day,
        positionId: position.id,
        absenceId: absence.id,
        absenceDetailId: detail.id,
        absenceReasonUsages: detail.reasonUsages,
        start: startTimeLocal,
        end: endTimeLocal,
        duration: Math.min(detail.actualDuration, minutesOf({ startTimeLocal, endTimeLocal })),
        breaks: [],
        notes: [],
      };
    });
}

export function viewSheet(district, { member, period }) {
  const sheet = sheetOf(district, member, period);
  const days = daysBetween(period.startDate, period.endDate);
  const shifts = shiftsByDay(district, member, days);
  const stored = entriesOf(district, sheet);
  // The split into regular time and overtime is made on the day's sum, not by adding up its
  // entries. Two entries of 300 paid minutes show no overtime themselves, but their day shows 480
  // regular and 120 overtime.
  const viewDay = (date) => {
    const id = `${sheet.id}${date}`;
    const own = shifts.get(date);
    const entries = [
      ...stored.filter(({ startDate }) => startDate === date),
      ...absenceEntries(district, member, sheet, date),
    ];
    const expected = own.map(({ positionId, durationMinutes: targetDuration }) => ({ positionId, targetDuration }));
    return {
      id,
      date,
      scheduleDate: { id, date, shifts: own, dailyExpectations: expected },
      timeEntries: entries.map((entry) => viewEntry(entry, own)),
      ...totals(total(entries, paidMinutes)),
    };
  };
  // A period may begin within a week, so the first start can lie before the period. The Set drops
  // repeated starts and keeps their order; 14 days that begin in the middle of a week give three
  // weeks.
  const starts = [...new Set(days.map(weekStart))];
  const weeks = starts.map((start) => {
    const own = days.filter((day) => weekStart(day) === start).map(viewDay);
    const id = `${sheet.id}${start}`;
    // Adds up what the days have already split. Days of 600 and 300 minutes give a week of 780
    // regular and 120 overtime. The field names come from totals itself, so a field added there is
    // summed for weeks and sheets too.
    const sum = (field) => total(own, (day) => day[field]);
    return {
      id,
      weekStart: start,
      schedule: { id, weekStart: start, weeklyExpectations: [] },
      days: own,
      ...Object.fromEntries(Object.keys(totals(0)).map((field) => [field, sum(field)])),
    };
  });
  const sum = (field) => total(weeks, (week) => week[field]);
  // Joins each day with '0' and with each position of the member: two days and one position give
  // four keys.
  const keys = days.flatMap((day) => ['0', ...member.positionIds].map((positionId) => `${day}|${positionId}`));
  return {
    id: sheet.id,
    primaryTimeSheet: sheet,
    currentTimeSheets: [sheet],
    weeks,
    expectedSchedule: {
      id: sheet.id,
      allDates: weeks.flatMap((week) => week.days.map((day) => day.scheduleDate)),
      unscheduledPositions: [],
    },
    validStartTimeMinutes: roundedTimes(`${sheet.id}1`, keys),
    validEndTimeMinutes: roundedTimes(`${sheet.id}2`, keys),
    // Every minute between the rounded times is paid.
    validDurations: [{ id: `${sheet.id}3`, validFor: keys, times: [] }],
    totalScheduledTime: total([...shifts.values()].flat(), (shift) => shift.durationMinutes),
    ...Object.fromEntries(Object.keys(totals(0)).map((field) => [field, sum(field)])),
  };
}

/** The district rounds to quarters of an hour. */
const quarters = Array.from({ length: 97 }, (_, index) => index * 15);
/**
 * The ranges meet without overlapping: 15 takes the minutes 8 to 22, and 30 begins at 23. The
 * lowest range is cut off at 0, and the last value is 1440, the end of the day.
 */
export const roundedTimes = (id, validFor) => [
  {
    id,
    validFor,
    times: quarters.map((val) => ({ id: `${id}-${val}`, min: Math.max(0, val - 7), max: val + 7, val })),
  },
];

/**
 * Looks at positions without regard to a day. Each tracked position it tests must have a contract,
 * whose pay cycle decides; the result is undefined when none fits.
 */
const trackedPosition = (district, member, payCycleId) =>
  positionsOf(district, member).find(
    ({ timeIsTracked, contractId }) =>
      timeIsTracked && district.get('Contract', contractId).employeePayCycleId === payCycleId,
  );

/** The positions in which substitutes work during a pay period, by the substitute. */
function coveredPositions(district, { orgId, startDate, endDate }) {
  // A substitute who works several days in one position has it in the list several times, which
  // does no harm as the list is only searched for a match.
  const positions = new Map();
  for (const day of district.where('VacancyDetail', { orgId })) {
    // Days without an assignment have no substitute yet. The first and the last day of the period
    // both count.
    if (!day.assignmentId || day.startDate < startDate || endDate < day.startDate) continue;
    const { employeeId, positionId } = district.get('Assignment', day.assignmentId);
    positions.set(employeeId, [...(positions.get(employeeId) ?? []), district.get('Position', positionId)]);
  }
  return positions;
}

/** Who fills the timesheets of a pay period: those whose time is tracked, and then whoever stands in for somebody. */
export function trackedMembers(district, period, { locationIds, positionTypeIds, name } = {}) {
  const { orgId, payCycleId, startDate } = period;
  // Location and type must fit the same position; two positions that meet one condition each are
  // not enough.
  const isWanted = (position) =>
    hasAny(locationIds, ...position.locationIds) && hasAny(positionTypeIds, position.positionTypeId);
  const covered = coveredPositions(district, period);
  const members = district.where('OrgUser', { orgId, active: true }).filter((member) => isNamed(member, name));
  // Judged by the first tracked position in this pay cycle alone, even if a later one would fit
  // the filters.
  const employees = members.filter((member) => {
    const position = member.isEmployee && trackedPosition(district, member, payCycleId);
    return position && isWanted(position);
  });
  // Leaves out those already found as employees, so nobody is listed twice. The pay period in
  // which the substitute stands on the first day must be this very one, as several cycles can
  // cover the same dates.
  const substitutes = members.filter(
    (member) =>
      !employees.includes(member) &&
      covered.get(member.id)?.some(isWanted) &&
      periodAt(district, member, startDate)?.id === period.id,
  );
  return [...employees, ...substitutes];
}

/** The entries for which somebody forgot to clock in or out. */
export const missedPunches = (district, entries) =>
  entries
    .filter(
      ({ start, end, duration, startDate }) =>
        startDate < district.today && duration == null && Boolean(start) !== Boolean(end),
    )
    .map(({ id, startDate, start }) => {
      // Exactly one of the two times is set here, so the start alone tells which is missing. An
      // entry of today isn't reported, since its clock may still be running.
      const missed = start ? 'clock out' : 'clock in';
      return {
        id,
        startDate,
        reason: start ? 'MISSED_CLOCK_OUT' : 'MISSED_CLOCK_IN',
        title: `Missed ${missed}`,
        message: `There is no ${missed} for this entry.`,
      };
    });

/**
 * Entries that only touch don't cross: one until 12:00 and one from 12:00 are fine. The ids are
 * compared because the others include the entry itself.
 */
const isCrossed = (one, other) =>
  one.id !== other.id && one.start && one.end && other.start < one.end && one.start < other.end;

/** What is odd about an entry, among the others of its sheet. */
export const warningsOf = (district, entry, others) => [
  ...missedPunches(district, [entry]),
  ...(others.some((other) => isCrossed(entry, other))
    ? [
        {
          id: `${entry.id}3`,
          startDate: entry.startDate,
          title: 'Overlapping time entries',
          message: 'Another entry covers a part of the same time.',
        },
      ]
    : []),
];

/** What is odd about a sheet as a whole. */
export function lateSheet(district, sheet) {
  // The warning bears the last day of the period as its date.
  const { submitByLocal, endDate: startDate } = district.get('PayPeriod', sheet.payPeriodId);
  // A sheet without stored entries is never late, as there is nothing to submit.
  const isOpen = sheetStatus(district, sheet) === 'NO_APPROVAL_REQUIRED' && entriesOf(district, sheet).length > 0;
  if (!isOpen || submitByLocal > district.now()) return [];
  return [{ id: sheet.id, startDate, title: 'Not submitted', message: 'The time to submit this timesheet is over.' }];
}

/**
 * Names each reason once, however many entries share it.
 */
export const trackingErrors = (district, entries) => [
  ...new Set(missedPunches(district, entries).map(({ reason }) => reason)),
];

/** The sheets of an organisation that wait for somebody's decision, or that had one. */
export function approvalInbox({ district, user }, { orgId, getPastDecisions, includeCurrentPeriod }) {
  // A period that ended on 1 May stays until 1 June and is gone on 2 June. One that ends today
  // still counts as the current one.
  const isRecent = ({ startDate, endDate }) =>
    startDate <= district.today &&
    addDays(endDate, 31) >= district.today &&
    (includeCurrentPeriod || endDate < district.today);
  return district
    .where('PayPeriod', { orgId })
    .filter(isRecent)
    .flatMap((period) =>
      trackedMembers(district, period).flatMap((member) => {
        const sheet = sheetOf(district, member, period);
        const state = district.get('ApprovalState', sheet.approvalStateId);
        // Who has approved the first step leaves the next to others.
        const isWaiting =
          isPending(approvalStatus(state)) && state.decisions.every(({ actingUser }) => actingUser.id !== user.id);
        // Sheets without an approval state are in neither list. Otherwise the two lists complement
        // each other: a sheet that still waits for this user is open, and everything else, such as
        // a step the user has already approved, is a past decision.
        if (!state || isWaiting === Boolean(getPastDecisions)) return [];
        const days = daysBetween(period.startDate, period.endDate);
        const absent = days.flatMap((day) => absenceEntries(district, member, sheet, day));
        const entries = [...entriesOf(district, sheet), ...absent];
        // Absences count as worked and paid time here, as in the view. The difference between the
        // two sums is given as break time: 480 worked and 450 paid leave 30.
        const worked = total(entries, workedMinutes);
        const paid = total(entries, paidMinutes);
        // Substitutes may have no tracked position in this cycle, so the position and its location
        // can be null below.
        const position = trackedPosition(district, member, period.payCycleId);
        return {
          id: sheet.approvalStateId,
          approvalStateIds: [sheet.approvalStateId],
          timeSheetId: sheet.id,
          orgUserId: member.id,
          employeeFirstName: member.firstName,
          employeeLastName: member.lastName,
          position: position ?? null,
          locationId: position?.locationIds[0] ?? null,
          payPeriodId: period.id,
          payPeriodStartDate: period.startDate,
          payPeriodEndDate: period.endDate,
          payPeriodPayDate: period.payDate,
          schedulePaidDurationMinutes: total(
            [...shiftsByDay(district, member, days).values()].flat(),
            (shift) => shift.durationMinutes,
          ),
          effectiveDurationMinutes: worked,
          effectiveBreakDurationMinutes: worked - paid,
          effectivePaidDurationMinutes: paid,
          trackingErrors: trackingErrors(district, entries),
          changedUtc: toUtc(sheet.changedLocal),
        };
      }),
    );
}
