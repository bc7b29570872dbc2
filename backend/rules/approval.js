/** The steps that everything goes through which needs an approval: first the school, then human resources. */
export function startApproval(district, orgId, object, createdLocal) {
  const state = {
    orgId,
    ...object,
    createdLocal,
    changedLocal: createdLocal,
    steps: district.where('ApproverGroupHeader', { orgId }).map(({ id }, index, groups) => ({
      stepId: String(index + 1),
      isFirstStep: index === 0,
      isLastStep: index === groups.length - 1,
      approverGroupHeaderId: id,
      onApproval: index < groups.length - 1 ? [{ goto: String(index + 2), criteria: null }] : [],
    })),
    decisions: [],
    comments: [],
  };
  return district.add('ApprovalState', state, Object.values(object));
}

const taken = (state, action) => state.decisions.filter((decision) => decision.approvalActionId === action);
export const stepsDone = (state) => state.steps.slice(0, taken(state, 'APPROVE').length);

export function approvalStatus(state) {
  if (!state) return 'NO_APPROVAL_REQUIRED';
  if (taken(state, 'DENY').length > 0) return 'DENIED';
  const done = stepsDone(state).length;
  if (done === 0) return 'APPROVAL_REQUIRED';
  return done < state.steps.length ? 'PARTIALLY_APPROVED' : 'APPROVED';
}

/** Whoever was denied an absence comes to work. */
export const isDenied = (district, { approvalStateId }) =>
  approvalStatus(district.get('ApprovalState', approvalStateId)) === 'DENIED';

export const isPending = (status) => status === 'APPROVAL_REQUIRED' || status === 'PARTIALLY_APPROVED';

/** Whether somebody may take the next step. Those of absences and vacancies have a group of administrators each. */
export function canDecide(district, state, user) {
  if (!isPending(approvalStatus(state))) return false;
  if (user.isSystemAdministrator) return true;
  const { approverGroupHeaderId } = state.steps[stepsDone(state).length];
  return district
    .where('OrgUser', { userId: user.id, orgId: state.orgId, isAdmin: true })
    .some((member) => state.timeSheetId || member.approverGroupId === approverGroupHeaderId);
}

/** Asks for an approval where one is needed. What was denied and is saved again is submitted anew. */
export function askApproval(district, record, isNeeded, object, now) {
  const state = district.get('ApprovalState', record.approvalStateId);
  if (state && approvalStatus(state) !== 'DENIED') return;
  record.approvalStateId = isNeeded ? startApproval(district, record.orgId, object, now).id : null;
}

/** Who decides or comments, when it is done in no other's name. */
export function asMember(district, { id, userId }) {
  const user = district.get('User', userId);
  return { actingUser: user, actualUser: user, actingOrgUserId: id };
}

export function decide(district, state, approvalActionId, who, now) {
  const step = state.steps[stepsDone(state).length];
  state.decisions.push({
    id: district.newId('ApprovalDecision', state.id),
    stepId: step.stepId,
    approverGroupHeaderId: step.approverGroupHeaderId,
    approvalActionId,
    createdLocal: now,
    ...who,
  });
  return district.change(state, { changedLocal: now });
}

export function comment(district, state, { comment: text = '', commentIsPublic = true }, who, now) {
  const step = state.steps[Math.min(stepsDone(state).length, state.steps.length - 1)];
  const added = {
    id: district.newId('ApprovalComment', state.id),
    approvalStateId: state.id,
    stepId: step.stepId,
    comment: text,
    commentIsPublic,
    createdLocal: now,
    ...who,
  };
  state.comments.push(added);
  return added;
}
