import { useMyUserAccess } from '#/core/access/useCanDo';
import { useIdsFilter } from './useIdsFilter';

/** The districts in which a substitute searches: those that they belong to. */
export function useOrgs() {
  const user = useMyUserAccess()?.me?.user;
  const memberships = user?.orgUsers?.filter((member) => member?.isReplacementEmployee) ?? [];
  const orgs = memberships.flatMap((member) => member?.organization ?? []);
  const { onItemPress, ...choice } = useIdsFilter('orgIds', orgs);
  return { ...choice, orgs, loading: !user, onOrgPress: onItemPress };
}
