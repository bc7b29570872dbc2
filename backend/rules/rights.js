import { refuse } from './refuse.js';

/** The membership in whose name somebody acts: one's own, or anybody's for whom one is an administrator. */
export function actFor({ district, user }, memberId) {
  const member = district.get('OrgUser', memberId) ?? refuse('NotFound', 'There is no such person.');
  if (member.userId !== user.id) administratorOf({ district, user }, member.orgId);
  return member;
}

export function administratorOf({ district, user }, orgId) {
  const [own] = district.where('OrgUser', { userId: user.id, orgId });
  if (!own?.isAdmin && !user.isSystemAdministrator) refuse('NotAllowed', 'You are not allowed to do this.');
  return own;
}
