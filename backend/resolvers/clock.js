/*
 * Takes punches at the time clock, corrects missed ones and tells where a member stands. Two forms
 * of the clock share the state from clockOf: createV2 hands its event to pressClock and answers
 * with clockState, while create speaks in directions and answers with classicClock. Both answers
 * are read after the punch, from the running entry and the last event. Corrections go through
 * correctPunch, and what was said with a correction is saved afterwards. Check-ins for positions
 * without a clock come from the same clock state.
 */
import { addDays, toLocal } from '../district/calendar.js';
import { membershipsOf } from '../rules/jobs.js';
import { refuse } from '../rules/refuse.js';
import { actFor } from '../rules/rights.js';
import { positionsOf } from '../rules/schedule.js';
import {
  addEntry,
  clockOf,
  correctPunch,
  entriesBetween,
  paidMinutes,
  periodAt,
  pressClock,
  runningEntry,
  sheetOf,
  shiftsByDay,
  weekOf,
} from '../rules/time.js';
import { missedPunches, roundedTimes, total } from './sheetView.js';
import { saveNote } from './timesheets.js';

const isTracked = (district, member) => positionsOf(district, member).some((position) => position.timeIsTracked);

/** Whether the phone's network may be used for an organisation's clock. */
const isNetworkValid = (district, { orgId }) => !district.get('Organization', orgId).refusesNetwork;

function clockState({ district }, member) {
  const clock = clockOf(district, member);
  const { today } = district;
  // The running entry is recognised by identity in the week's list, so both lookups must hand out
  // the same object. Its end is set to the last event for the sums: clocked in at 08:00 with
  // nothing since, it adds 0 minutes.
  const entry = runningEntry(district, clock);
  const week = entriesBetween(district, member, ...weekOf(today));
  // The app counts on from the last event by itself.
  const minutes = (one) => (one === entry ? paidMinutes({ ...one, end: clock.lastEvent }) : paidMinutes(one));
  const shifts = shiftsByDay(district, member, [today]).get(today);
  return {
    id: member.id,
    orgId: member.orgId,
    employeeId: member.id,
    currentState: clock.state,
    expectedAction: { CLOCKED_OUT: 'CLOCK_IN', CLOCKED_IN: 'CLOCK_OUT', ON_BREAK: 'END_BREAK' }[clock.state],
    totalWorkTimeForDayMinutes: total(
      week.filter(({ startDate }) => startDate === today),
      minutes,
    ),
    totalWorkTimeForWeekMinutes: total(week, minutes),
    ipIsValidForClock: isNetworkValid(district, member),
    daySchedule: { id: `${member.id}${today}`, date: today, dailyExpectations: [], shifts },
    clockedInInfo: entry
      ? { ...entry, clockInTimeLocal: entry.start, lastClockEventTimeLocal: clock.lastEvent }
      : { lastClockEventTimeLocal: clock.lastEvent ?? null },
  };
}

/** Where somebody stands who isn't clocked in: on a day without a clock event, only the schedule can tell. */
function guessDirections(district, member, { lastEvent }) {
  const { today } = district;
  // Called when no entry is running, so an event today means that work has ended and the next move
  // is in.
  if (lastEvent?.startsWith(today)) return ['OUT', 'IN'];
  const [shift] = shiftsByDay(district, member, [today]).get(today);
  if (!shift) return ['UNSPECIFIED', 'UNSPECIFIED'];
  // Some are at work by now, and have forgotten to say so.
  return member.forgetsClock && shift.startTimeLocal < district.now() ? ['UNSPECIFIED', 'OUT'] : ['OUT', 'IN'];
}

function classicClock(context) {
  const { district, user } = context;
  // The first employee membership speaks for the user; without one there is no classic clock, and
  // the answer is null.
  const member = membershipsOf(district, user).find((one) => one.isEmployee);
  if (!member) return null;
  const clock = clockOf(district, member);
  const entry = runningEntry(district, clock);
  // A running entry settles the matter; the schedule is asked only without one.
  const [currentStatus, nextAction] = entry ? ['IN', 'OUT'] : guessDirections(district, member, clock);
  return {
    ...entry,
    currentStatus,
    nextAction,
    validIpAddress: isNetworkValid(district, member),
    clockedInTime: entry?.start ?? null,
  };
}

/** The classic clock also takes the end of work whose start was forgotten. */
function clockOutOnly(district, member, { clockTimeUtc, comment, ...work }) {
  // The day is cut from local time, not UTC: a punch at 01:00 UTC can belong to the evening
  // before, and so to another sheet.
  const end = toLocal(new Date(clockTimeUtc));
  const startDate = end.slice(0, 10);
  const sheet = sheetOf(district, member, periodAt(district, member, startDate));
  addEntry(district, sheet, { ...work, startDate, start: null, end, note: comment, isClocked: true });
  // pressClock is not involved here, so the event is noted by hand. guessDirections needs it to
  // tell that today's work has ended.
  clockOf(district, member).lastEvent = end;
}

/** What somebody says at the clock stands with the entry. */
function saveComment(context, member, entry, note) {
  if (!entry || !note) return;
  saveNote(context, member, entry.notes, { timeSheetId: entry.timeSheetId, timeEntryId: entry.id, note });
}

/**
 * Substitutes count without further question, other members if one of their positions is tracked.
 */
