/*
 * Keeps who is chosen to stand in for an absence: the substitutes by id and, for each date, an
 * assignment that is either one person for the whole day or a list of parts with their times. A
 * choice for a single shift goes through assign, which spreads the day's assignment over its
 * shifts, changes one and writes parts again; keepUsed then drops people whom no assignment names
 * any more. The two exported followers at the end refit the assignments when shifts change and
 * leave the substitutes as they are.
 */
import { recordEntries, recordFromEntries, recordMapValues, recordValues } from '../foundations/records';
import {
  type AbsencePrearrangeAction,
  AbsencePrearrangeAssignment,
  type AbsencePrearrangeState,
} from './AbsencePrearrangeState';
import { type AbsenceVacancyDetailId, absenceVacancyDetailIdsAreEqual } from './AbsenceVacancyDetailInfo';
import { getPrearrangedSubstituteIds, toPrearrangedParts, type VacancyShift } from './getPrearrangedSubstituteIds';
import { haveSameTimes, pairShifts } from './pairShifts';

type Assignments = AbsencePrearrangeState['assignments'];
type ShiftsByDate = Readonly<Record<string, readonly VacancyShift[]>>;

const nothingArranged: AbsencePrearrangeState = { substitutes: {}, assignments: {} };

/** A choice of substitutes before the absence exists. */
export function absencePrearrangeReducer(
  state: AbsencePrearrangeState = nothingArranged,
  action: AbsencePrearrangeAction,
  { vacancyDetails }: { vacancyDetails: ShiftsByDate },
): AbsencePrearrangeState {
  switch (action.type) {
    case 'removeAll':
      return nothingArranged;
    case 'prearrangeAll': {
      const { id } = action.substitute;
      // Earlier choices are replaced, not merged: one person takes each date in vacancyDetails,
      // and a whole day needs no times of its own.
      return {
        substitutes: { [id]: action.substitute },
        assignments: recordMapValues(vacancyDetails, () => AbsencePrearrangeAssignment.whole({ substituteId: id })),
      };
    }
    case 'prearrangeOne': {
      const { substitute, date } = action;
      const assignments = assign(state.assignments, vacancyDetails, date, (shift) =>
        absenceVacancyDetailIdsAreEqual(shift.id, action.id) ? { substituteId: substitute.id } : undefined,
      );
      // The new assignments must be ready first, as they decide who is still used: somebody
      // replaced on their last shift leaves here. The chosen substitute is taken out and added
      // again, since overwriting the key would leave it at its old place in the record.
      const { [substitute.id]: _, ...others } = keepUsed(state.substitutes, assignments);
      return { substitutes: { ...others, [substitute.id]: substitute }, assignments };
    }
    case 'removeOne': {
      const assignments = assign(state.assignments, vacancyDetails, action.date, (_, index) =>
        index === action.index ? { substituteId: undefined } : undefined,
      );
      return { substitutes: keepUsed(state.substitutes, assignments), assignments };
    }
  }
}

/** Gives shifts of a day another substitute, or none. The others keep theirs. */
function assign(
  assignments: Assignments,
  vacancyDetails: ShiftsByDate,
  changedDate: string,
  change: (shift: VacancyShift, index: number) => { substituteId?: string } | undefined,
): Assignments {
  const entries = recordEntries(vacancyDetails).flatMap(([date, shifts]) => {
    const current = assignments[date];
    // Other days keep their assignment, and one without any gets no entry. A date that
    // vacancyDetails lacks falls away, because the loop never reaches it.
    if (date !== changedDate) return current ? [[date, current] as const] : [];
    // If s1 has a whole day of two shifts, removing index 0 turns [s1, s1] into [undefined, s1],
    // so a single part is left, for the second shift.
    const substituteIds = getPrearrangedSubstituteIds(shifts, current).map((substituteId, index) => {
      const changed = change(shifts[index] as VacancyShift, index);
      // An object without an id empties the shift, while a plain undefined leaves its substitute
      // alone, so the two can't be merged with ??.
      return changed ? changed.substituteId : substituteId;
    });
    const parts = toPrearrangedParts(shifts, substituteIds);
    return [[date, AbsencePrearrangeAssignment.parts({ parts })] as const];
  });
  return recordFromEntries(entries);
}

function keepUsed(substitutes: AbsencePrearrangeState['substitutes'], assignments: Assignments) {
  const used = new Set(
    recordValues(assignments).flatMap((assignment) =>
      assignment.type === 'whole' ? assignment.substituteId : assignment.parts.map((part) => part.substituteId),
    ),
  );
  return recordFromEntries(recordEntries(substitutes).filter(([id]) => used.has(id)));
}

/** Fits who was chosen for each day to the shifts that it has now. */
const followShifts =
  (
    follow: (
      assignment: AbsencePrearrangeAssignment,
      shiftsBefore: readonly VacancyShift[],
      shifts: readonly VacancyShift[],
    ) => AbsencePrearrangeAssignment,
  ) =>
  (state: AbsencePrearrangeState, before: ShiftsByDate, after: ShiftsByDate): AbsencePrearrangeState => ({
    ...state,
    assignments: recordMapValues(state.assignments, (assignment, date) =>
      follow(assignment, before[date] ?? [], after[date] ?? []),
    ),
  });

/** A substitute stays with a shift whose times somebody sets. One that was added is nobody's yet. */
export const keepSubstitutesWithShifts = followShifts((assignment, shiftsBefore, shifts) => {
  const chosen = getPrearrangedSubstituteIds(shiftsBefore, assignment);
  const indexes = shifts.map(({ id }) =>
    shiftsBefore.findIndex((shift) => absenceVacancyDetailIdsAreEqual(shift.id, id)),
  );
  // A whole day would also cover an added shift, so it is split as soon as one has no match. With
  // s1 on A and B and a new C, the indexes are [0, 1, -1], and parts are written for A and B
  // alone. A removed shift leaves the day whole.
  if (assignment.type === 'whole' && !indexes.includes(-1)) return assignment;
  const parts = toPrearrangedParts(
    shifts,
    indexes.map((index) => chosen[index]),
  );
  return AbsencePrearrangeAssignment.parts({ parts });
});

/** A day that gets other hours keeps those that its substitutes were chosen for, and comes back to them with its own. */
export const keepChosenHours = followShifts((assignment, shiftsBefore, shifts) => {
  if (assignment.type === 'whole') {
    const isSame = (shift: VacancyShift) => shiftsBefore.some((other) => haveSameTimes(other, shift));
    if (shifts.length === shiftsBefore.length && shifts.every(isSame)) return assignment;
    // The parts take the hours from before the change, not the new ones. If s1 was chosen for 8 to
    // 12 and the day becomes 8 to 16, the part still says 8 to 12 and matches again once those
    // hours return.
    const parts = toPrearrangedParts(
      shiftsBefore,
      shiftsBefore.map(() => assignment.substituteId),
    );
    return AbsencePrearrangeAssignment.parts({ parts });
  }
  // Parts with an id depend on it to tell shifts with equal times apart, so it has to move to the
  // paired new shift. Without a pair the id becomes undefined, and the part is found by its times
  // instead.
  const pairs = pairShifts(shiftsBefore, shifts);
  const findId = (id: AbsenceVacancyDetailId) => {
    const shift = shiftsBefore.find((one) => absenceVacancyDetailIdsAreEqual(one.id, id));
    return shift && pairs.get(shift)?.id;
  };
  const parts = assignment.parts.map(({ id, ...part }) => (id ? { ...part, id: findId(id) } : part));
  return AbsencePrearrangeAssignment.parts({ parts });
});
