/*
 * Reads the texts the chip draws for different numbers of people, then makes a picture fail.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { AbsenceAvatarChip } from './AbsenceAvatarChip';

const people = ['Ada Byron', 'Bo Chen', 'Cy Dahl', 'Di Eng', 'Ed Fox', 'Flo Gray'].map((name) => {
  const [firstName = '', lastName = ''] = name.split(' ');
  return { id: name, firstName, lastName };
});

test.each([
  [0, []],
  [1, ['AB', 'Ada Byron']],
  [4, ['AB', 'BC', 'CD', 'DE']],
  [6, ['AB', 'BC', 'CD', 'DE', '+2']],
])('for %i people it shows %j', (count, texts) => {
  render(<AbsenceAvatarChip subs={people.slice(0, count)} />);
  // The pattern matches any text that isn't empty, in the order drawn: initials first, then the
  // lone name or the `+2`.
  expect(screen.queryAllByText(/./).map(({ props }) => props.children)).toEqual(texts);
});

test('a picture that does not come gives way to the initials', () => {
  render(<AbsenceAvatarChip subs={[{ id: '1', firstName: 'Ada', lastName: 'Byron', avatarUrl: 'https://gone' }]} />);
  expect(screen.queryByText('AB')).not.toBeOnTheScreen();
  // The circle remembers the failed url and draws initials in its place.
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  expect(screen.getByText('AB')).toBeOnTheScreen();
});
