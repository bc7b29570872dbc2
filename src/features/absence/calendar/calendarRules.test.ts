/*
 * Checks how the days of the calendar are marked and at which months its arrows stop. The tests of
 * marks build small schedules with day(), run getDayMarks and pass its result on to releaseAdded
 * or closeLocked. The arrows are checked apart from that, against a fixed list of school years.
 * All dates are fixed strings, so no result depends on today.
 */
import { CalendarDayType } from '#/core/api/schema.generated';
import { colors } from '#/ui/theme/colors';
import type { AbsenceScheduleDate } from '../machine';
import { closeLocked, getDayMarks, releaseAdded } from './getDayMarks';
import { getMonthLimits } from './getMonthLimits';

const { InstructionalDay: Instructional, NonWorkDay, TeacherWorkDay } = CalendarDayType;
/**
 * Builds just the fields that getDayMarks reads, hence the cast. Without a position there is still
 * an entry, with null in it, because an entry alone must not count as work.
 */
const day = (contractTypes: CalendarDayType[], hasPosition = true, absenceId?: string) =>
  ({
    contracts: contractTypes.map((calendarDayTypeId) => ({ calendarDayTypeId })),
    scheduledPositions: hasPosition ? [{ position: { id: '1' } }] : [{ position: null }],
    plannedHoursPositions: [],
    absenceDetails: absenceId ? [{ absenceId }] : [],
  }) as unknown as AbsenceScheduleDate;

const closed = { disabled: true, selected: true, selectedColor: colors.grey5 };
const other = { selected: true, selectedColor: colors.grey10 };

test.each([
  ['a work day', day([Instructional]), { disabled: false }],
  ['a teacher work day without a position', day([TeacherWorkDay], false), { disabled: false }],
  ['a day off under every contract', day([NonWorkDay, NonWorkDay]), closed],
  ['a day off under one of two contracts', day([NonWorkDay, Instructional]), { disabled: false }],
  ['a day without a contract', day([]), closed],
  ['a day without a position', day([Instructional], false), closed],
  ['a day that was taken out of the absence', day([Instructional], true, 'own'), { disabled: false }],
  ['a day of another absence', day([Instructional], true, 'other'), { ...other, disabled: false }],
  ['a day off of another absence', day([NonWorkDay], true, 'other'), { ...other, disabled: true }],
])('%s', (_, schedule, mark) => {
  // No chosen days and no earliest day, so the schedule alone decides. 'own' is the id of the
  // absence being edited, whose details must not count as another absence.
  const marks = getDayMarks([], { '2026-03-05': schedule }, undefined, 'own');
  expect(marks['2026-03-05']).toMatchObject(mark);
  // toMatchObject passes over extra keys, so this line makes sure that an open work day isn't
  // marked as selected.
  expect(marks['2026-03-05']?.selected).toBe('selected' in mark ? true : undefined);
});

test('the days of the absence are its own before all else, but those too early or unknown stay as they are', () => {
  const work = day([Instructional], true, 'other');
  const days = ['2026-03-04', '2026-03-05', '2026-04-01'];
  // The 4th lies before the earliest day and 1 April has no schedule, so both are disabled.
  // Neither the 4th nor the 5th gets the look of another absence, though both have one.
  const marks = getDayMarks(days, { '2026-03-04': work, '2026-03-05': work }, '2026-03-05', 'own');
  expect(marks).toEqual({
    '2026-03-04': { disabled: true, selected: true },
    '2026-03-05': { disabled: false, selected: true },
    '2026-04-01': { disabled: true, selected: true },
  });
  // Chosen while it wasn't too early, and not saved.
  expect(releaseAdded(marks, days, '2026-03-05')['2026-03-04']).toEqual({ disabled: false, selected: true });
  // Now the 4th is among the saved days, so it isn't released. An empty object will do, as only
  // its presence is asked for.
  expect(releaseAdded(marks, days, '2026-03-05', { '2026-03-04': {} } as never)).toEqual(marks);
});

test('days that people may neither add nor take out are closed', () => {
  const marks = getDayMarks(
    ['2026-03-04', '2026-03-05'],
    {
      '2026-03-04': day([Instructional], true, 'own'),
      '2026-03-05': day([Instructional]),
      '2026-03-06': day([Instructional]),
      '2026-03-09': day([Instructional], true, 'other'),
    },
    undefined,
    'own',
  );
  // Adding is refused and only the 4th is locked. The 5th stays open to be taken out, the 6th gets
  // the closed look, and the 9th keeps its own colour and label.
  const shown = closeLocked(marks, ['2026-03-04', '2026-03-05'], false, (date) => date === '2026-03-04');
  expect(shown).toEqual({
    '2026-03-04': { disabled: true, selected: true, label: 'Closed' },
    '2026-03-05': { disabled: false, selected: true },
    '2026-03-06': { ...closed, label: 'Closed' },
    '2026-03-09': { ...other, disabled: true, label: 'Other absence' },
  });
});

/**
 * Out of order, and one with an unreadable start, as getMonthLimits has to sort them and drop that
 * one. Were it kept, its end in 2099 would leave the right arrow open in June 2027.
 */
const years = [
  { startDate: '2026-09-01', endDate: '2027-06-10' },
  { startDate: '2025-09-01', endDate: '2026-06-10' },
  { startDate: 'soon', endDate: '2099-06-10' },
];

// In the third row '2025-10-01' <= '2025-10-20' stops the left arrow, though the school year began
// in September. In the sixth no first day is known, so June 2026 is held only to the end of the
// last year and the right arrow stays open.
test.each([
  ['2025-09-01', '2026-03-05', undefined, true, false],
  ['2025-10-01', '2026-03-05', undefined, false, false],
  ['2025-10-01', '2026-03-05', '2025-10-20', true, false],
  // June has days, though not all of them.
  ['2026-05-01', '2026-03-05', undefined, false, false],
  ['2026-06-01', '2026-03-05', undefined, false, true],
  ['2026-06-01', undefined, undefined, false, false],
  ['2027-06-01', undefined, undefined, false, true],
])('%s of an absence that starts on %s, open since %s: back %s, on %s', (month, first, earliest, left, right) => {
  const limits = getMonthLimits([month], years as never, first, earliest);
  expect(limits).toEqual({ disableArrowLeft: left, disableArrowRight: right });
});
