/*
 * Keeps the typed search text and asks the server for the employees that match it. The text
 * changes with each key, while the name sent with the query follows after a pause in typing. The
 * answer is flattened into plain rows, which are also what defines the row type.
 */
import { use, useMemo, useState } from 'react';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { useRows } from '#/core/api/useRows';
import { UserContext } from '#/core/session/contexts';
import { usePausedText } from '#/ui/forms/usePausedText';
import { type GetEmployeesForOrgQuery, useGetEmployeesForOrgQuery } from '../operations.generated';

const sortBy = [{ sortAscending: true, sortByPropertyName: 'lastName' }];

/** The first hundred of the organisation's employees; the search finds the others. */
export function useEmployeeList() {
  const user = use(UserContext);
  const orgId = useSelectedOrgId();
  const [text, onSearchChange] = useState('');
  const name = usePausedText(text);
  // Without an organisation or a user id the query is skipped and the list stays empty.
  const query = useGetEmployeesForOrgQuery({
    variables: orgId && user?.id ? { active: true, limit: 100, orgId, sortBy, offset: 0, name } : skipToken,
  });
  const rows = useRows(query.data?.orgUser?.paged?.results);
  return {
    list: useMemo(() => rows.map(toEmployeeRow), [rows]),
    text,
    onSearchChange,
    /** From the first letter on: the rows on the page answer to another search. */
    loading: text !== name || query.isLoading,
    query,
  };
}

type Paged = NonNullable<NonNullable<GetEmployeesForOrgQuery['orgUser']>['paged']>;
type OrgUser = NonNullable<NonNullable<Paged['results']>[number]>;

/**
 * Derived from the mapper, so a field added there reaches the list and its items without a second
 * declaration.
 */
export type EmployeeRow = ReturnType<typeof toEmployeeRow>;

/**
 * Missing positions become an empty array, so readers can filter them without a check.
 */
const toEmployeeRow = ({ id, firstName, lastName, avatar, employee }: OrgUser) => ({
  id,
  firstName,
  lastName,
  avatarUrl: avatar?.thumbnailDownloadUrl,
  positions: employee?.currentPositions ?? [],
});
