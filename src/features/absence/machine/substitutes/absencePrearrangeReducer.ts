import { recordEntries, recordFromEntries, recordMapValues, recordValues } from '../foundations/records';
import {
  type AbsencePrearrangeAction,
  AbsencePrearrangeAssignment,
  type AbsencePrearrangeState,
} from './AbsencePrearrangeState';
import { absenceVacancyDetailIdsAreEqual } from './AbsenceVacancyDetailInfo';
import { getPrearrangedSubstituteIds, toPrearrangedParts, type VacancyShift } from './getPrearrangedSubstituteIds';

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
    if (date !== changedDate) return current ? [[date, current] as const] : [];
    const substituteIds = getPrearrangedSubstituteIds(shifts, current).map((substituteId, index) => {
      const changed = change(shifts[index] as VacancyShift, index);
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

/** Lets substitutes of single shifts go with them when their times change, given which shift each one was before. */
export function keepSubstitutesWithShifts(
  state: AbsencePrearrangeState,
  before: ShiftsByDate,
  after: ShiftsByDate,
  pair: (now: readonly VacancyShift[], before: readonly VacancyShift[]) => ReadonlyMap<VacancyShift, VacancyShift>,
): AbsencePrearrangeState {
  const assignments = recordMapValues(state.assignments, (assignment, date) => {
    if (assignment.type === 'whole') return assignment;
    const [shiftsBefore = [], shifts = []] = [before[date], after[date]];
    const chosen = getPrearrangedSubstituteIds(shiftsBefore, assignment);
    const substituteOf = new Map(shiftsBefore.map((shift, index) => [shift, chosen[index]]));
    const pairs = pair(shifts, shiftsBefore);
    const substituteIds = shifts.map((shift) => {
      const same = pairs.get(shift);
      return same && substituteOf.get(same);
    });
    return AbsencePrearrangeAssignment.parts({ parts: toPrearrangedParts(shifts, substituteIds) });
  });
  return { ...state, assignments };
}
