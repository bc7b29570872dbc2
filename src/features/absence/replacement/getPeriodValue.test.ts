/*
 * Checks when the chosen periods are shown by name, by time or by count, and when there is no
 * text.
 */
import { NeedsReplacement } from '#/core/api/schema.generated';
import { getPeriodValue } from './getPeriodValue';

const at = (hour: number) => ({ minutesFromMidnight: hour * 60 });
const periods = [
  { id: '1', name: 'Homeroom', startTime: at(8), endTime: at(9) },
  { id: '2', startTime: at(9), endTime: at(10) },
];
const { Sometimes, Yes } = NeedsReplacement;

// The last row has two periods, but an employee can't choose among them when the position is set
// to Yes, so no text is expected.
test.each([
  [['1'], Sometimes, 'employee', 'Homeroom'],
  [['2'], Yes, 'admin', '9:00 AM - 10:00 AM'],
  [['gone'], Yes, 'admin', '<Unknown>'],
  [['1', '2'], Sometimes, 'employee', '2 selected'],
  [[], Sometimes, 'employee', '0 selected'],
  [['1'], Yes, 'employee', undefined],
] as const)('periods %j of a position set to %s, for the %s: %s', (periodIds, setting, role, value) => {
  expect(getPeriodValue({ type: 'periodByPeriod', periodIds: [...periodIds] }, periods, role, setting)).toBe(value);
});
