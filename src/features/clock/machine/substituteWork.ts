import { readDate } from '#/core/time/dates';
import { type ClockStatusRecord, getRelevantStatus, isAtWork, type LoadedClock } from './currentClock';
import type { ClockAssignment, Memberships } from './serverData';

const dayOf = (time: string) => time.slice(0, 10);

/**
 * The server names the position and the school in which somebody works, and no assignment. It is the first there that
 * wasn't over when the work began. Where the next one began nearer to that time, it may be either.
 */
function findAssignments(assignments: readonly ClockAssignment[], { employeeId, clockedInInfo }: ClockStatusRecord) {
  const { positionId, locationId, clockInTimeLocal } = clockedInInfo ?? {};
  if (!clockInTimeLocal) return [];
  const day = dayOf(clockInTimeLocal);
  const own = assignments
    .filter((one) => one.employeeId === employeeId && one.positionId === positionId)
    .filter(({ startTime, endTime }) => dayOf(startTime) <= day && day <= dayOf(endTime));
  const atSchool = own.filter((one) => one.locationId === locationId);
  // The office may have moved it to another school meanwhile.
  const there = atSchool.length > 0 ? atSchool : own;
  const [first, ...others] = there.filter(({ endTime }) => endTime > clockInTimeLocal);
  if (!first) return there.slice(-1);
  const begin = readDate(clockInTimeLocal).getTime();
  const distance = ({ startTime }: ClockAssignment) => Math.abs(readDate(startTime).getTime() - begin);
  return [first, ...others.filter((one) => distance(one) <= distance(first))];
}

/**
 * What somebody is at work on as a substitute. Without an assignment, the office has called it off; of several, only the
 * person knows which it is.
 */
export function findSubstituteWork({ employees, substituteInfo }: Memberships, currentClock: LoadedClock) {
  const status = getRelevantStatus(currentClock.statuses);
  const { positionId, locationId } = status?.clockedInInfo ?? {};
  if (!isAtWork(currentClock) || !status || !positionId || substituteInfo.type === 'notASub') return undefined;
  const { employeeId } = status;
  const ownPositions = employees.type === 'nonEmpty' ? employees.byId[employeeId]?.effectivePositions.byId : undefined;
  if (!substituteInfo.substitutes.byId[employeeId] || ownPositions?.[positionId]) return undefined;
  const { oldAssignments } = substituteInfo;
  const currentAssignments = substituteInfo.type === 'active' ? substituteInfo.currentAssignments : [];
  const assignments = findAssignments([...oldAssignments, ...currentAssignments], status);
  return { employeeId, positionId, locationId, assignments };
}
