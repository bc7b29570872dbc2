import { use } from 'react';
import { useCanDo } from '#/core/access/useCanDo';
import { UserContext } from '#/core/session/contexts';
import { useAppSelector } from '#/core/store/rootState';
import { enabledFeatures } from './enabledFeatures';
import { makeNavigationFilter } from './roleTables';

/** The filter of the signed-in person's role tables, for the current role. */
export function useNavigationFilter() {
  const interfaceType = useAppSelector((state) => state.user.interfaceType);
  const selectedOrgUser = useAppSelector((state) => state.user.selectedOrgUser);
  const orgUsers = use(UserContext)?.orgUsers?.filter((orgUser) => orgUser !== null) ?? [];
  const canDo = useCanDo();
  return makeNavigationFilter(enabledFeatures({ interfaceType, selectedOrgUser, orgUsers, canDo }), canDo);
}
