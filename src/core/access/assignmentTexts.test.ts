import { now, setDate } from '#testing/clock';
import { describeDeletion, describeLosses } from './assignmentTexts';
import type { WorkedShift } from './isSettled';

describe('of the work of substitutes, people are told', () => {
  // It is Wednesday, March 4.
  beforeEach(() => setDate(now));
  const shift = (day: number, firstName?: string, isVerified = false): WorkedShift => ({
    startDate: `2026-03-0${day}`,
    verifiedAtUtc: isVerified ? '2026-03-04T20:00:00Z' : null,
    assignment: firstName ? { employee: { id: firstName, firstName, lastName: 'Lee' } } : null,
  });
  const several = 'The assignments filled by the following employees will be cancelled:';
  const days = (shifts: readonly WorkedShift[]) => [...new Set(shifts.map(({ startDate }) => startDate ?? ''))];

  test.each<[string, WorkedShift[], boolean, string[]]>([
    ['nobody comes', [shift(4)], false, []],
    [
      'one comes twice',
      [shift(4, 'Ann'), shift(5, 'Ann')],
      false,
      ['The assignment filled by Ann Lee will be cancelled.'],
    ],
    ['two come', [shift(4, 'Ann'), shift(4, 'Bo')], false, [several, '• Ann Lee', '• Bo Lee']],
    ['all is over', [shift(2, 'Ann'), shift(3)], false, ['Ann Lee worked on March 2, 2026.']],
    [
      'some of it is over or verified',
      [shift(2), shift(3, 'Ann'), shift(4, 'Ann', true), shift(5, 'Bo')],
      true,
      [
        'Ann Lee worked on March 3-4, 2026.',
        'Already over: March 2, 2026.',
        'The assignment filled by Bo Lee on March 5, 2026 will be cancelled.',
      ],
    ],
  ])('before a delete, when %s', (_, shifts, isUnderWay, lines) => {
    expect(describeDeletion(days(shifts), shifts)).toMatchObject({ isUnderWay, lines });
  });

  test('before a change, by the days that they lose', () => {
    expect(describeLosses([shift(3, 'Ann'), shift(5, 'Ann'), shift(6, 'Ann')])).toEqual([
      'Ann Lee worked on March 3, 2026.',
      'The assignment filled by Ann Lee on March 5-6, 2026 will be cancelled.',
    ]);
    expect(describeLosses([shift(5, 'Ann'), shift(6, 'Bo')])).toEqual([
      several,
      '• Ann Lee: March 5, 2026',
      '• Bo Lee: March 6, 2026',
    ]);
  });
});
