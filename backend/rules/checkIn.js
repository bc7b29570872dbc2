/*
 * Builds the administrators' view of who should be at work on a date and who came. For each
 * position valid on that date, checkInRow gets the expected shifts, then the times of arrival and
 * leaving, and derives a status from the two. Recorded times come first; where there are none,
 * arrivals are made up by chance from the shifts. An absence that was not denied overrides all of
 * this.
 */
import { time, toLocal } from '../district/calendar.js';
import { createChance } from '../district/chance.js';
import { isDenied } from './approval.js';
import { isClosedDay, minutesOf, shiftOf, workDay } from './schedule.js';
import { clockOf } from './time.js';

/** When those work who have no bell schedule, by their position type. */
const shortShifts = {
  'Crossing guard': [
    [time(7, 15), time(8, 15)],
    [time(14, 45), time(15, 30)],
  ],
  'Lunch supervisor': [[time(11), time(12, 30)]],
};

function shiftsOf(district, position, date) {
  const day = workDay(district, position, date);
  // A workday with periods becomes one shift from the first start to the last end, breaks
  // included.
  if (day) return [shiftOf(date, { startTime: day.periods[0].startTime, endTime: day.periods.at(-1).endTime })];
  const { name } = district.get('PositionType', position.positionTypeId);
  // Not everybody helps out every day.
  const isFree = isClosedDay(district, position, date) || createChance('free day', position.id, date).happens(0.1);
  // A position type that shortShifts does not list has no shifts.
  return isFree ? [] : (shortShifts[name] ?? []).map(([startTime, endTime]) => shiftOf(date, { startTime, endTime }));
}

/** When somebody came and left: by the clock, and who did not use it came as people mostly do. */
function timesOf(district, member, position, shifts, date) {
  // Time sheet entries win over a check-in, and a check-in over made-up times. A check-in has no
  // end, so its outTime becomes null.
  const clocked = district.where('TimeSheetEntry', { employeeId: member.id, startDate: date, positionId: position.id });
  if (clocked.length > 0) return clocked;
  const checkIn = clockOf(district, member).checkIns[`${position.id} ${date}`];
  if (checkIn) return [{ start: checkIn.checkInTimeLocal, locationId: checkIn.locationId }];

  const chance = createChance('check-in', position.id, date);
  const came = shifts.filter(() => chance.happens(0.85));
  // Somebody steps in on a free day, and somebody goes to another school than their own.
  const isOpen = !isClosedDay(district, position, date);
  if (shifts.length === 0 && isOpen && chance.happens(0.3))
    came.push(shiftOf(date, { startTime: time(8), endTime: time(9) }));
  const schools = district.where('Location', { orgId: member.orgId });
  const locationId = chance.happens(0.03) ? chance.oneOf(schools).id : undefined;
  // The step is 300,000 ms, or five minutes: a draw of -2 turns 8:00 into 7:50.
  const shift = (local) => toLocal(new Date(Date.parse(local) + chance.from(-2, 1) * 300_000));
  // Arrivals later than now are left out, and an end that is still to come is null, so the list
  // never shows the future.
  return came
    .map(({ startTimeLocal, endTimeLocal }) => ({ start: shift(startTimeLocal), end: shift(endTimeLocal) }))
    .filter(({ start }) => start <= district.now())
    .map(({ start, end }) => ({ start, end: end <= district.now() ? end : null, locationId }));
}

/**
 * The order matters: one arrival at a school outside the position's own makes the whole position
 * INVALID. Without arrivals it is MISSING only once a shift has begun.
 */
function statusOf(district, position, shifts, times) {
  const isElsewhere = ({ locationId }) => locationId && !position.locationIds.includes(locationId);
  if (times.some(isElsewhere)) return 'INVALID';
  if (times.length > 0) return shifts.length > 0 ? 'CHECKED_IN' : 'CHECKED_IN_UNSCHEDULED';
  return shifts.some(({ startTimeLocal }) => startTimeLocal < district.now()) ? 'MISSING' : 'NOT_CHECKED_IN';
}

/** One employee's day for the administrators' list. */
export function checkInRow(district, member, date) {
  // An absence for just a part of the day counts for the whole date: each position shows ABSENCE
  // and no times.
  const absence = district
    .where('Absence', { employeeId: member.id })
    .find((one) => one.details.some(({ startDate }) => startDate === date) && !isDenied(district, one));
  const positions = member.positionIds
    .map((id) => district.get('Position', id))
    .filter(({ startDate, endDate }) => startDate <= date && date <= endDate)
    .map((position) => {
      const shifts = shiftsOf(district, position, date);
      const times = absence ? [] : timesOf(district, member, position, shifts, date);
      // Times without a locationId fall back to the first location of the position.
      const place = (locationId = position.locationIds[0]) => ({
        locationId,
        locationName: district.get('Location', locationId).name,
      });
      // Arrivals are paired with shifts by their place in the list: with two shifts and three
      // arrivals the indexes are [0], [1] and []. Cutting off the first 11 characters leaves the
      // time without its date.
      return {
        positionId: position.id,
        title: position.title,
        checkInStatus: absence ? 'ABSENCE' : statusOf(district, position, shifts, times),
        allowedLocations: position.locationIds.map((id) => district.get('Location', id)),
        schedule: shifts.map((shift) => ({
          ...place(),
          startTime: shift.startTimeLocal.slice(11),
          endTime: shift.endTimeLocal.slice(11),
          duration: minutesOf(shift),
        })),
        times: times.map(({ start, end, locationId }, index) => ({
          ...place(locationId),
          inTime: start?.slice(11) ?? null,
          outTime: end?.slice(11) ?? null,
          scheduleInfoIndexes: index < shifts.length ? [index] : [],
        })),
      };
    });
  return {
    employeeId: member.id,
    firstName: member.firstName,
    lastName: member.lastName,
    present: positions.some(({ times }) => times.length > 0),
    absence: absence ? { absenceId: absence.id } : null,
    positions,
  };
}
