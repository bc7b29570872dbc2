/*
 * Checks that `groupByLetter` gathers names that don't stand side by side, and puts an empty name
 * and a missing one into the same untitled section.
 */
import { groupByLetter } from './groupByLetter';

test('capital and small letters are apart, in the order in which they come, and nobody is left out', () => {
  const items = ['Diaz', 'de Groot', 'Davis', '', 'Adams', null].map((lastName) => ({ lastName }));
  const sections = groupByLetter(items).map(({ title, data }) => [title, data.map(({ lastName }) => lastName)]);
  expect(sections).toEqual([
    ['D', ['Diaz', 'Davis']],
    ['d', ['de Groot']],
    ['', ['', null]],
    ['A', ['Adams']],
  ]);
});
