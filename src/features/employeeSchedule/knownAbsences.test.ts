/*
 * Checks how learn merges the answers for two months into one list of absences.
 */
import { learn, nothingKnown, type ServerAbsence } from './knownAbsences';

const february = { fromDate: '2026-02-01', toDate: '2026-02-28' };
const march = { fromDate: '2026-03-01', toDate: '2026-03-31' };

const absence = (id: string, ...days: string[]) =>
  ({ id, details: days.map((startDate) => ({ startDate })) }) as ServerAbsence;
const answer = (...employeeAbsenceSchedule: ServerAbsence[]) => ({ employee: { employeeAbsenceSchedule } });

test('an absence that was moved stands on its new days alone, and one that has gone on none', () => {
  const before = learn(nothingKnown, february, answer(absence('moved', '2026-02-10'), absence('kept', '2026-02-11')));
  // "moved" is replaced by its id, although its old day lies outside March.
  const after = learn(before, march, answer(absence('moved', '2026-03-10'), absence('gone', '2026-03-11')));
  expect(after.absences).toEqual([
    absence('kept', '2026-02-11'),
    absence('moved', '2026-03-10'),
    absence('gone', '2026-03-11'),
  ]);
  // An empty answer for March clears what has a day in March; "kept" has its day in February and
  // stays.
  expect(learn(after, march, answer()).absences).toEqual([absence('kept', '2026-02-11')]);
});
