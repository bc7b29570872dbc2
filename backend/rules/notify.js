import { toUtc } from '../district/calendar.js';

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

export function notifyAdministrators(district, orgId, content, object) {
  for (const member of district.where('OrgUser', { orgId, isAdmin: true, active: true })) {
    notify(district, member, 'ADMINISTRATOR', content, object);
  }
}
