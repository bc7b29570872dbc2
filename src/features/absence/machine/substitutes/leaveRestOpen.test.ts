/*
 * Sends one projected shift through leaveRestOpen and then keepSavedShifts, and compares whose
 * shifts come out and when they start. The first cuts the day at hours already taken, the second
 * gives the pieces their saved ids back.
 */
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { ProjectedAbsence } from '../loading/unifyProjectedAbsence';
import { keepSavedShifts } from './keepSavedShifts';
import { leaveRestOpen } from './leaveRestOpen';

/** A shift such as "sue 08:00-11:30", whose id says who has it; "open" ones are nobody's. */
function toDetail(text: string) {
  // The id doubles as the employee's id, except for "open" and "new", which get no assignment.
  const [id = '', times = ''] = text.split(' ');
  const [startTimeLocal, endTimeLocal] = times.split('-').map((time) => `2027-03-08T${time}:00`);
  const assignment = id === 'open' || id === 'new' ? null : { employeeId: id };
  return { id, startDate: '2027-03-08', startTimeLocal, endTimeLocal, assignment, isClosed: false };
}

// In the first case 07:30-15:00 is cut around sue's 08:00-11:30, which leaves new shifts from
// 07:30 and from 11:30. Sue's ends just where the second case begins, so she doesn't get it,
// whereas an open shift may go on from there.
test.each([
  ['has become longer', ['sue 08:00-11:30'], '07:30-15:00', ['new 07:30', 'sue 08:00', 'new 11:30']],
  ['begins when it ended', ['sue 08:00-11:30'], '11:30-15:00', ['new 11:30']],
  ['begins when it ended, and was nobody’s', ['open 08:00-11:30'], '11:30-15:00', ['open 11:30']],
  ['two share', ['sue 08:00-11:00', 'tim 12:00-15:00'], '08:00-16:00', ['sue 08:00', 'tim 12:00', 'new 15:00']],
  [
    'was half open',
    ['sue 08:00-10:00', 'open 10:00-12:00', 'tim 12:00-15:00'],
    '08:00-15:30',
    ['sue 08:00', 'open 10:00', 'tim 12:00', 'new 15:00'],
  ],
])('substitutes keep the hours that they accepted, and get no others, of a day that %s', (_, saved, now, expected) => {
  const original = { details: saved.map(toDetail) } as unknown as ParsedAbsenceVacancy;
  const projection = { vacancies: { 7: { details: { new: toDetail(`new ${now}`) } } } } as unknown as ProjectedAbsence;
  const { vacancies } = leaveRestOpen(projection, { vacancies: { 7: original } });
  const shifts = vacancies[7] ? Object.values(keepSavedShifts(vacancies[7], original).details) : [];
  expect(
    shifts.map(({ id, startTimeLocal }) => `${id.split(' ')[0]} ${startTimeLocal.slice(11, 16)}`).sort(byTime),
  ).toEqual(expected);
});

/**
 * The last five characters are the start time.
 */
const byTime = (a: string, b: string) => a.slice(-5).localeCompare(b.slice(-5));
