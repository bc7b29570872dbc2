/*
 * Fills a district with preferences, pool members, comments and unavailable times. The first three
 * are made for each organisation in turn, the last once per user across organisations. It reads
 * people and locations from the district, so those have to be there first. Chance is created from
 * a label and an id, which gives each person draws of their own.
 */
import { addDays } from './calendar.js';
import { createChance } from './chance.js';

/** Which schools, substitutes and times people like, and what administrators remark about them. */
export const wishes = {
  types: ['SubstituteLocationPreference', 'ReplacementPoolMember', 'Comment', 'UserUnavailableTime'],
  fill: addWishes,
};

function addWishes(district) {
  for (const { id: orgId } of district.all('Organization')) {
    const substitutes = district.where('OrgUser', { orgId, isReplacementEmployee: true, active: true });
    const schools = district.where('Location', { orgId }).filter(({ locationGroupId }) => locationGroupId);
    const admins = district.where('OrgUser', { orgId, isAdmin: true });

    // Every third substitute has favourite schools and one that is hidden; the first always does.
    for (const [index, { id: orgUserId }] of substitutes.entries()) {
      if (index % 3) continue;
      // Needs three schools that have a location group: the first substitute always gets here, and
      // a missing `schools[2]` would fail when its id is read.
      const preferences = { FAVORITE: [schools[1], schools[0]], HIDDEN: [schools[2]] };
      for (const [preferenceId, chosen] of Object.entries(preferences)) {
        for (const { id: locationId } of chosen) {
          const preference = { orgUserId, locationId, preferenceId, changedLocal: district.now() };
          district.add('SubstituteLocationPreference', preference, [orgUserId, locationId]);
        }
      }
    }

    for (const [index, { id: ownerId }] of district.where('OrgUser', { orgId, isEmployee: true }).entries()) {
      if (index % 4) continue;
      const chance = createChance('pool', ownerId);
      // Three draws for favourites, then one for a blocked substitute. A substitute drawn again is
      // skipped, so nobody is both: draws S, T, S, S leave two favourites and no blocked one.
      for (const replacementPoolType of ['FAVORITE', 'FAVORITE', 'FAVORITE', 'BLOCKED']) {
        const { id: employeeId } = chance.oneOf(substitutes);
        if (district.where('ReplacementPoolMember', { ownerId, employeeId }).length > 0) continue;
        const place = { ownerId, employeeId, replacementPoolType, replacementPoolId: `${ownerId}1` };
        district.add('ReplacementPoolMember', place, [ownerId, employeeId]);
      }
    }

    for (const member of [...substitutes, ...district.where('OrgUser', { orgId, isEmployee: true })]) {
      const chance = createChance('comment', member.id);
      if (!chance.happens(0.3)) continue;
      const author = chance.oneOf(admins);
      const actingUser = district.get('User', author.userId);
      district.add('Comment', {
        employeeId: member.id,
        payload: chance.oneOf([
          'Prefers the early shift.',
          'Has a key to the gym.',
          'Please call, does not read emails.',
        ]),
        actingOrgUserId: author.id,
        actingUser,
        actualUser: actingUser,
        createdLocal: `${addDays(district.today, -chance.from(5, 90))}T11:15:00`,
      });
    }
  }

  // Unavailable time belongs to the user, so someone who is a substitute in two organisations
  // counts once here. Inactive ones count as well, unlike above.
  const users = new Set(district.where('OrgUser', { isReplacementEmployee: true }).map(({ userId }) => userId));
  for (const [index, userId] of [...users].entries()) {
    if (index % 2) continue;
    // Starts 30 to 60 days ahead and ends two days later, for every second user.
    const startDate = addDays(district.today, createChance('absent', userId).from(30, 60));
    const event = { userId, description: 'Family visit', availabilityType: 'NOT_AVAILABLE', availableTime: null };
    district.add('UserUnavailableTime', { ...event, startDate, endDate: addDays(startDate, 2) }, [userId, startDate]);
  }
}