const clockMembers = ({ district }, userId) =>
  membershipsOf(district, { id: userId }).filter(
    (member) => member.isReplacementEmployee || isTracked(district, member),
  );

function checkInState({ district }, member) {
  const { checkIns } = clockOf(district, member);
  // The empty row comes first and is overlaid by a saved check-in, if there is one. Its key joins
  // position id and today's date, so yesterday's check-in finds no match and the day starts with
  // null.
  const scheduled = positionsOf(district, member)
    .filter((position) => position.isCheckInOnly)
    .map((position) => ({
      positionId: position.id,
      locationId: position.locationIds[0],
      checkInTimeLocal: null,
      ipIsValidForCheckIn: isNetworkValid(district, member),
      ...checkIns[`${position.id} ${district.today}`],
    }));
  const checkedInPositions = scheduled.filter((one) => one.checkInTimeLocal).map(({ positionId }) => positionId);
  return { orgId: member.orgId, employeeId: member.id, scheduled, unscheduled: [], all: scheduled, checkedInPositions };
}

export const clock = {
  TimeSheetQueries: {
    currentClockStatesForUser: (_, { userId }, context) =>
      clockMembers(context, userId).map((member) => clockState(context, member)),
    todaysCheckInStatesForUser: (_, { userId }, context) =>
      membershipsOf(context.district, { id: userId })
        .filter((member) => member.isEmployee)
        .map((member) => checkInState(context, member)),
    todaysCheckInStateForEmployee: (_, { employeeId }, context) =>
      checkInState(context, context.district.get('Employee', employeeId)),
  },
  TimeSheetMutations: {
    missingClockEventCorrection(_, { employeeId, timeEntryId, exceptionReason, correctedValue, note }, context) {
      const { district } = context;
      const member = actFor(context, employeeId);
      const entry =
        district.get('TimeSheetEntry', timeEntryId) ?? refuse('NotFound', 'This entry does not exist any more.');
      const { contractId } = district.get('Position', entry.positionId);
      // Work on an assignment may be corrected without a comment; other work follows the contract
      // of its position. Both refusals come before correctPunch, so a refused correction leaves
      // the entry as it was.
      const mode = entry.assignmentId
        ? 'ALLOWED_NO_COMMENT_REQUIRED'
        : district.get('Contract', contractId).correctedTimeEntryMode;
      if (mode === 'NOT_ALLOWED') refuse('EmployeeCannotCorrectTimeEntries', 'Please ask your school office.');
      if (mode === 'ALLOWED_COMMENT_REQUIRED' && !note) refuse('MissingRequiredComment', 'A comment is required.');
      // A trailing Z marks UTC and is converted; anything else is taken as local time already.
      const time = correctedValue.endsWith('Z') ? toLocal(new Date(correctedValue)) : correctedValue;
      // Any reason other than MISSED_CLOCK_IN sets the end.
      const isStart = exceptionReason === 'MISSED_CLOCK_IN';
      correctPunch(district, member, entry, { ...(isStart ? { start: time } : { end: time }), note });
      saveComment(context, member, entry, note);
      return true;
    },
  },
  ClockEventMutations: {
    createV2(_, { clockEvent }, context) {
      const member = actFor(context, clockEvent.employeeId);
      const { entryId } = pressClock(context.district, member, clockEvent);
      // pressClock returns the id of the entry concerned, so the comment can be kept with it.
      saveComment(context, member, context.district.get('TimeSheetEntry', entryId), clockEvent.comment);
      return clockState(context, member);
    },
    create(_, { clockEvent: { intendedDirection, ...event } }, context) {
      const { district } = context;
      const member = actFor(context, event.employeeId);
      const isOut = intendedDirection === 'OUT';
      // Out without a running entry is recorded as an end alone. Anything but OUT counts as
      // clocking in.
      if (isOut && !runningEntry(district, clockOf(district, member))) clockOutOnly(district, member, event);
      else pressClock(district, member, { ...event, action: isOut ? 'CLOCK_OUT' : 'CLOCK_IN' });
      // Built after the punch, so clockInStatus already reflects it.
      return {
        id: district.newId('ClockEvent'),
        clockTimeLocal: district.now(),
        clockInStatus: classicClock(context),
      };
    },
  },
  UserQueries: { clockInStatus: (_, __, context) => classicClock(context) },
  TimeEntryQueries: {
    userCorrectableTimeEntries: (_, { userId }, context) => {
      const { district } = context;
      return clockMembers(context, userId).flatMap((member) =>
        missedPunches(district, entriesBetween(district, member, addDays(district.today, -7), district.today)).map(
          ({ id, startDate, reason }) => {
            const entry = district.get('TimeSheetEntry', id);
            // The same list of times serves the start and the end; exceptionReason and __typename
            // tell which of the two is missing.
            const [{ times }] = roundedTimes(id);
            return {
              __typename: reason === 'MISSED_CLOCK_IN' ? 'MissedClockIn' : 'MissedClockOut',
              ...entry,
              timeEntryId: id,
              timeEntryStartDate: `${startDate}T00:00:00`,
              exceptionReason: reason,
              clockIn: entry.start,
              clockOut: entry.end,
              expectedClockIn: entry.startTimeLocal,
              expectedClockOut: entry.endTimeLocal,
              validStartTimeMinutes: times,
              validEndTimeMinutes: times,
            };
          },
        ),
      );
    },
  },
};
