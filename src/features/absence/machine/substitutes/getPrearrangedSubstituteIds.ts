/*
 * Converts between a day's assignment and a list of substitute ids in shift order. Reading matches
 * parts to shifts in three passes, from the strictest to the loosest, and writing stores times,
 * with an id just where times are ambiguous.
 */
import type { AbsencePrearrangeAssignment, PrearrangedPart } from './AbsencePrearrangeState';
import {
  type AbsenceVacancyDetailId,
  type AbsenceVacancyDetailTimes,
  absenceVacancyDetailIdsAreEqual,
} from './AbsenceVacancyDetailInfo';
import { covers, haveSameTimes } from './pairShifts';

export interface VacancyShift {
  id: AbsenceVacancyDetailId;
  times: AbsenceVacancyDetailTimes;
}

/**
 * The substitute that was chosen for each shift of a day, in the order of the shifts. Of a shift that has become longer than
 * it was then, nobody has the rest.
 */
export function getPrearrangedSubstituteIds(
  shifts: readonly VacancyShift[],
  assignment: AbsencePrearrangeAssignment | undefined,
): (string | undefined)[] {
  if (assignment?.type !== 'parts') return shifts.map(() => assignment?.substituteId);
  // A part matched by id or equal times is used up, so twin shifts can't both claim it.
  const left = new Set(assignment.parts);
  const take = (isOwn: (part: PrearrangedPart) => boolean | undefined) => {
    const part = [...left].find(isOwn);
    if (part) left.delete(part);
    return part?.substituteId;
  };
  const named = shifts.map(({ id }) => take((part) => part.id && absenceVacancyDetailIdsAreEqual(part.id, id)));
  // Each pass covers all shifts before the next begins, or a loose match could take a part that
  // belongs exactly to a later shift.
  const same = shifts.map((shift, index) => named[index] ?? take((part) => haveSameTimes({ times: part }, shift)));
  // The part isn't used up here: when a shift is split, both halves can keep its substitute.
  const shortened = (shift: VacancyShift) => [...left].find((part) => covers({ times: part }, shift))?.substituteId;
  return shifts.map((shift, index) => same[index] ?? shortened(shift));
}

export const toPrearrangedParts = (
  shifts: readonly VacancyShift[],
  substituteIds: readonly (string | undefined)[],
): PrearrangedPart[] =>
  shifts.flatMap((shift, index) => {
    const substituteId = substituteIds[index];
    if (substituteId === undefined) return [];
    // Equal times elsewhere in the day would make the part ambiguous, so it also gets the id.
    const hasTwin = shifts.some((other) => other !== shift && haveSameTimes(other, shift));
    return { ...shift.times, substituteId, ...(hasTwin && { id: shift.id }) };
  });
