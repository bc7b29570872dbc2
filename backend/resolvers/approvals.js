/*
 * Decides approval states of absences, vacancies and timesheets, and lists those of absences and
 * vacancies in an inbox. A decision opens the state, checks that it is pending and that the user
 * may decide it, records it, and for an absence then tells the next approvers or the employee. The
 * inbox and its count rest on the same canDecide as the decision does. The current step is found
 * by counting stepsDone.
 */
import { toUtc } from '../district/calendar.js';
import { approvalStatus, canDecide, comment, decide, isPending, stepsDone } from '../rules/approval.js';
import { announceNextStep, notify } from '../rules/notify.js';
import { refuse } from '../rules/refuse.js';
import { administratorOf } from '../rules/rights.js';
import { hasAny, page } from './lists.js';

/** What is to be decided, and who speaks in whose name: they differ while somebody is acted for. */
function openState(context, id) {
  const state = context.district.get('ApprovalState', id) ?? refuse('NotFound', 'There is nothing to decide.');
  const member = administratorOf(context, state.orgId);
  const who = { actingUser: context.user, actualUser: context.actualUser, actingOrgUserId: member?.id ?? null };
  return { state, who, member };
}

/**
 * Binds the action first, so approve and deny share all checks. decide runs once for everybody;
 * for a timesheet it repeats while the member isSuperUser and a step is open, so two open steps
 * take two turns within one request.
 */
const decideAs =
  (action) =>
  (context, { approvalStateId }) => {
    const { district } = context;
    const { state, who, member } = openState(context, approvalStateId);
    // Asked before the right to decide, so that whoever comes second learns that it is settled,
    // not that they lack the right.
    if (!isPending(approvalStatus(state))) refuse('AlreadyDecided', 'Somebody else has already decided this.');
    if (!canDecide(district, state, context.user)) refuse('NotAllowed', 'Others decide this step.');
    // Timesheets: the head office belongs to every group of approvers, and decides for all of them at once.
    do decide(district, state, action, who, district.now());
    while (state.timeSheetId && member?.isSuperUser && isPending(approvalStatus(state)));
    const absence = state.absenceId && district.get('Absence', state.absenceId);
    // Read anew, because decide has changed the state. With two steps, the first approval leads to
    // the next approvers and the second to the employee. Vacancies and timesheets have no absence
    // here and send nothing.
    if (absence && isPending(approvalStatus(state))) announceNextStep(district, absence);
    else if (absence) {
      const text = `Your absence was ${action === 'DENY' ? 'denied' : 'approved'}.`;
      notify(district, district.get('Employee', absence.employeeId), 'EMPLOYEE', text, absence);
    }
    return state;
  };
const approve = decideAs('APPROVE');
const deny = decideAs('DENY');

function addComment(context, input) {
  const { state, who } = openState(context, input.approvalStateId);
  return { state, comment: comment(context.district, state, input, who, context.district.now()) };
}

const objectOf = (district, { absenceId, vacancyId }) =>
  absenceId ? district.get('Absence', absenceId) : vacancyId && district.get('Vacancy', vacancyId);

/** The absences and vacancies that wait for somebody's decision, or those that have had one of their group. */
const statesOf = ({ district, user }, orgId, isWaiting) => {
  const [member] = district.where('OrgUser', { userId: user.id, orgId });
  const isOfGroup = (decision) =>
    user.isSystemAdministrator || decision.approverGroupHeaderId === member?.approverGroupId;
  // A state counts while its absence or vacancy still points to it, so one that was replaced drops
  // out. Timesheets drop out too, as objectOf finds nothing for them, and inboxItem relies on
  // that.
  return district
    .where('ApprovalState', { orgId })
    .filter((state) => objectOf(district, state)?.approvalStateId === state.id)
    .filter((state) => {
      const isWaitingForThem = canDecide(district, state, user);
      return isWaiting ? isWaitingForThem : !isWaitingForThem && state.decisions.some(isOfGroup);
    });
};

