import type { AbsenceVacancyDetailTimes } from './AbsenceVacancyDetailInfo';
import { canGoOnWith, pairShifts, type SavedShift } from './pairShifts';
import type { AbsenceVacancyDetailRow } from './unifyAbsenceVacancyDetails';

interface Shift {
  id: string;
  times: AbsenceVacancyDetailTimes;
}
type Row = AbsenceVacancyDetailRow & Pick<Shift, 'times'>;

/** The saved shift that a row was made of. One that was edited only since the first projection stands under its id. */
export const getSavedId = (row: AbsenceVacancyDetailRow | undefined, saved: readonly Pick<Shift, 'id'>[]) =>
  row?.form?.originalDetailId ?? saved.find(({ id }) => row?.id.type === 'fromServer' && row.id.serverId === id)?.id;

/** Which of the day's saved shifts each projected one goes on with: by its id, it keeps the substitute. */
export function findSavedIds<Projected extends Shift>(
  shifts: readonly Projected[],
  /** The rows that people edited, by the projected shift that each has become, and those that it doesn't know yet. */
  rows: ReadonlyMap<Projected, Row>,
  unsent: readonly Row[],
  saved: readonly (Shift & SavedShift)[],
  /** Whether somebody has removed a shift: what is missing then is to stay so. */
  hasRemoved: boolean,
): ReadonlyMap<Projected, string> {
  const ids = new Map<Projected, string>();
  for (const shift of shifts) {
    const row = rows.get(shift);
    const id = getSavedId(row, saved);
    // Nobody who was to come in the morning works in the afternoon only because the whole day was chosen in between.
    const isStillOwn = row?.times.status === 'dirty' || saved.some((one) => one.id === id && canGoOnWith(one, shift));
    if (id !== undefined && isStillOwn) ids.set(shift, id);
  }
  if (hasRemoved) return ids;
  // A day that had other hours in between comes back to its saved shifts.
  const taken = new Set([...ids.values(), ...unsent.map((row) => getSavedId(row, saved))]);
  const regained = pairShifts(
    shifts.filter((shift) => !ids.has(shift)),
    saved.filter(({ id }) => !taken.has(id)),
    (shift, { id }) => shift.id === id,
  );
  for (const [shift, one] of regained) if (canGoOnWith(one, shift)) ids.set(shift, one.id);
  return ids;
}
