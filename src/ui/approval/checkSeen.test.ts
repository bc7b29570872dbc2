/*
 * Checks that `checkSeen` lets a mere change of order pass, and rejects with `CHANGED` when the
 * content differs.
 */
import { CHANGED, checkSeen } from './checkSeen';

const days = [
  { date: '2027-03-08', hours: [8, 12], codes: ['A', 'B'] },
  { date: '2027-03-09', hours: [8, 15], codes: ['A'] },
];
const [monday, tuesday] = days;

// In the last case no code is lost overall, but "B" moves to another day, which must count as a
// change.
test.each([
  ['in another order', [tuesday, { ...monday, codes: ['B', 'A'] }], undefined],
  ['with another hour', [monday, { ...tuesday, hours: [8, 16] }], CHANGED],
  ['with a day more', [...days, tuesday], CHANGED],
  [
    'with what belonged to another day',
    [
      { ...monday, codes: ['A'] },
      { ...tuesday, codes: ['A', 'B'] },
    ],
    CHANGED,
  ],
])('days that are read %s', async (_, now, error) => {
  const outcome = await checkSeen({ seen: days, read: async () => now }).catch(({ message }) => message);
  expect(outcome).toBe(error);
});
