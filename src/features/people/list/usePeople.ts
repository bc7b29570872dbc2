import { useState } from 'react';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { InvitationStatus, type OrgUserRole } from '#/core/api/schema.generated';
import { useRows } from '#/core/api/useRows';
import { isIos } from '#/core/platform';
import { usePausedText } from '#/ui/forms/usePausedText';
import { useGetAllPeopleForOrgQuery } from '../operations.generated';
import type { adminPeopleFilterOptions } from './filterOptions';

export type Status = (typeof adminPeopleFilterOptions)[number]['value'];

const PAGE = 10;

const sortBy = [
  { sortByPropertyName: 'lastName', sortAscending: true },
  { sortByPropertyName: 'firstName', sortAscending: true },
];

/** The people of the organisation by role, status and name: the first few, and more of them at the list's end. */
export function usePeople() {
  const orgId = useSelectedOrgId();
  const [status, setStatus] = useState<Status>(true);
  const [text, setText] = useState('');
  // Each letter is looked for, and shows before the long list gives way to what it finds.
  const name = usePausedText(text, 0);
  const [role, setRole] = useState<OrgUserRole | null>(null);
  // Other filters keep it: who has looked at thirty people gets thirty others.
  const [limit, setLimit] = useState(PAGE);
  const query = useGetAllPeopleForOrgQuery({
    variables: orgId
      ? {
          orgId,
          limit,
          offset: 0,
          name,
          role: role ? [role] : [],
          sortBy,
          ...(status !== 'all' && { active: status }),
          ...(isIos && { invitationStatus: InvitationStatus.All }),
        }
      : skipToken,
    // Written to the cache, each answer would hold up the phone for as long as all people before it.
    fetchPolicy: 'no-cache',
    keepRows: true,
  });
  const paged = query.data?.orgUser?.paged;
  const hasMoreData = paged?.hasMoreData ?? false;
  return {
    people: useRows(paged?.results),
    query,
    hasMoreData,
    loadMore: () => {
      if (query.isDone && hasMoreData) setLimit(limit + PAGE);
    },
    /** For a new one the list begins at its top again. */
    question: `${status} ${role} ${name}`,
    status,
    setStatus,
    text,
    setText,
    role,
    setRole,
  };
}
