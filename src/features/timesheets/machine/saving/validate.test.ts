/*
 * Pins down which reasons `validateTimeEntry` gives for an entry and its breaks, and in which
 * order. The tables write times as text, which the helpers turn into the form's minutes.
 */
import { PartialDurationOrSpan } from '../form/DayForm';
import { validateTimeEntry } from './validate';

const { duration } = PartialDurationOrSpan;
/**
 * "8:30" becomes 510, and an empty text becomes undefined, which stands for a field not filled in.
 */
const at = (text: string) => {
  const [hours = '', minutes = ''] = text.split(':');
  return text ? Number(hours) * 60 + Number(minutes) : undefined;
};
/** "8:00-16:00", either end of which may be missing. */
const span = (text: string) => {
  // "8:00-" gives a start of 480 and no end; "-" gives neither.
  const [start = '', end = ''] = text.split('-');
  return PartialDurationOrSpan.span({ start: at(start), end: at(end) });
};

// Each row holds the entry, its breaks and the expected reasons. Exactly twelve hours pass, and
// 22:00-10:30 counts as 750 minutes across midnight.
test.each([
  ['8:00-20:00', [], []],
  ['8:00-20:01', [], ['shiftLongerThanTwelve']],
  ['22:00-10:30', [], ['shiftLongerThanTwelve']],
  ['8:00-', ['9:00-'], ['incompleteShift']],
  ['-', ['9:00-'], []],
  ['8:00-16:00', ['12:00-12:30', '15:30-16:00'], []],
  ['8:00-16:00', ['12:00-'], ['incompleteBreak']],
  ['8:00-16:00', ['8:00-16:00'], ['breakFillsShift']],
  ['8:00-16:00', ['15:30-16:30', '7:00-7:30'], ['breakIsOutsideOfShift']],
  ['8:00-16:00', ['0:00-12:30'], ['breakIsOutsideOfShift']],
  ['8:00-16:00', ['12:30-12:00'], ['breakIsOutsideOfShift']],
  ['8:00-16:00', ['12:00-13:00', '12:30-13:30'], ['breaksOverlap']],
  ['8:00-16:00', ['12:00-13:00', '13:00-13:30'], []],
  ['22:00-6:00', ['23:30-0:30', '0:15-1:00'], ['breaksOverlap']],
  ['8:00-', ['12:00-13:00', '12:30-13:30'], ['incompleteShift', 'breaksOverlap']],
  ['8:00-', ['12:30-12:00'], ['incompleteShift', 'breakIsOutsideOfShift']],
  ['22:00-6:00', ['23:30-0:15', '0:30-1:00'], []],
  ['22:00-6:00', ['5:30-6:30'], ['breakIsOutsideOfShift']],
  ['22:00-6:00', ['21:00-21:30'], ['breakIsOutsideOfShift']],
])('%s with breaks %j: %j', (time, breaks, reasons) => {
  expect(validateTimeEntry(span(time), breaks.map(span))).toEqual(reasons);
});

test('a break that is entered as a duration isn’t longer than its entry', () => {
  // The entry lasts 480 minutes, so 481 is the first length that doesn't fit.
  const reasonsFor = (minutes: number) => validateTimeEntry(span('8:00-16:00'), [duration({ minutes })]);
  expect([reasonsFor(30), reasonsFor(481)]).toEqual([[], ['breakIsOutsideOfShift']]);
});

test.each([
  [720, []],
  [721, ['shiftLongerThanTwelve']],
  [-5, ['negativeShift']],
  [undefined, []],
])('%s minutes: %j', (minutes, reasons) => {
  // The half-filled break gives no reason here, as breaks aren't checked against a duration.
  expect(validateTimeEntry(duration({ minutes }), [span('9:00-')])).toEqual(reasons);
});
