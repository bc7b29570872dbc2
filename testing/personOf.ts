import { GetMyUserAccessText } from '#/core/access/operations.generated';
import { toUserAccess } from '#/core/access/permissions';
import { selectCanDo } from '#/core/access/useCanDo';
import type { UserInterfaceType } from '#/core/constants/interface';
import type { OrgUser } from '#/core/session/person';
import type { RootState } from '#/core/store/rootState';
import { enabledFeatures } from '#/shell/enabledFeatures';
import { makeNavigationFilter } from '#/shell/roleTables';
import { ask } from '../backend/ask';
import { createBackend } from '../backend/createBackend';

const backend = createBackend();

/** What decides the menus of one of the stand-in server's people, in a role and an organisation. */
export async function personOf(email: string, interfaceType: UserInterfaceType, organisation?: string) {
  const { data } = await ask(backend, { loginEmail: email }, GetMyUserAccessText, { now: '2026-03-04' });
  const { me } = data.userAccess;
  const userAccess = toUserAccess(me);
  const orgUsers: OrgUser[] = me.user.orgUsers;
  const selectedOrgUser = orgUsers.find(({ organization }) => organization?.name === organisation) ?? null;
  const canDo = selectCanDo({ user: { userAccess, interfaceType, selectedOrgUser } } as RootState);
  const features = enabledFeatures({ interfaceType, selectedOrgUser, orgUsers, canDo });
  return { interfaceType, userAccess, navigationFilter: makeNavigationFilter(features, canDo) };
}
