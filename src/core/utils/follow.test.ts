import { followText, isDisputed } from './follow';

const room = 'Room 12';
const allergy = 'Mia has a severe peanut allergy';

test.each([
  ['only I have written', `${room}, upstairs`, room, room, `${room}, upstairs`],
  ['I have emptied', '', room, room, ''],
  ['only a colleague has', room, room, allergy, allergy],
  ['both have', room, '', allergy, `${allergy}\n${room}`],
  ['both have gone on', `${room}\nDoor left`, room, `${room}\n${allergy}`, `${room}\n${allergy}\nDoor left`],
  ['both have written anew', 'Room 14', room, allergy, `${allergy}\nRoom 14`],
  ['both have written the same', allergy, '', allergy, allergy],
  ['I have taken back what I had typed', '', '', allergy, allergy],
  ['I have emptied what a colleague has gone on with', '', room, `${room}\n${allergy}`, `${room}\n${allergy}`],
  ['a colleague has emptied what I have gone on with', `${room}, upstairs`, room, '', `${room}, upstairs`],
])('a note of which %s', (_, mine, before, now, shown) => {
  expect(followText(mine, before, now)).toBe(shown);
});

test.each([
  ['only by me', '16:30', '15:00', '15:00', false],
  ['only by others', '15:00', '15:00', '14:00', false],
  ['to the same', '14:00', '15:00', '14:00', false],
  ['each to something else', '16:30', '15:00', '14:00', true],
])('a value that was changed %s', (_, mine, before, now, isIt) => {
  expect(isDisputed(mine, before, now)).toBe(isIt);
});
