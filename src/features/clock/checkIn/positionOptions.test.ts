/*
 * Checks the text that describeLocation gives for a matching location, several names, repeated
 * names and an empty list.
 */
import { describeLocation } from './positionOptions';

const school = (id: string, name = id) => ({ id, name });

// The id 'x' matches no school; two schools called Oak count as one name, hence no "+1".
test.each([
  ['the one where somebody works today', [school('a', 'Main Office'), school('b')], 'a', 'Main Office'],
  ['the first of several', [school('a', 'Main Office'), school('b'), school('c')], null, 'Main Office, +2'],
  ['one, when two are called the same', [school('a', 'Oak'), school('b', 'Oak')], 'x', 'Oak'],
  ['none', [], 'x', ''],
])('a position shows %s', (_, locations, locationId, text) => {
  expect(describeLocation(locations, locationId)).toBe(text);
});
