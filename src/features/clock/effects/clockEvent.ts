/*
 * Turns a confirmed choice into the input of a clock event, and finds out later whether such an
 * event took effect. The second part compares what was known before sending with what is known
 * now, so the caller has to keep the earlier snapshot. A new check-in is proof by itself;
 * otherwise the status must have changed, must fit the action and must not belong to other work.
 */
import { ClockEventAction, type ClockEventInput, TimeEntryClockState } from '#/core/api/schema.generated';
import { autoFillCurrentAssignment, type CheckInRecord, type ClockStatusRecord, type State } from '../machine';

type Submitting = Extract<State, { type: 'submitting' }>;

/** What is sent for a confirmed choice; nothing when its membership is unknown. */
export function toClockEvent({ data, comment: { comment } }: Submitting, now: Date): ClockEventInput | undefined {
  const clockTimeUtc = now.toISOString();
  if (data.type === 'completeEmployee') {
    const { action, employeeId, positionId, jobId, locationId } = data.flow;
    const orgId = data.serverData.userData.employees.byId[employeeId]?.orgId;
    return orgId ? { action, employeeId, orgId, positionId, jobId, locationId, clockTimeUtc, comment } : undefined;
  }
  const { action, employeeId, vacancyDetailId } = data.flow;
  const { substitutes, oldAssignments, currentAssignments } = data.serverData.userData.substituteInfo;
  // Without the membership there is no orgId, and nothing is sent. A missing assignment is milder:
  // the event still goes out, with positionId and locationId undefined.
  const orgId = substitutes.byId[employeeId]?.orgId;
  const { positionId, locationId } =
    autoFillCurrentAssignment(data.serverData, action) ??
    [...oldAssignments, ...currentAssignments].find((one) => one.vacancyDetailId === vacancyDetailId) ??
    {};
  return orgId
    ? { action, orgId, employeeId, vacancyDetailId, positionId, locationId, clockTimeUtc, comment }
    : undefined;
}

interface Known {
  statuses: readonly ClockStatusRecord[];
  checkInState: readonly CheckInRecord[];
}

/** The state that each action leads to. */
const stateAfter: { readonly [Action in ClockEventAction]?: TimeEntryClockState } = {
  [ClockEventAction.ClockIn]: TimeEntryClockState.ClockedIn,
  [ClockEventAction.SwitchJobs]: TimeEntryClockState.ClockedIn,
  [ClockEventAction.EndBreak]: TimeEntryClockState.ClockedIn,
  [ClockEventAction.StartBreak]: TimeEntryClockState.OnBreak,
  [ClockEventAction.ClockOut]: TimeEntryClockState.ClockedOut,
};

/** What a clock event is for. */
const workParts = ['positionId', 'jobId', 'locationId', 'vacancyDetailId'] as const;

/** The status that a clock event has led to; nothing when the server doesn't know the event. */
export function findCarriedOut(event: ClockEventInput, before: Known, now: Known): ClockStatusRecord | undefined {
  const { employeeId, action, positionId } = event;
  const isOwn = (record: { employeeId: string | null }) => record.employeeId === employeeId;
  const status = now.statuses.find(isOwn);
  if (!status) return undefined;
  const isCheckedIn = ({ checkInState }: Known) =>
    Boolean(positionId && checkInState.find(isOwn)?.checkedInPositions?.includes(positionId));
  // A check-in can leave the clock status as it was, so it has to be looked for before the
  // statuses are compared. A position that was checked in before proves nothing.
  if (isCheckedIn(now) && !isCheckedIn(before)) return status;

  const old = before.statuses.find(isOwn);
  // Rounded, two events may have the same time.
  const parts = ['lastClockEventTimeLocal', ...workParts] as const;
  // Without an earlier status, old is undefined and the first comparison is already true, so the
  // parts are never read from it.
  const hasChanged =
    status.currentState !== old?.currentState ||
    parts.some((part) => status.clockedInInfo?.[part] !== old.clockedInInfo?.[part]);
  // After clocking out no work is running, so what the status still names can't contradict the
  // event.
  const running = status.currentState === TimeEntryClockState.ClockedOut ? undefined : status.clockedInInfo;
  // Parts are compared where both sides name them. With "guard" running and "cook" sent it is
  // other work; with no locationId in the event, any running location will do.
  const isOtherWork = workParts.some((part) => running?.[part] && event[part] && running[part] !== event[part]);
  // An action that stateAfter doesn't list gives undefined here, which matches no state.
  return hasChanged && !isOtherWork && status.currentState === stateAfter[action] ? status : undefined;
}
