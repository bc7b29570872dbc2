/*
 * Keeps timesheets: it plans the shifts of a member, fills and submits sheets, and records what is
 * pressed on the clock. A sheet comes into being in sheetOf, which writes an entry for each past
 * shift and hands finished periods to the approval. The clock record of a member points with
 * entryId to the entry it last began, and pressClock, saveEntries and correctPunch keep the two in
 * step. Whether a sheet is pending or approved is read from its approval state, not from the
 * sheet.
 */
import { addDays, at, dayOf, daysBetween, minutesBetween, time, toLocal, weekStart } from '../district/calendar.js';
import { createChance } from '../district/chance.js';
import { approvalStatus, asMember, decide, isDenied, isPending, startApproval } from './approval.js';
import { assignedDays } from './jobs.js';
import { refuse } from './refuse.js';
import { minutesOf, positionsOf, shiftOf, workDay } from './schedule.js';

/** What a member is expected to work on the days given, as an employee and as a substitute. */
export function shiftsByDay(district, member, days) {
  // Looked up once for all days, and only for members who work as substitutes.
  const assigned = member.isReplacementEmployee ? assignedDays(district, { id: member.userId }) : [];
  const describe = (shift, position) => ({
    ...shift,
    positionId: position.id,
    positionTypeName: district.get('PositionType', position.positionTypeId).name,
    locationId: position.locationIds[0],
    locationName: district.get('Location', position.locationIds[0]).name,
    jobId: shift.vacancyDetailId ? null : (position.positionJobs?.[0]?.job.id ?? null),
    durationMinutes: minutesOf(shift),
    durationSeconds: minutesOf(shift) * 60,
    timeIsTracked: true,
  });
  // Own positions come before assignments, and pressKiosk relies on this order when it takes the
  // first shift of the day.
  const shiftsOf = (day) => [
    ...positionsOf(district, member, day)
      .filter((position) => position.timeIsTracked && workDay(district, position, day))
      .map((position) => {
        const { periods } = workDay(district, position, day);
        // The shift spans from the first stored period to the last. Nothing sorts them here, so
        // they have to be in order of time already.
        const shift = shiftOf(day, { startTime: periods[0].startTime, endTime: periods.at(-1).endTime });
        return describe({ id: `${position.id}${day.replaceAll('-', '')}`, ...shift }, position);
      }),
    ...assigned
      .filter((detail) => detail.startDate === day && detail.orgId === member.orgId)
      .map(({ id, assignmentId, startTimeLocal, endTimeLocal, vacancyId }) =>
        describe(
          { id, vacancyDetailId: id, assignmentId, startDate: day, startTimeLocal, endTimeLocal },
          district.get('Position', district.get('Vacancy', vacancyId).positionId),
        ),
      ),
  ];
  // A day without work still gets an empty list, so a caller can take apart the result for any day
  // it asked for.
  return new Map(days.map((day) => [day, shiftsOf(day)]));
}

export const entriesOf = (district, { id }) => district.where('TimeSheetEntry', { timeSheetId: id });