function inboxItem(district, state) {
  const { id, employeeId, positionId, details } = objectOf(district, state);
  const employee = employeeId && district.get('Employee', employeeId);
  const reasons = employee
    ? details.flatMap((day) => day.reasonUsages.map((usage) => district.get('AbsenceReason', usage.absenceReasonId)))
    : details.map((day) => district.get('VacancyReason', day.vacancyReasonId));
  // details must hold at least one day, in date order: the start comes from the first and the end
  // from the startDate of the last. An absence without positionId takes the employee's first
  // position.
  return {
    id,
    objectTypeId: employee ? 'ABSENCE' : 'VACANCY',
    isNormalVacancy: !employee,
    teacherFirstName: employee?.firstName ?? null,
    teacherLastName: employee?.lastName ?? null,
    positionTitle: district.get('Position', positionId ?? employee.positionIds[0]).title,
    startDate: details[0].startDate,
    endDate: details.at(-1).startDate,
    reasons: [...new Set(reasons)],
    numComments: state.comments.length,
    changedUtc: toUtc(state.changedLocal),
  };
}

const groupName = (district, step) => district.get('ApproverGroupHeader', step.approverGroupHeaderId).name;
const orgUser = {
  actingOrgUser: ({ actingOrgUserId: id }, _, { district }) => (id ? district.get('OrgUser', id) : null),
  createdUtc: ({ createdLocal }) => toUtc(createdLocal),
};

export const approvals = {
  ApprovalMutations: {
    approve: (_, { approvalState }, context) => approve(context, approvalState),
    deny: (_, { approvalState }, context) => deny(context, approvalState),
    comment: (_, { approvalComment }, context) => addComment(context, approvalComment).state,
    approveTimeV2List: (_, { approvalStates }, context) => approvalStates.map((state) => approve(context, state)),
    denyTimeV2List: (_, { approvalStates }, context) => approvalStates.map((state) => deny(context, state)),
    commentTimeV2: (_, { approvalComment }, context) => addComment(context, approvalComment).comment,
  },
  VacancyQueries: {
    // includePastDecisions swaps the list rather than adding to it. Sorting comes before paging,
    // the latest change first.
    approvalInboxV2: (_, { orgId, includePastDecisions, ...paging }, context) =>
      page(
        statesOf(context, orgId, !includePastDecisions)
          .map((state) => inboxItem(context.district, state))
          .sort((a, b) => b.changedUtc.localeCompare(a.changedUtc)),
        paging,
      ),
    countOfAbsVacNeedingApproval: (_, { orgId }, context) => statesOf(context, orgId, true).length,
    // One day must meet all conditions by itself. For the 10th to the 12th, a vacancy on the 9th
    // and 10th is kept through its second day. A missing bound is open.
    vacanciesForApprovalContext: (_, { orgId, locationIds, fromDate, toDate }, { district }) =>
      district
        .where('Vacancy', { orgId })
        .filter(({ details }) =>
          details.some(
            (day) =>
              (!fromDate || fromDate <= day.startDate) &&
              (!toDate || day.startDate <= toDate) &&
              hasAny(locationIds, day.locationId),
          ),
        ),
  },
  ApprovalState: {
    approvalStatusId: approvalStatus,
    canApprove: (state, _, { district, user }) => canDecide(district, state, user),
    relatedObjectId: ({ absenceId, vacancyId }) => absenceId ?? vacancyId ?? null,
    approvalWorkflowId: ({ orgId }) => orgId,
    approvalWorkflow: ({ orgId, steps }) => ({ id: orgId, name: 'School, then human resources', steps }),
    // The count of finished steps is the index of the current one: with two steps, one done gives
    // steps[1], and both done gives undefined, hence null.
    currentStepId: (state) => state.steps[stepsDone(state).length]?.stepId ?? null,
    completedSteps: stepsDone,
    // The added 1 skips the current step: with three steps and one done, the third alone is left.
    nextSteps: (state) => (isPending(approvalStatus(state)) ? state.steps.slice(stepsDone(state).length + 1) : []),
    // Pending must be asked first, as a state with all steps done has no step at this index for
    // groupName to read.
    pendingApproverGroupHeaderName: (state, _, { district }) =>
      isPending(approvalStatus(state)) ? groupName(district, state.steps[stepsDone(state).length]) : null,
    deniedApproverGroupHeaderName(state, _, { district }) {
      const denied = state.decisions.find((decision) => decision.approvalActionId === 'DENY');
      return denied ? groupName(district, denied) : null;
    },
    approvedApproverGroupHeaderNames: (state, _, { district }) =>
      stepsDone(state).map((step) => groupName(district, step)),
    createdUtc: ({ createdLocal }) => toUtc(createdLocal),
    changedUtc: ({ changedLocal }) => toUtc(changedLocal),
  },
  ApprovalComment: orgUser,
  ApprovalDecision: orgUser,
};
