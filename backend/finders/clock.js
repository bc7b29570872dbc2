import { positionsOf } from '../rules/schedule.js';

export const clockFinders = (district) => ({
  /** Somebody who keeps their time in an organisation, and nothing else: the user. The first has the newer clock. */
  timeKeeper(organisation) {
    const [{ id: orgId }] = district.where('Organization', { name: organisation });
    const member = district
      .where('OrgUser', { orgId, isEmployee: true, isAdmin: false, isReplacementEmployee: false, active: true })
      .find((one) => positionsOf(district, one).every(({ timeIsTracked }) => timeIsTracked));
    return member && district.get('User', member.userId);
  },
});
