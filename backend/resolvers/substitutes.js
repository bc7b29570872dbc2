/*
 * Lists the substitutes of an organisation for the days of a job and rates each by qualification,
 * availability and preference. The days come from a saved vacancy or, if there is none, from the
 * wish in the arguments. Everybody is rated first; filters, sorting and paging follow in that
 * order, because the filters work on the ratings.
 */
import { absenceOf, areWholeDays, conflictsWith, isQualified, wantsToWork } from '../rules/jobs.js';
import { shiftOf } from '../rules/schedule.js';
import { hasAny, isNamed, page } from './lists.js';

/** For a day whose hours nobody has chosen yet. */
const wholeDay = { startTime: 8 * 3600, endTime: 15 * 3600 };

/**
 * Makes '555-0100' and '555 0100' equal; a missing number gives an empty text.
 */
const digitsOf = (text) => (text ?? '').replace(/\D/g, '');
/**
 * Every text includes the empty one, so without the first check a search for a name would match
 * everybody's number.
 */
const hasNumber = ({ phoneNumber }, text) => digitsOf(text) !== '' && digitsOf(phoneNumber).includes(digitsOf(text));

/** The substitutes who might take some days of a job, saved or not, with what speaks for and against each. */
export function findSubstitutes(
  _,
  { orgId, vacancyId, vacancy: wish, vacancyDetailIds, absentEmployeeId, ...filter },
  { district },
) {
  const saved = vacancyId && district.get('Vacancy', vacancyId);
  // Saved days can be narrowed by their ids. Planned days become shifts first, and a start at 0,
  // which is midnight, is kept as a chosen time.
  const days = saved
    ? saved.details.filter(({ id }) => hasAny(vacancyDetailIds, id))
    : (wish?.details ?? []).map((day) => shiftOf(day.date, day.startTime == null ? wholeDay : day));
  // A job that is only planned has no position yet, but already a kind of work and a school.
  const { positionTypeId, locationIds } = district.get('Position', (saved ?? wish)?.positionId) ?? {
    positionTypeId: wish?.positionTypeId,
    locationIds: [wish?.locationId],
  };
  const type = district.get('PositionType', positionTypeId);
  // An employee named in the arguments goes before the one whose absence belongs to the saved job.
  const ownerId = absentEmployeeId ?? absenceOf(district, saved ?? {})?.employeeId;
  // Where nobody is absent, the favorites are those of anybody.
  const favorites = district.where(
    'ReplacementPoolMember',
    ownerId ? { ownerId } : { replacementPoolType: 'FAVORITE' },
  );

  const found = district
    .where('OrgUser', { orgId: filter.subSourceOrgId ?? orgId, isReplacementEmployee: true, active: true })
    .map((member) => {
      const user = district.get('User', member.userId);
      const conflicts = conflictsWith(district, user, days);
      // One day on which the member doesn't want to work is enough for NO, even if the other days
      // suit. Conflicts that are not whole days only lower the level to MINOR_CONFLICT.
      const levelAvailable =
        areWholeDays(conflicts) || !days.every((day) => wantsToWork(district, user, day))
          ? 'NO'
          : conflicts.length > 0
            ? 'MINOR_CONFLICT'
            : 'YES';
      // Without a known position type there is nothing to fall short of, so everyone counts as
      // qualified.
      const isQualifiedFor = !type || isQualified(member, type);
      // Only the first location of the position is asked about.
      const [preference] = district.where('SubstituteLocationPreference', {
        orgUserId: member.id,
        locationId: locationIds[0],
      });
      const isFavorite = favorites.some(
        (one) => one.employeeId === member.id && one.replacementPoolType === 'FAVORITE',
      );
      // Only a saved job has interests, so for a planned one nobody is marked as rejected.
      const interest = saved?.interests.find(({ employeeId }) => employeeId === member.id);
      return {
        employeeId: member.id,
        userId: user.id,
        firstName: member.firstName,
        lastName: member.lastName,
        email: member.email,
        phoneNumber: user.phone,
        payCodeId: member.payCodeId,
        isSelectable: true,
        isVisible: true,
        isAvailableToSubWhenSearching: true,
        levelQualified: isQualifiedFor ? 'FULLY' : 'NOT_QUALIFIED',
        isQualified: isQualifiedFor,
        levelAvailable,
        isAvailable: levelAvailable === 'YES',
        isMinorJobConflict: levelAvailable === 'MINOR_CONFLICT',
        unavailableToWork: levelAvailable === 'NO',
        conflictingVacancyDetails: conflicts,
        isFavoriteSub: isFavorite,
        isFavoriteEmployee: isFavorite,
        isRejected: Boolean(interest?.isRejected),
        subLocationPreferenceId: preference?.preferenceId ?? 'INVALID',
        availableTimes: user.availableTime,
        unavailableTimes: district.where('UserUnavailableTime', { userId: user.id }),
        notificationsEnabled: true,
        maxHoursPerWeek: 40,
        excludedSub: favorites.some((one) => one.employeeId === member.id && one.replacementPoolType === 'BLOCKED'),
      };
    });
  // The search text may be part of a name or of a phone number. People with the same last name are
  // ordered by first name.
  const wanted = found
    .filter(
      (one) =>
        (isNamed(one, filter.name) || hasNumber(one, filter.name)) &&
        hasAny(filter.qualified, one.levelQualified) &&
        hasAny(filter.available, one.levelAvailable) &&
        (!filter.favoritesOnly || one.isFavoriteSub),
    )
    .sort((a, b) => a.lastName.localeCompare(b.lastName) || a.firstName.localeCompare(b.firstName));
  return page(wanted, filter);
}
