/*
 * Checks how schools get their marks and how they are then split and searched. The tests share one
 * set of districts, built once and only read.
 */
import { PersonalPreference } from '#/core/api/schema.generated';
import { findSchools, groupDistricts, makeDistricts } from './districts';

const { Favorite, Hidden, Invalid } = PersonalPreference;
const school = (id: string) => ({ id, name: `${id} School` });
const group = (id: string, orgId: string, ...schools: string[]) => ({
  id,
  orgId,
  name: `Group ${id}`,
  locations: schools.map(school),
});
const prefer = (locationId: string, preferenceId: PersonalPreference) => ({ id: locationId, locationId, preferenceId });

/**
 * Holds the edge cases: Elm has both marks, Ash has an invalid one and stands in two groups, group
 * c has null for its locations, and the second organisation has no group.
 */
const districts = makeDistricts(
  [
    { orgId: '1', orgName: 'Cedar', orgUserId: '11' },
    { orgId: '2', orgName: 'Without groups', orgUserId: '22' },
  ],
  [group('a', '1', 'Elm', 'Oak', 'Ash'), group('b', '1', 'Ash'), { ...group('c', '1'), locations: null }],
  [prefer('Elm', Hidden), prefer('Elm', Favorite), prefer('Oak', Hidden), prefer('Ash', Invalid)],
);
/**
 * Writes each group as one string, its id before those of its schools, such as "a Elm Oak Ash".
 */
const namesIn = (groups: readonly { id: string; data: { id: string }[] }[]) =>
  groups.map(({ id, data }) => [id, ...data.map((one) => one.id)].join(' '));

test('a school is favourite before it is hidden, and an organisation without groups is left out', () => {
  expect(districts).toMatchObject([{ id: '1', name: 'Cedar' }]);
  expect(districts[0]?.schoolGroups[0]).toMatchObject({
    title: 'Group a',
    orgUserId: '11',
    data: [{ preference: 'favorite' }, { preference: 'hidden' }, { preference: 'default' }],
  });
});

test('each section holds only its schools, and only the groups in which there are any', () => {
  const { favorites, hidden } = groupDistricts(districts);
  expect([favorites, hidden].map(([district]) => namesIn(district?.schoolGroups ?? []))).toEqual([
    ['a Elm'],
    ['a Oak'],
  ]);
  expect(groupDistricts([]).favorites).toEqual([]);
});

// The first case gets group a whole, Elm included, though it is a favourite already; group c has
// no school and is left out. The others show that case counts, and that Elm can only become
// hidden.
test.each([
  ['', 'favorite', ['a Elm Oak Ash', 'b Ash']],
  ['Ash', 'favorite', ['a Ash', 'b Ash']],
  ['ash', 'favorite', []],
  ['Elm', 'favorite', []],
  ['Elm', 'hidden', ['a Elm']],
] as const)('with "%s" it finds what can still become %s', (text, mark, found) => {
  expect(namesIn(findSchools(districts[0], mark, text))).toEqual(found);
});
