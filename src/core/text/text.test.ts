/*
 * Checks that `t` finds texts by key, falls back to the key and fills in placeholders, and that
 * nothing in keys or values is taken for the syntax of i18next.
 */
import { t } from '.';

test.each([
  ['a name in the table', 'allYours', undefined, 'It’s all yours!'],
  ['a text as its own key', 'Mark all as read', undefined, 'Mark all as read'],
  ['colons and dots in a key', 'Error: e.g. {{type}}.', { type: 'Clock in' }, 'Error: e.g. Clock in.'],
  [
    'blanks in the braces',
    '{{ lastName }}, {{firstName}}',
    { firstName: 'Ana', lastName: "O'Neil & <Co>" },
    "O'Neil & <Co>, Ana",
  ],
  ['a value that is not known', 'Hello {{name}}!', { name: undefined }, 'Hello !'],
  ['a count', '{{count}} Missed Punches', { count: 1 }, '1 Missed Punches'],
  [
    'a record whose fields mean something to the library',
    '{{name}}',
    { name: 'Ana', context: 'x', lng: 'de', defaultValue: 'no' },
    'Ana',
  ],
  ['a text from the server that looks like a reference', 'Room $t(view)', undefined, 'Room $t(view)'],
  ['a value that looks like a placeholder', 'at {{name}}', { name: '{{name}} $& $t(view)' }, 'at {{name}} $& $t(view)'],
])('%s', (_, key, values, text) => {
  // Where a row has `undefined` for the values, the default of `t` applies: an empty object.
  expect(t(key, values)).toBe(text);
});
