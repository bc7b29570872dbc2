import { groupByKeyType, keyByKeyType, recordEntries } from '../foundations/records';
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { ProjectedAbsenceVacancy } from '../loading/unifyProjectedAbsence';
import { canGoOnWith, pairShifts } from './pairShifts';
import { getServerTimes } from './unifyAbsenceVacancyDetails';

/**
 * A projection makes new shifts of those whose times it changes. What is left of a saved one bears that one's id again:
 * by it, a shift keeps its substitute.
 */
export function keepSavedShifts(projected: ProjectedAbsenceVacancy, saved: ParsedAbsenceVacancy) {
  const details = Object.values(projected.details);
  const withTimes = <Detail extends (typeof details)[number] | (typeof saved.details)[number]>(list: Detail[]) =>
    groupByKeyType(
      list.map((detail) => ({ ...detail, times: getServerTimes(detail) })),
      ({ startDate }) => startDate,
    );
  const before = withTimes(saved.details);
  const savedIds = new Map<string, string>();
  for (const [date, shifts] of recordEntries(withTimes(details))) {
    const pairs = pairShifts(shifts, before[date] ?? [], (a, b) => a.id === b.id);
    for (const [shift, one] of pairs) if (canGoOnWith(one, shift)) savedIds.set(shift.id, one.id);
  }
  const kept = details.map((detail) => ({ ...detail, id: savedIds.get(detail.id) ?? detail.id }));
  return { ...projected, details: keyByKeyType(kept, ({ id }) => id) };
}
