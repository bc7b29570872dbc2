import { toUtc } from '../district/calendar.js';
import { canDecide } from './approval.js';

export const fullName = ({ firstName, lastName }) => `${firstName} ${lastName}`;

const typeOf = (object) => (object.vacancyId ? 'ASSIGNMENT' : object.positionId ? 'VACANCY' : 'ABSENCE');

/** Puts a line about an assignment, a vacancy or an absence into the notification list of one member. */
export const notify = (district, { orgId, userId }, forOrgUserRole, content, object) =>
  district.add(
    'InAppNotification',
    {
      orgId,
      userId,
      forOrgUserRole,
      title: 'Velmora',
      content,
      objectTypeId: typeOf(object),
      objectKey: object.id,
      isLinkable: true,
      createdUtc: toUtc(district.now()),
      viewed: false,
    },
    [userId, forOrgUserRole, object.id],
  );

const administratorsOf = (district, orgId) => district.where('OrgUser', { orgId, isAdmin: true, active: true });

export function notifyAdministrators(district, orgId, content, object) {
  for (const member of administratorsOf(district, orgId)) notify(district, member, 'ADMINISTRATOR', content, object);
}

const waitsFor = (district, { approvalStateId }, { userId }) => {
  const state = district.get('ApprovalState', approvalStateId);
  return Boolean(state) && canDecide(district, state, district.get('User', userId));
};

/** What an administrator is told of an absence: most of all, that it waits for them. */
export function announceAbsence(district, absence, member) {
  const name = fullName(district.get('Employee', absence.employeeId));
  const isWaiting = waitsFor(district, absence, member);
  const text = isWaiting ? `The absence of ${name} waits for your approval.` : `${name} has a new absence.`;
  return notify(district, member, 'ADMINISTRATOR', text, absence);
}

export function announceNewAbsence(district, absence) {
  for (const member of administratorsOf(district, absence.orgId)) announceAbsence(district, absence, member);
}

/** After each step others have to decide. */
export function announceNextStep(district, absence) {
  for (const member of administratorsOf(district, absence.orgId)) {
    if (waitsFor(district, absence, member)) announceAbsence(district, absence, member);
  }
}