/** The sheet of one member and one pay period. It is filled when first asked for, as if the past had been worked. */
export function sheetOf(district, member, period) {
  // Member and period together make the id, so a second call finds the first sheet and does not
  // fill it again.
  const id = `${member.id}${period.id}`;
  const kept = district.get('TimeSheet', id);
  if (kept) return kept;
  const { orgId, payCycleId, startDate, endDate } = period;
  const sheet = district.add('TimeSheet', {
    id,
    orgId,
    employeeId: member.id,
    payPeriodId: period.id,
    payCycleId,
    paidWithPayPeriodId: period.id,
    notes: [],
    changedLocal: at(startDate, time(8)),
  });

  const chance = createChance('TimeSheet', id);
  // A day of an absence drops out whole, even if the absence covers a part of it. Denied absences
  // don't count, as the person was expected to work.
  const absent = district
    .where('Absence', { employeeId: member.id })
    .filter((absence) => !isDenied(district, absence))
    .flatMap((absence) => absence.details.map((day) => day.startDate));
  // Today is left out, because its entries come from the clock.
  const past = daysBetween(startDate, endDate).filter((day) => day < district.today && !absent.includes(day));
  const worked = [...shiftsByDay(district, member, past).values()].flat();
  worked.forEach((shift, index) => {
    // Some forgot to clock out the last time, and to clock in the time before.
    const isForgetful = member.forgetsClock && shift.startDate >= addDays(district.today, -5);
    // Counted from the end: of ten shifts the one at index 9 gives 0 and may lack its end, the one
    // at index 8 gives 1 and may lack its start.
    const fromLast = worked.length - 1 - index;
    // Moves a time in units of five minutes: a draw of 2 turns 08:00 into 08:10.
    const shifted = (local) => toLocal(new Date(Date.parse(local) + chance.from(-2, 2) * 300_000));
    addEntry(district, sheet, {
      ...shift,
      id: `${id}${index + 1}`,
      start: isForgetful && fromLast === 1 ? null : shifted(shift.startTimeLocal),
      end: isForgetful && fromLast === 0 ? null : shifted(shift.endTimeLocal),
      isClocked: true,
    });
  });
  // Only a period that is over and has entries is submitted, dated nine o'clock on the day after
  // its end. The entries have to be in place before.
  if (endDate < district.today && worked.length > 0) {
    submitSheet(district, sheet, at(addDays(endDate, 1), time(9)));
    // The hours of substitutes are decided on at once.
    const isOld = !member.isEmployee || endDate < addDays(district.today, -31);
    if (isOld) approveOld(district, district.get('ApprovalState', sheet.approvalStateId));
  }
  return sheet;
}

/**
 * Decides once for each step in the name of the first administrator, with the time of the
 * submission as the time of the decision.
 */
function approveOld(district, state) {
  const [admin] = district.where('OrgUser', { orgId: state.orgId, isAdmin: true });
  for (const _ of state.steps) decide(district, state, 'APPROVE', asMember(district, admin), state.createdLocal);
}

export function submitSheet(district, sheet, now) {
  // A second submission while the first is undecided changes nothing. In any other status a new
  // approval starts, and its id replaces the former one on the sheet.
  if (isPending(sheetStatus(district, sheet))) return sheet;
  const { orgId, employeeId, payPeriodId } = sheet;
  sheet.approvalStateId = startApproval(district, orgId, { timeSheetId: sheet.id, employeeId, payPeriodId }, now).id;
  return district.change(sheet, { changedLocal: now });
}

/**
 * An id that came with the break replaces the new one, since the rest is spread after it. A given
 * duration wins over the times, and a break still running counts 0 until it is closed.
 */
const breakOf = (district, { start = null, end = null, duration, ...rest }) => ({
  id: district.newId('TimeEntryBreak'),
  ...rest,
  start,
  end,
  duration: duration ?? (start && end ? minutesBetween(start, end) : 0),
});

/**
 * What stands after the spread can't be set by the caller: the assignment is derived from the
 * vacancy detail, and the notes start empty. The clock flag stands before it and can be
 * overridden.
 */
export const addEntry = (district, { id, orgId, employeeId, payPeriodId }, { breaks = [], ...values }) =>
  district.add('TimeSheetEntry', {
    timeSheetId: id,
    orgId,
    employeeId,
    payPeriodId,
    isClocked: false,
    ...values,
    assignmentId: district.get('VacancyDetail', values.vacancyDetailId)?.assignmentId ?? null,
    breaks: breaks.map((one) => breakOf(district, one)),
    notes: [],
  });

/** Keeps the entries as given; the notes of new ones are handed on. */
export function saveEntries(district, sheet, wishes, addNote) {
  const old = entriesOf(district, sheet);
  // The wishes are the complete list of the sheet: an entry left out of them is deleted.
  for (const entry of old) if (!wishes.some(({ id }) => id === entry.id)) district.remove('TimeSheetEntry', entry.id);
  // Absences stand in the sheet too, but are changed elsewhere.
  for (const { breaks, withNotes = [], ...wish } of wishes) {
    const kept = old.find(({ id }) => id === wish.id);
    if (kept) district.change(kept, { ...wish, breaks: breaks?.map((one) => breakOf(district, one)) });
    // Only a wish without an id becomes a new entry. One with an id that the sheet doesn't know is
    // passed over.
    if (wish.id) continue;
    const entry = addEntry(district, sheet, { ...wish, breaks });
    for (const note of withNotes) addNote(entry.notes, { ...note, timeEntryId: entry.id });
  }
  // Who was clocked in to an entry that has ended or is gone works no more.
  const clock = clockOf(district, { id: sheet.employeeId });
  // Read after the changes above, so that an entry just removed or ended is seen as such.
  const running = district.get('TimeSheetEntry', clock.entryId);
  if (clock.state !== 'CLOCKED_OUT' && (!running || running.end)) {
    Object.assign(clock, { state: 'CLOCKED_OUT', lastEvent: running?.end ?? district.now() });
  }
}

