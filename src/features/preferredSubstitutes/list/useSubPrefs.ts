/*
 * Holds the state of the preferences page and prepares its two lists from useMembers. Both are
 * sorted by name, and favorites whose employee id is in the changed set are left out, so a removed
 * one can disappear before the members are loaded again.
 */
import { useState } from 'react';
import { useChangeFavorites } from '../useChangeFavorites';
import { type Member, useMembers } from '../useMembers';

/** The two lists of an employee's substitute preferences. */
export const MEMBERS_STATUSES = {
  FAVOURITES: 'favoriteSubstituteMembers',
  BLOCKED: 'blockedSubstituteMembers',
} as const;
/**
 * The values double as property names in the result of useSubPrefs, so both places have to change
 * together.
 */
export type MEMBERS_STATUSES = (typeof MEMBERS_STATUSES)[keyof typeof MEMBERS_STATUSES];

const nameOf = ({ employee }: Member) => `${employee?.lastName}, ${employee?.firstName}`;

/**
 * Sorts a copy, because sort works in place and would reorder the caller's array.
 */
const byName = (members: readonly Member[]) => [...members].sort((a, b) => nameOf(a).localeCompare(nameOf(b)));

/** An employee's favorite and blocked substitutes. */
export function useSubPrefs() {
  const [editMode, toggleEditMode] = useState(false);
  const [currentSection, setCurrentSection] = useState<MEMBERS_STATUSES>(MEMBERS_STATUSES.FAVOURITES);
  const { favoriteSubstituteMembers, blockedSubstituteMembers, query } = useMembers();
  // The monitoring service's searches know it by this name.
  const { changed, change } = useChangeFavorites('remove', 'src/pages/SubstitutePreferences/utils/useSubPrefs');
  // Only the favorites are filtered, since onRemove is offered for them alone.
  return {
    query,
    loading: query.type === 'loading',
    favoriteSubstituteMembers: byName(favoriteSubstituteMembers.filter(({ employeeId }) => !changed.has(employeeId))),
    blockedSubstituteMembers: byName(blockedSubstituteMembers),
    editMode,
    toggleEditMode,
    currentSection,
    setCurrentSection,
    onRemove: change,
  };
}
