import { positionsOf } from '../rules/schedule.js';

export const clockFinders = (district) => ({
  /** Somebody who keeps their time in an organisation, and nothing else: the user. The first has the V2 clock. */
  timeKeeper(organisation) {
    const [{ id: orgId }] = district.where('Organization', { name: organisation });
    const member = district
      .where('OrgUser', { orgId, isEmployee: true, isAdmin: false, isReplacementEmployee: false, active: true })
      .find((one) => positionsOf(district, one).every(({ timeIsTracked }) => timeIsTracked));
    return member && district.get('User', member.userId);
  },
  /** Somebody who substitutes in an organisation, and belongs to it in no other way, nor to another: the user. */
  onlySubstitute(organisation) {
    const [{ id: orgId }] = district.where('Organization', { name: organisation });
    const member = district
      .where('OrgUser', { orgId, isReplacementEmployee: true, isEmployee: false, isAdmin: false, active: true })
      .find(({ userId }) => district.where('OrgUser', { userId }).length === 1);
    return member && district.get('User', member.userId);
  },
});
