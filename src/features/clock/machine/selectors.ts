/*
 * Works out from the server data and the clock's state what to tell the person: the work they are
 * clocked in to, the status band, a forgotten end, the organisation that counts. Nothing here
 * changes state. Most answers start from the relevant one of the clock statuses, whose employeeId
 * and clockedInInfo then lead into the user data. While the clock reloads, the previous statuses
 * stand in, so that answers don't vanish meanwhile.
 */
import { format } from 'date-fns';
import { TimeEntryClockState } from '#/core/api/schema.generated';
import { readDate } from '#/core/time/dates';
import type { State } from './clockReducer';
import { ClockStatus, CurrentInfo } from './clockTypes';
import { type ClockStatusRecord, getRelevantStatus, isAtWork } from './currentClock';
import {
  type ActiveSubstitutes,
  type ClockEmployee,
  type ClockSubstitute,
  type CompletedServerData,
  type EmployeeServerData,
  getAssignmentLookups,
  type IdleSubstitutes,
  type ServerDataOf,
} from './serverData';

const getStatuses = ({ currentClock }: CompletedServerData | ServerDataOf<'reloadingClock'>) =>
  (currentClock.type === 'loaded' ? currentClock : currentClock.previous).statuses;

/** What the person is clocked in to. */
export function getCurrentInfo(
  serverData: CompletedServerData | ServerDataOf<'reloadingClock'>,
): CurrentInfo | undefined {
  const { userData } = serverData;
  const { employeeId, clockedInInfo } = getRelevantStatus(getStatuses(serverData)) ?? {};
  if (!employeeId || !clockedInInfo || userData.type === 'idleSubstitute') return undefined;
  const { positionId, jobId, locationId, vacancyDetailId } = clockedInInfo;
  // The assignment is tried first. With employeeAndSubstitute data, work that matches no
  // assignment falls through to the employee's positions; with activeSubstitute data there is no
  // employee table to fall through to, so the result is undefined.
  const asSubstitute = userData.type !== 'employee' && getSubInfo(userData.substituteInfo, vacancyDetailId);
  if (asSubstitute || userData.type === 'activeSubstitute') return asSubstitute || undefined;
  const employee = userData.employees.byId[employeeId];
  return employee && getEmployeeInfo(employee, positionId, jobId, locationId);
}

type Id = string | null | undefined;

/**
 * Job and location are looked up within the position, not across the employee. If one of the three
 * isn't found the result is undefined, so a caller doesn't get a partial set.
 */
export function getEmployeeInfo(employee: ClockEmployee, positionId: Id, jobId: Id, locationId: Id) {
  const position = employee.effectivePositions.byId[positionId ?? ''];
  const job = position?.jobs.byId[jobId ?? ''];
  const location = position?.locations.byId[locationId ?? ''];
  if (!position || !job || !location) return undefined;
  return CurrentInfo.upToLocation({
    positionName: position.positionType.name,
    jobName: job.name,
    locationName: location.name,
  });
}

/**
 * Searches old and current assignments together, since work may still be running for one that
 * began before today. Times come out on the twelve-hour clock: 13:30 becomes 1:30 PM.
 */
export function getSubInfo(substituteInfo: IdleSubstitutes | ActiveSubstitutes, vacancyDetailId: Id) {
  const assignment = getAssignmentLookups(substituteInfo).all.byVacancyDetailId[vacancyDetailId ?? ''];
  if (!assignment) return undefined;
  const { positionName, replacingEmployee, locationName, startTime, endTime, assignmentId } = assignment;
  return CurrentInfo.assignment({
    positionName,
    replacingEmployee,
    locationName,
    startTime: format(readDate(startTime), 'h:mm a'),
    endTime: format(readDate(endTime), 'h:mm a'),
    assignmentId,
  });
}

/** The end of the running work, where the server lists it among the missed punches: it began on an earlier day. */
export function findForgottenEnd({ currentClock }: CompletedServerData) {
  if (!isAtWork(currentClock)) return undefined;
  const { employeeId, clockedInInfo } = getRelevantStatus(currentClock.statuses) ?? {};
  // In an ISO time the first ten characters are the calendar day, so clock-ins at 08:00 and 08:02
  // of one day match.
  const dayOf = (time?: string | null) => time?.slice(0, 10);
  return currentClock.availableCorrections
    .filter((one) => one.__typename === 'MissedClockOut')
    .find((one) => one.employeeId === employeeId && dayOf(one.clockIn) === dayOf(clockedInInfo?.clockInTimeLocal));
}

