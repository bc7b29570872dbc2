/*
 * Joins organisations, location groups and preferences into districts, and derives from these what
 * the pages show. The readers turn the answers of the server into plain lists, and `makeDistricts`
 * combines them, giving each school exactly one mark. From its result `groupDistricts` takes the
 * schools that have a mark, and `findSchools` those that can still get one. Both build new arrays
 * and leave the districts as they were.
 */
import { PersonalPreference } from '#/core/api/schema.generated';
import type { UserProfile } from '#/core/session/person';
import type { GetLocationGroupsQuery, GetSubPreferencesQuery } from './operations.generated';

type Present<Value> = NonNullable<Value>;
/**
 * Strips null and undefined at each level of the generated type, down to a single group.
 */
type LocationGroup = Present<Present<Present<Present<GetLocationGroupsQuery['locationGroup']>['all']>[number]>>;
type Preference = Present<Present<Present<GetSubPreferencesQuery['orgUser']>['substituteLocationPreferences']>[number]>;

/** An organisation in which the person is a substitute. */
export interface SubstituteOrg {
  orgId: string;
  orgName: string;
  orgUserId: string;
}

/** The same as one chooses it. */
export interface DistrictOption {
  value: string;
  label: string;
  orgUserId: string;
}

/**
 * "default" also covers a school without a preference, and one whose preference is neither of the
 * two marks.
 */
type PreferenceMark = 'favorite' | 'hidden' | 'default';

export interface SchoolEntry {
  id: string;
  name: string;
  preference: PreferenceMark;
}

/**
 * Carries the membership's id itself, so that a pressed row can be changed without looking up its
 * district.
 */
export interface SchoolGroup extends LocationGroup {
  orgUserId: string;
  title: string;
  data: SchoolEntry[];
}

export interface SchoolDistrict {
  id: string;
  name: string;
  schoolGroups: SchoolGroup[];
}

export const SchoolStatus = {
  Favorites: 'favorites',
  Hidden: 'hidden',
} as const;
export type SchoolStatus = (typeof SchoolStatus)[keyof typeof SchoolStatus];

export const schoolStatusArray = [
  { value: SchoolStatus.Favorites, label: 'Favorites' },
  { value: SchoolStatus.Hidden, label: 'Hidden' },
] as const;

export type GroupedDistricts = Record<SchoolStatus, SchoolDistrict[]>;

/** What a school of a section is marked as, here and on the server. */
export const marksOfStatus = {
  [SchoolStatus.Favorites]: { mark: 'favorite', preferenceId: PersonalPreference.Favorite },
  [SchoolStatus.Hidden]: { mark: 'hidden', preferenceId: PersonalPreference.Hidden },
} as const;

/**
 * Gives an empty list while there is no answer, and drops null entries, so that callers need no
 * checks. `readGroups` does the same.
 */
export const readPreferences = (answer?: GetSubPreferencesQuery) =>
  answer?.orgUser?.substituteLocationPreferences?.filter((preference) => preference !== null) ?? [];
export const readGroups = (answer?: GetLocationGroupsQuery) =>
  answer?.locationGroup?.all?.filter((group) => group !== null) ?? [];

/**
 * Returning an empty array from `flatMap` leaves a member out, so filtering and mapping are one
 * step. Without a user the result is empty.
 */
export const getSubstituteOrgs = (user?: UserProfile): SubstituteOrg[] =>
  (user?.orgUsers ?? []).flatMap((member) =>
    member?.isReplacementEmployee
      ? { orgId: member.organization.id, orgName: member.organization.name, orgUserId: member.id }
      : [],
  );

/** Schools stand in groups: one that is in none, and an organisation that has none, are never shown. */
export function makeDistricts(
  orgs: readonly SubstituteOrg[],
  locationGroups: readonly LocationGroup[],
  preferences: readonly Preference[],
): SchoolDistrict[] {
  const marked = (wanted: PersonalPreference) =>
    new Set(preferences.filter(({ preferenceId }) => preferenceId === wanted).map(({ locationId }) => locationId));
  // Sets, because each school in each group is looked up in them.
  const [favorites, hidden] = [marked(PersonalPreference.Favorite), marked(PersonalPreference.Hidden)];
  // Favourite is asked first and so wins: a school with both preferences counts as a favourite and
  // does not show up among the hidden ones.
  const markOf = (id: string): PreferenceMark =>
    favorites.has(id) ? 'favorite' : hidden.has(id) ? 'hidden' : 'default';

  return orgs.flatMap(({ orgId, orgName, orgUserId }) => {
    // A group whose locations are null stays, with no schools. A school that is in two groups gets
    // an entry in each, with the same mark.
    const schoolGroups = locationGroups
      .filter((group) => group.orgId === orgId)
      .map((group) => ({
        ...group,
        orgUserId,
        title: group.name,
        data: (group.locations ?? []).map(({ id, name }) => ({ id, name, preference: markOf(id) })),
      }));
    // What counts is the groups and not their schools: an organisation whose only group is empty
    // still gives a district.
    return schoolGroups.length > 0 ? { id: orgId, name: orgName, schoolGroups } : [];
  });
}

/** The favourite and the hidden schools, each with the groups and districts in which there are any. */
export function groupDistricts(districts: readonly SchoolDistrict[]): GroupedDistricts {
  // Filters from the inside out: a group without a match goes, and then a district without groups.
  // If a group holds a favourite Elm and a hidden Oak, it appears in both results, once with each;
  // schools marked "default" are in neither.
  const withOnly = (mark: PreferenceMark) =>
    districts.flatMap((district) => {
      const schoolGroups = district.schoolGroups.flatMap((group) => {
        const data = group.data.filter(({ preference }) => preference === mark);
        return data.length > 0 ? { ...group, data } : [];
      });
      return schoolGroups.length > 0 ? { ...district, schoolGroups } : [];
    });
  return { favorites: withOnly('favorite'), hidden: withOnly('hidden') };
}

/** The schools that can still get a mark, by group. With a text, only those whose names hold it. */
export function findSchools(district: SchoolDistrict | undefined, target: PreferenceMark, searchText: string) {
  const isOpen = ({ preference }: SchoolEntry) => preference !== target;
  const groups = district?.schoolGroups ?? [];
  // Without a text a group with at least one open school is returned whole, so callers still have
  // to leave out those that have the mark. With Elm already a favourite and Oak not, the target
  // "favorite" gives both here, but the text "School" gives only "Oak School" below.
  if (!searchText) return groups.filter(({ data }) => data.some(isOpen));
  return groups.flatMap((group) => {
    // Upper and lower case must match: "Oak" finds "Oak School", "oak" does not.
    const data = group.data.filter((school) => isOpen(school) && school.name.includes(searchText));
    return data.length > 0 ? { ...group, data } : [];
  });
}
