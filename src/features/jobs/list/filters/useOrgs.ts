import { useMyUserAccess } from '#/core/access/useCanDo';
import { useIdsFilter } from './useIdsFilter';

/** The districts in which the person is a substitute. */
export function useOrgs() {
  const userAccess = useMyUserAccess();
  const memberships = userAccess?.me?.user?.orgUsers?.filter((member) => member?.isReplacementEmployee) ?? [];
  const orgs = memberships.flatMap((member) => member?.organization ?? []);
  return { ...useIdsFilter('orgIds', orgs), loading: !userAccess };
}