/** Whether the running work has an end by now, which the status doesn't know of yet. */
export function isEndCorrected(state: State) {
  // Outside midFlow the answer is false. A correction of the forgotten end counts once its status
  // is complete or overtaken; any other status leaves the end open.
  const end = state.type === 'midFlow' ? findForgottenEnd(state.data.serverData) : undefined;
  return (
    state.type === 'midFlow' &&
    state.corrections.some(
      (one) => one.timeEntryId === end?.timeEntryId && /^(complete|overtaken)$/.test(one.state.status.type),
    )
  );
}

/**
 * Absent and empty differ: an empty list of employees or substitutes still counts as given, an
 * absent one doesn't.
 */
interface StatusSources {
  statuses?: readonly ClockStatusRecord[];
  employees?: readonly ClockEmployee[];
  substitutes?: readonly ClockSubstitute[];
}

/** The status band. Employees and substitutes are given only where the person may clock as such. */
export function getClockStatus({ statuses, employees, substitutes }: StatusSources): ClockStatus {
  if (!statuses) return ClockStatus.unknown();
  // One exempt membership or position lifts the network check for the whole band, even if the
  // others are bound to it.
  const mayClockAnywhere =
    substitutes?.some(({ ignoreIPRestrictions }) => ignoreIPRestrictions) ||
    employees?.some(({ effectivePositions }) =>
      Object.values(effectivePositions.byId).some(({ ignoreIPRestrictions }) => ignoreIPRestrictions),
    );
  // Comes before the idle case, so somebody who may clock as neither and is on a wrong network
  // gets noValidIps. An empty list of statuses passes the test too, since every holds for it.
  if (!mayClockAnywhere && statuses.every(({ ipIsValidForClock }) => !ipIsValidForClock)) {
    return ClockStatus.noValidIps();
  }
  if (!employees && !substitutes) return ClockStatus.idleSub();

  const { currentState, clockedInInfo } = getRelevantStatus(statuses) ?? {};
  const { clockInTimeLocal, lastClockEventTimeLocal } = clockedInInfo ?? {};
  // A break is timed from the last clock event, work from its clock-in. No relevant status leaves
  // currentState undefined and ends in the default.
  switch (currentState) {
    case TimeEntryClockState.OnBreak:
      return ClockStatus.onBreak({ since: readDate(lastClockEventTimeLocal ?? '') });
    case TimeEntryClockState.ClockedIn:
      return ClockStatus.clockedIn(clockInTimeLocal ? { since: readDate(clockInTimeLocal) } : {});
    case TimeEntryClockState.Invalid:
      return ClockStatus.unknown();
    default:
      return ClockStatus.clockedOut();
  }
}

/**
 * False only for somebody clocked in who has nothing to switch to. One position with two jobs
 * gives true; one position with a single job beside a check-in-only position gives false.
 */
export function getShowSwitchJobs({ userData }: EmployeeServerData, clockStatus: ClockStatus) {
  if (clockStatus.type !== 'clockedIn') return true;
  const positions = Object.values(userData.employees.byId)
    .flatMap(({ effectivePositions }) => Object.values(effectivePositions.byId))
    .filter(({ isCheckInOnly }) => !isCheckInOnly);
  return positions.length > 1 || positions.some(({ jobs }) => jobs.ids.length > 1);
}

const getRelevantOrgId = (statuses: readonly ClockStatusRecord[]) => getRelevantStatus(statuses)?.orgId;

/** The organisation whose settings hold now: the chosen one, or the one where the person last clocked. */
export function selectOrgId(state: State): string | undefined {
  switch (state.type) {
    case 'error':
      return state.fallback && getRelevantOrgId(getStatuses(state.fallback.serverData));
    case 'loading': {
      const { currentClock } = state.serverData;
      if (currentClock.type === 'loaded') return getRelevantOrgId(currentClock.statuses);
      return currentClock.type === 'reloading' ? getRelevantOrgId(currentClock.previous.statuses) : undefined;
    }
    default: {
      const { data } = state;
      switch (data.type) {
        case 'idleSubstitute':
        case 'activeSubstitute':
          return undefined;
        case 'completeSubstitute':
          return data.serverData.userData.substituteInfo.substitutes.byId[data.flow.employeeId]?.orgId;
        default: {
          const { flow, serverData } = data;
          if (flow.type === 'selectingOrgAssignment') return undefined;
          // These two steps carry no employeeId yet, so the last clocked membership decides. From
          // the position on, the chosen one does, even if the person last clocked elsewhere.
          return flow.type === 'none' || flow.type === 'selectingEmployee'
            ? getRelevantOrgId(getStatuses(serverData))
            : serverData.userData.employees.byId[flow.employeeId]?.orgId;
        }
      }
    }
  }
}
