import { useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useEmployment } from '#/core/session/useEmployment';
import { usePausedText } from '#/ui/forms/usePausedText';
import type { Query } from '#/ui/page/QueryContent';
import { type GetSubstitutesForPreferencesQuery, useGetSubstitutesForPreferencesQuery } from '../operations.generated';
import { useChangeFavorites } from '../useChangeFavorites';
import { useMembers } from '../useMembers';

type Page = NonNullable<NonNullable<GetSubstitutesForPreferencesQuery['orgUser']>['pagedSubsForPreferences']>;

const LIMIT = 100;

const sortBy = [
  { sortByPropertyName: 'lastName', sortAscending: true },
  { sortByPropertyName: 'firstName', sortAscending: true },
];

interface Search {
  name: string;
  /** Of the page that is asked for. */
  offset: number;
  /** In their order, without a gap. */
  pages: readonly Page[];
  /** How often the list began anew. */
  round: number;
}

const begin = (name: string): Search => ({ name, offset: 0, pages: [], round: 0 });

/** The organisation's substitutes by name, without those whom the employee has favored or who are blocked. */
export function useAddFavorites() {
  const orgId = useEmployment()?.orgId;
  const [text, setSearchString] = useState('');
  const name = usePausedText(text);
  const [search, setSearch] = useState(() => begin(name));
  const { offset, pages, round } = search;
  const query = useGetSubstitutesForPreferencesQuery({
    variables: orgId ? { orgId, limit: LIMIT, offset, name: search.name, sortBy } : skipToken,
    fetchPolicy: 'no-cache',
  });
  const members = useMembers();
  const { changed, change } = useChangeFavorites('add', 'src/pages/SubstitutePreferencesAdd/utils/useAddFavorites');

  const place = offset / LIMIT;
  const answer = query.data?.orgUser?.pagedSubsForPreferences;
  if (name !== search.name) setSearch(begin(name));
  else if (answer && answer !== pages[place]) setSearch({ ...search, pages: [...pages.slice(0, place), answer] });

  const hidden = new Set([
    ...[...members.favoriteSubstituteMembers, ...members.blockedSubstituteMembers].map(({ employeeId }) => employeeId),
    ...changed,
  ]);
  const found = pages.flatMap(({ results }) => results?.filter((one) => one !== null) ?? []);
  // Somebody new may have pushed others on to the next page.
  const substitutes = [...new Map(found.map((one) => [one.id, one])).values()].filter(({ id }) => !hidden.has(id));

  const isAnswered = pages.length > place;
  const hasMoreData = pages.at(-1)?.hasMoreData;
  const areMembersKnown = Boolean(members.query.data);
  const loadMore = () => {
    // Until then the list is empty, and so at its end.
    if (areMembersKnown && isAnswered && hasMoreData) setSearch({ ...search, offset: offset + LIMIT });
  };
  // All of a page may be hidden.
  if (name === search.name && substitutes.length === 0) loadMore();

  const isKnown = substitutes.length > 0 || (pages.length > 0 ? !hasMoreData : query.isSkipped);
  const loading = text !== search.name || !(isKnown || query.isError);
  const queries: readonly Query[] = [{ ...query, data: isKnown ? pages : undefined }, members.query];
  return {
    text,
    setSearchString,
    /** From the first letter until its answer. */
    loading,
    queries,
    substitutes: areMembersKnown && !loading ? substitutes : [],
    hasMoreData,
    loadMore,
    /** Why the next page didn't come. */
    failure: query.isError && !isAnswered ? query.error : undefined,
    onRetry: () => void query.refetch().catch(() => {}),
    /** For a new one the list begins at its top again. */
    question: `${search.name} ${round}`,
    onAddFavourite: async (substituteId: string) => {
      // The search begins anew, with the page that is already there.
      if (offset > 0) setSearch({ ...search, offset: 0, pages: pages.slice(0, 1), round: round + 1 });
      await change(substituteId);
    },
  };
}

export type Substitute = ReturnType<typeof useAddFavorites>['substitutes'][number];
