/*
 * Finds the members of an organisation and keeps what they prefer: favoured substitutes, preferred
 * schools and the times when a user can work. Changes made for a member go through actFor first,
 * while availability is always that of the calling user. A location preference is replaced and
 * never edited, and the group versions repeat the single one for each school. Availability rules
 * are split when only some of their days are edited, so that each weekday keeps the rule it had.
 */
import { dayOf } from '../district/calendar.js';
import { refuse } from '../rules/refuse.js';
import { actFor } from '../rules/rights.js';
import { hasAny, isNamed, page } from './lists.js';

/**
 * Leads from the role named in a request to the flag that a member record carries for it.
 */
const roleFlags = { ADMINISTRATOR: 'isAdmin', EMPLOYEE: 'isEmployee', REPLACEMENT_EMPLOYEE: 'isReplacementEmployee' };

/** The members of an organisation that meet all wishes, in the order wished for. */
function findPeople(
  _,
  { orgId, role, active, name, sortBy, endorsements, positionTypes, locations, invitationStatus, ...paging },
  { district },
) {
  const positions = ({ positionIds }) => positionIds.map((id) => district.get('Position', id));
  // A wish that isn't given lets everyone through, and one match within a list is enough.
  // Comparing active with null by == also covers undefined, so that false remains a wish of its
  // own.
  const found = district
    .where('OrgUser', { orgId })
    .filter(
      (member) =>
        (!role?.length || role.some((one) => member[roleFlags[one]])) &&
        (active == null || member.active === active) &&
        isNamed(member, name) &&
        hasAny(endorsements, ...member.endorsementIds) &&
        hasAny(positionTypes, ...positions(member).map(({ positionTypeId }) => positionTypeId)) &&
        hasAny(locations, ...positions(member).flatMap(({ locationIds }) => locationIds)) &&
        (invitationStatus !== 'ACCOUNT_SETUP' || member.isAccountSetup),
    );
  // Applied from the least important wish to the first. As sort is stable, sorting by first name
  // and then by last name leaves people who share a last name in order of first name.
  for (const { sortByPropertyName: property, sortAscending } of (sortBy ?? []).toReversed()) {
    // Values are compared as text, so 10 comes before 9.
    found.sort((a, b) => String(a[property]).localeCompare(String(b[property])) * (sortAscending ? 1 : -1));
  }
  return page(found, paging);
}

/**
 * Adding and removing both search with these three values, so they agree on what counts as the
 * same entry.
 */
const poolPlace = ({ employee, substitute, replacementPoolType }) => ({
  ownerId: employee.id,
  employeeId: substitute.id,
  replacementPoolType,
});

function setPreference({ district }, orgUserId, locationId, preferenceId) {
  // Whatever was kept for this member and location goes first, so at most one preference is left
  // after the call.
  for (const { id } of district.where('SubstituteLocationPreference', { orgUserId, locationId })) {
    district.remove('SubstituteLocationPreference', id);
  }
  const values = { orgUserId, locationId, preferenceId, changedLocal: district.now() };
  // Without a preferenceId nothing is added and the call amounts to a removal; the remove
  // mutations rely on this.
  return preferenceId && district.add('SubstituteLocationPreference', values);
}

/** Does the same for each school of a group, of which alone the preferences are kept. */
function setGroupPreference(context, { employeeId, locationGroupId, preferenceId }) {
  // The right to act is settled once, before the first school is changed. A group without
  // locations changes nothing and still gives true.
  const member = actFor(context, employeeId);
  for (const { id } of context.district.where('Location', { locationGroupId })) {
    setPreference(context, member.id, id, preferenceId);
  }
  return true;
}

