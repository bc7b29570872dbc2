/*
 * Reads the preferences of the signed-in employee and hands them on as two lists of rows, together
 * with the query for the page to show its state. Nothing is asked while there is no employment.
 */
import { use } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { UserContext } from '#/core/session/contexts';
import { useEmployment } from '#/core/session/useEmployment';
import type { Query } from '#/ui/page/QueryContent';
import { useGetEmployeeByIdForPreferencesQuery } from './operations.generated';

/** The substitutes whom the employee prefers, and those who are blocked. */
export function useMembers() {
  const user = use(UserContext);
  const employment = useEmployment();
  const query = useGetEmployeeByIdForPreferencesQuery({
    variables: employment ? { id: employment.id } : skipToken,
    fetchPolicy: 'no-cache',
  });
  const preferences = query.data?.orgUser?.byId?.employee?.substitutePreferences;
  // Here the user is known but has no employment, so the query is skipped and gets no data; an
  // empty object stands in for it. While the user is still undefined, the query is passed on
  // unchanged.
  const isNobody = user !== undefined && !employment;
  return {
    favoriteSubstituteMembers: useRows(preferences?.favoriteSubstituteMembers),
    blockedSubstituteMembers: useRows(preferences?.blockedSubstituteMembers),
    query: (isNobody ? { ...query, data: {} } : query) satisfies Query as Query,
  };
}

export type Member = ReturnType<typeof useMembers>['favoriteSubstituteMembers'][number];
