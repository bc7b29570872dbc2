import { listMeantDays } from '#/core/access/isSettled';
import type { SavedDay } from './VacancyForm';

/** Whose day it is. Who took the days one by one has several assignments. */
export const holderOf = ({ assignment, assignmentId }: Pick<SavedDay, 'assignment' | 'assignmentId'>) =>
  assignment?.employeeId ?? assignmentId;

type Assignment = NonNullable<SavedDay['assignment']>;

/** Days of a saved vacancy that one substitute has, or that nobody has. */
export interface Holding {
  assignments: readonly Assignment[];
  days: readonly SavedDay[];
  /** They stay with who worked them. */
  isSettled: boolean;
}

/** Who has which days. Nobody is missing on a day that is over or on which the school is closed. */
export function listHoldings(details: readonly SavedDay[]): Holding[] {
  const meant = listMeantDays(details);
  const holdings = new Map<string, Holding & { assignments: Assignment[]; days: SavedDay[] }>();
  for (const day of details) {
    const isOver = !meant.includes(day);
    if (!day.assignmentId && (isOver || day.isClosed)) continue;
    const key = `${isOver} ${holderOf(day)}`;
    const holding = holdings.get(key) ?? { assignments: [], days: [], isSettled: isOver };
    const { assignment } = day;
    if (assignment && !holding.assignments.some(({ id }) => id === assignment.id)) holding.assignments.push(assignment);
    holding.days.push(day);
    holdings.set(key, holding);
  }
  return [...holdings.values()];
}

/** The days that somebody is sought for: those of who has this assignment or, without one, those that nobody has. */
export function findSought(details: readonly SavedDay[], assignmentId: string | undefined) {
  const holdings = listHoldings(details).filter((holding) => !holding.isSettled);
  return (
    holdings.find(({ assignments }) => assignments.some(({ id }) => id === assignmentId)) ??
    // Since then she has lost them, or somebody else has taken the last open one.
    holdings.find(({ assignments }) => assignments.length === 0) ??
    holdings[0]
  );
}
