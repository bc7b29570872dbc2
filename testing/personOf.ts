import { useCanDo, useUserAccess, useUserInterfaceType } from '#/core/access/useCanDo';
import type { UserInterfaceType } from '#/core/constants/interface';
import { useNavigationFilter } from '#/shell/useNavigationFilter';
import { renderHookAs } from './renderHookAs';

const usePerson = () => ({
  interfaceType: useUserInterfaceType(),
  userAccess: useUserAccess(),
  navigationFilter: useNavigationFilter(),
  canDo: useCanDo(),
});

/** What decides the menus of one of the stand-in server's people, in a role and an organisation. */
export const personOf = async (email: string, role: UserInterfaceType, organisation?: string) =>
  (await renderHookAs(email, usePerson, { role, organisation })).result.current;