export const people = {
  OrgUserQueries: {
    byId: (_, { id }, { district }) => district.get('OrgUser', id) ?? null,
    paged: findPeople,
    lastLoginById: (_, { id }, { district }) => district.get('OrgUser', id),
    // role and active stand after the spread, so they override whatever the request says about
    // them.
    pagedSubsForPreferences: (_, args, context) =>
      findPeople(_, { ...args, role: ['REPLACEMENT_EMPLOYEE'], active: true }, context),
    // Here the id is that of a user, not of a member as in byId, so preferences from all of the
    // user's organisations come together unless orgId names one.
    substituteLocationPreferences: (_, { id, orgId }, { district }) =>
      district.all('SubstituteLocationPreference').filter(({ orgUserId }) => {
        const member = district.get('OrgUser', orgUserId);
        return member.userId === id && (!orgId || member.orgId === orgId);
      }),
  },
  OrgUserMutations: {
    addSubPreference(_, { subPreference }, context) {
      const { district } = context;
      actFor(context, subPreference.employee.id);
      const place = poolPlace(subPreference);
      // Adding the same substitute twice returns the entry that is already there, so no duplicates
      // arise.
      const [kept] = district.where('ReplacementPoolMember', place);
      return kept ?? district.add('ReplacementPoolMember', { ...place, replacementPoolId: `${place.ownerId}1` });
    },
    removeSubPreference(_, { subPreference }, context) {
      const { district } = context;
      actFor(context, subPreference.employee.id);
      const [kept] = district.where('ReplacementPoolMember', poolPlace(subPreference));
      // Gives false when there was nothing to remove.
      return Boolean(kept) && district.remove('ReplacementPoolMember', kept.id);
    },
  },
  EmployeeMutations: {
    addOrChangeLocationPreference: (_, { locationPreference: { employeeId, locationId, preferenceId } }, context) =>
      setPreference(context, actFor(context, employeeId).id, locationId, preferenceId),
    removeLocationPreference(_, { employeeId, locationId }, context) {
      setPreference(context, actFor(context, employeeId).id, locationId);
      return true;
    },
    addOrChangeLocationGroupPreference: (_, { locationGroupPreference }, context) =>
      setGroupPreference(context, locationGroupPreference),
    removeLocationGroupPreference: (_, place, context) => setGroupPreference(context, place),
  },
  UserQueries: {
    // Keeps whatever overlaps the range, with both ends included: for the 10th to the 20th, an
    // event from the 5th to the 10th still counts. Without a userId the caller's own events are
    // shown.
    pagedUserUnavailableTime2: (_, { userId, fromDate, toDate, ...paging }, { district, user }) =>
      page(
        district
          .where('UserUnavailableTime', { userId: userId ?? user.id })
          .filter(({ startDate, endDate }) => startDate <= toDate && fromDate <= endDate)
          .sort((a, b) => a.startDate.localeCompare(b.startDate)),
        paging,
      ),
  },
  UserMutations: {
    saveAvailableTime(
      _,
      { availableTime: { id, daysOfWeek, userAvailabilityType: availabilityType, availableTime } },
      { district, user },
    ) {
      // A rule may cover more days than the one that is edited; the others keep it. One that isn't named stays whole.
      const others = user.availableTime
        .map((rule) =>
          rule.id === id ? { ...rule, daysOfWeek: rule.daysOfWeek.filter((day) => !daysOfWeek.includes(day)) } : rule,
        )
        .filter((rule) => rule.daysOfWeek.length > 0);
      // If a rule for Monday to Wednesday is edited for Tuesday alone, it lives on for the other
      // two days and keeps its id, so the new rule needs another. If all its days are edited,
      // nothing is left of it and the new rule takes over the id.
      const isFree = id && !others.some((rule) => rule.id === id);
      const rule = {
        id: isFree ? id : district.newId('UserAvailableTime'),
        daysOfWeek,
        availabilityType,
        availableTime,
      };
      district.change(user, { availableTime: [...others, rule] });
      return rule;
    },
    saveUnavailableTime(
      _,
      { unavailableTime: { startTimeLocal, endTimeLocal, startTime, userAvailabilityType, description } },
      { district, user },
    ) {
      // A missing end makes it a single day. Sorting puts the earlier day first even if the two
      // were given the wrong way round, which the overlap test in pagedUserUnavailableTime2
      // depends on.
      const days = [startTimeLocal, endTimeLocal ?? startTimeLocal].map(dayOf).sort();
      return district.add('UserUnavailableTime', {
        userId: user.id,
        description,
        availabilityType: userAvailabilityType,
        availableTime: userAvailabilityType === 'NOT_AVAILABLE' ? null : startTime,
        startDate: days[0],
        endDate: days[1],
      });
    },
    deleteUnavailableTime(_, { id }, { district, user }) {
      const exception = district.get('UserUnavailableTime', id);
      // An event of another user is answered just like one that doesn't exist.
      if (exception?.userId !== user.id) refuse('NotFound', 'This event does not exist any more.');
      return district.remove('UserUnavailableTime', id);
    },
  },
  Comment: {
    discussion: ({ id }) => ({ id }),
  },
};
