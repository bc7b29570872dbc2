import { isSettled } from '#/core/access/isSettled';
import type { SavedDay } from './VacancyForm';

/** The days that something is meant for when it is meant for the whole vacancy: where all are settled, every day. */
export function listMeantDays<Day extends Parameters<typeof isSettled>[0]>(days: readonly Day[]) {
  const open = days.filter((day) => !isSettled(day));
  return open.length > 0 ? open : days;
}

/** Days of a saved vacancy that are covered by one assignment, or that nobody has. */
export interface Holding {
  assignment?: SavedDay['assignment'];
  days: readonly SavedDay[];
  /** They stay with who worked them. */
  isSettled: boolean;
}

/** Who has which days. Nobody is missing on a day that is over or on which the school is closed. */
export function listHoldings(details: readonly SavedDay[]): Holding[] {
  const meant = listMeantDays(details);
  const holdings = new Map<string, Holding & { days: SavedDay[] }>();
  for (const day of details) {
    const isOver = !meant.includes(day);
    if (!day.assignmentId && (isOver || day.isClosed)) continue;
    const key = `${isOver} ${day.assignmentId}`;
    const holding = holdings.get(key) ?? { assignment: day.assignment, days: [], isSettled: isOver };
    holding.days.push(day);
    holdings.set(key, holding);
  }
  return [...holdings.values()];
}

/** The days that somebody is sought for: those of an assignment or, without one, those that nobody has. */
export function findSought(details: readonly SavedDay[], assignmentId: string | undefined) {
  const holdings = listHoldings(details).filter((holding) => !holding.isSettled);
  return (
    holdings.find(({ assignment }) => assignment?.id === assignmentId) ??
    // Since then she has lost them, or somebody else has taken the last open one.
    holdings.find(({ assignment }) => !assignment) ??
    holdings[0]
  );
}