export const unpaidMinutes = ({ breaks }) => breaks.reduce((sum, { duration }) => sum + duration, 0);
/**
 * A given duration counts before the times, even when it is 0. An entry that lacks its start or
 * end has worked 0 minutes.
 */
export const workedMinutes = (entry) =>
  entry.duration ?? (entry.start && entry.end ? minutesBetween(entry.start, entry.end) : 0);
/**
 * From 08:00 to 16:00 with a break of 30 minutes, 480 less 30 leaves 450. Breaks longer than the
 * work give 0, not a negative number.
 */
export const paidMinutes = (entry) => Math.max(0, workedMinutes(entry) - unpaidMinutes(entry));

export function periodAt(district, member, day) {
  // The contract is that of the first tracked position held today, whatever day is asked for.
  // Without one the first pay cycle of the organization counts. If no period holds the day, the
  // result is undefined, which sheetOf can't work with.
  const [contractId] = positionsOf(district, member)
    .filter((position) => position.timeIsTracked)
    .map((position) => position.contractId);
  const cycleId = contractId
    ? district.get('Contract', contractId).employeePayCycleId
    : district.where('PayCycle', { orgId: member.orgId })[0].id;
  return district
    .where('PayPeriod', { orgId: member.orgId, payCycleId: cycleId })
    .find(({ startDate, endDate }) => startDate <= day && day <= endDate);
}

/** Everything worked on the days given; it makes sure that their sheets are there. */
export function entriesBetween(district, member, from, to) {
  // Only the periods of the two end days are looked after, which is enough while the range touches
  // no more than two periods.
  for (const day of [from, to]) sheetOf(district, member, periodAt(district, member, day));
  return district
    .where('TimeSheetEntry', { employeeId: member.id })
    .filter(({ startDate }) => from <= startDate && startDate <= to);
}

/**
 * The state in which each action leaves the clock. Together with the table below it must name
 * every action, or a press would be refused or leave no state.
 */
const clockStates = {
  CLOCK_IN: 'CLOCKED_IN',
  SWITCH_JOBS: 'CLOCKED_IN',
  END_BREAK: 'CLOCKED_IN',
  START_BREAK: 'ON_BREAK',
  CLOCK_OUT: 'CLOCKED_OUT',
};
/**
 * Read by the state before the press. From a break one can clock out directly, but not switch
 * jobs.
 */
const allowedActions = {
  CLOCKED_OUT: ['CLOCK_IN'],
  CLOCKED_IN: ['CLOCK_OUT', 'START_BREAK', 'SWITCH_JOBS'],
  ON_BREAK: ['END_BREAK', 'CLOCK_OUT'],
};

/**
 * Makes the clock on first use. Only the id of the member is read, so saveEntries can pass a bare
 * object.
 */
export function clockOf(district, member) {
  return (
    district.get('Clock', member.id) ?? district.add('Clock', { id: member.id, state: 'CLOCKED_OUT', checkIns: {} })
  );
}

/** What somebody works on right now. */
export const runningEntry = (district, { state, entryId }) =>
  state === 'CLOCKED_OUT' ? undefined : district.get('TimeSheetEntry', entryId);

