import { listMeantDays } from '#/core/access/isSettled';
import type { SavedDay, VacancyForm } from './VacancyForm';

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

/** Who has which days, or those that are left. Nobody is missing on a day that is over or on which the school is closed. */
export function listHoldings(details: readonly SavedDay[], left = details): Holding[] {
  const meant = listMeantDays(details);
  const holdings = new Map<string, Holding & { assignments: Assignment[]; days: SavedDay[] }>();
  for (const day of left) {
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

/** Whether what is said of an added day, and of all days with it, isn't meant for the saved ones: they were worked. */
export function standsAlone(date: string, details: readonly SavedDay[] = []) {
  const day = { startTimeLocal: date };
  return details.length > 0 && listMeantDays([...details, day]).every((one) => one === day);
}

interface Wish {
  assignmentId?: string;
  dayId?: string;
}

/**
 * The days that somebody is sought for: those of who has this assignment or, without one, those that nobody has. Of the
 * days that are over it is one alone.
 */
export function findSought(details: readonly SavedDay[], { assignmentId, dayId }: Wish): Holding | undefined {
  const day = details.find(({ id }) => id === dayId);
  if (day) return { assignments: day.assignment ? [day.assignment] : [], days: [day], isSettled: true };
  const holdings = listHoldings(details).filter((holding) => !holding.isSettled);
  return (
    holdings.find(({ assignments }) => assignments.some(({ id }) => id === assignmentId)) ??
    // Since then she has lost them, or somebody else has taken the last open one.
    holdings.find(({ assignments }) => assignments.length === 0) ??
    holdings[0]
  );
}

/** The saved days without those that have been taken off, which the next save does. */
export function listLeftDays({ details = [], DATES = {} }: VacancyForm) {
  const left = new Set(Object.values(DATES).flatMap((day) => [day.id, ...(day.otherShifts ?? []).map(({ id }) => id)]));
  return details.filter(({ id }) => left.has(id));
}

/** What whoever is chosen gets of it. */
export function listWantedIds({ days }: Holding, vacancy: VacancyForm) {
  const left = new Set(listLeftDays(vacancy).map(({ id }) => id));
  const ids = days.map(({ id }) => id);
  const wanted = ids.filter((id) => left.has(id));
  return wanted.length > 0 ? wanted : ids;
}