/** One press on the clock. It is written into the timesheet as it happens. */
export function pressClock(district, member, { action, clockTimeUtc, comment, ...work }) {
  const clock = clockOf(district, member);
  const now = toLocal(new Date(clockTimeUtc));
  if (district.get('Position', work.positionId)?.isCheckInOnly) {
    // The key holds position and day, so a second check-in on the same day replaces the first.
    // Neither the state of the clock nor the timesheet changes.
    clock.checkIns[`${work.positionId} ${dayOf(now)}`] = { checkInTimeLocal: now, locationId: work.locationId };
    return clock;
  }
  const entry = district.get('TimeSheetEntry', clock.entryId);
  // Who forgot to clock out on an earlier day can begin anew, and that end stays missing.
  const isForgotten = action === 'CLOCK_IN' && entry?.startDate < dayOf(now);
  const state = isForgotten ? 'CLOCKED_OUT' : clock.state;
  // Checked before anything is written, so a refused press leaves clock and entry as they were.
  const isAllowed = allowedActions[state].includes(action);
  if (!isAllowed) refuse('InvalidClockAction', 'The clock is already in this state. Load it again.');
  // Both actions allowed from a break, ending it and clocking out, have to close it first. A
  // forgotten break of an earlier day is not touched, since the state then reads as clocked out.
  if (state === 'ON_BREAK') {
    const lastBreak = entry.breaks.at(-1);
    Object.assign(lastBreak, { end: now, duration: minutesBetween(lastBreak.start, now) });
  }
  if (action === 'START_BREAK') entry.breaks.push(breakOf(district, { start: now }));
  const isSwitch = action === 'SWITCH_JOBS';
  // A switch ends the old entry and begins the new one at the same moment, so no minute is lost or
  // counted twice. The comment goes to both.
  if (action === 'CLOCK_OUT' || isSwitch) Object.assign(entry, { end: now, note: comment ?? entry.note });
  if (action === 'CLOCK_IN' || isSwitch) {
    const sheet = sheetOf(district, member, periodAt(district, member, dayOf(now)));
    // From here on the clock points to the new entry, which later breaks and the clocking out are
    // written to.
    clock.entryId = addEntry(district, sheet, {
      ...work,
      startDate: dayOf(now),
      start: now,
      note: comment,
      isClocked: true,
    }).id;
  }
  return Object.assign(clock, { state: clockStates[action], lastEvent: now });
}

/** A press on the clock that hangs in the school: the person goes on with what runs, or begins what is planned today. */
export function pressKiosk(district, email, action) {
  const members = district.where('OrgUser', { email });
  // One email can belong to several memberships. The one with a running entry goes first,
  // otherwise a clock-out could reach the wrong clock.
  const member = members.find((one) => runningEntry(district, clockOf(district, one))) ?? members[0];
  const running = runningEntry(district, clockOf(district, member));
  const [shift] = shiftsByDay(district, member, [district.today]).get(district.today);
  // Needs a running entry or a shift planned for today, as the position and the job come from one
  // of them.
  const { positionId, locationId, jobId, vacancyDetailId } = running ?? shift;
  const clockTimeUtc = new Date(district.now()).toISOString();
  return pressClock(district, member, { action, clockTimeUtc, positionId, locationId, jobId, vacancyDetailId });
}

/** Writes a forgotten start or end into an entry. */
export function correctPunch(district, member, entry, { start = entry.start, end = entry.end, note }) {
  const { startDate, endDate } = district.get('PayPeriod', entry.payPeriodId);
  // The day after the period still passes, as a shift begun on its last day can end after
  // midnight.
  const isOutside = (time) => time && (dayOf(time) < startDate || dayOf(time) > addDays(endDate, 1));
  const sheet = district.get('TimeSheet', entry.timeSheetId);
  if (sheetStatus(district, sheet) === 'APPROVED') refuse('TimeSheetLocked', 'This timesheet is approved already.');
  if (isOutside(start)) refuse('TimeEntryStartTimeNotWithinTimesheetStartAndEnd', 'The start is in another period.');
  if (isOutside(end)) refuse('TimeEntryEndTimeNotWithinTimesheetStartAndEnd', 'The end is in another period.');
  if (start && end && start >= end) {
    // The error names the time that was changed: with the start kept at 08:00, an end of 07:30 is
    // at fault; a start moved to 17:00 before an end of 16:00 is at fault itself. Equal times are
    // refused too.
    if (start === entry.start) refuse('TimeEntryEndTimeBeforeStartTime', 'The end lies before the start.');
    refuse('TimeEntryStartTimeAfterEndTime', 'The start lies after the end.');
  }
  district.change(entry, { start, end, note });
  const clock = clockOf(district, member);
  // Only the entry that the clock points to may stop it. Correcting an older one leaves today's
  // work running.
  if (end && clock.entryId === entry.id) Object.assign(clock, { state: 'CLOCKED_OUT', lastEvent: end });
}

/**
 * First and last day, both included, as entriesBetween expects its range.
 */
export const weekOf = (day) => [weekStart(day), addDays(weekStart(day), 6)];
export const sheetStatus = (district, sheet) => approvalStatus(district.get('ApprovalState', sheet.approvalStateId));
