/*
 * Reads access, role and organisation from the store and answers permission questions against
 * them. A check function is built from the user state and kept at module level until one of the
 * three changes. Components get that function through a selector, or have a single question
 * answered by the last hook.
 */
import type { UserState } from '#/core/session/user';
import { type RootState, useAppSelector } from '#/core/store/rootState';
import { can, type Requirement, resolveRoleFromUserInterfaceType } from './permissions';

export const selectUserAccess = (state: RootState) => state.user.userAccess;
export const useMyUserAccess = () => useAppSelector(selectUserAccess);
/** The same, as the role tables know it. */
export const useUserAccess = useMyUserAccess;
export const useUserInterfaceType = () => useAppSelector(({ user }) => user.interfaceType);
export const useSelectedOrgId = () => useAppSelector(({ user }) => user.selectedOrgUser?.orgId);

/**
 * Until there is an access record, checks run against this empty list and without the rights of a
 * system administrator.
 */
const noPermissions: never[] = [];

/**
 * Bound to one snapshot of the user state: a check that is held on to doesn't follow later
 * changes. A null organisation falls back to the selected one just as undefined does.
 */
const makeCheck =
  ({ userAccess, interfaceType, selectedOrgUser }: UserState) =>
  /** Asks about the selected organisation and the current role, unless told otherwise. */
  <Context>(
    required: Requirement<Context>,
    orgId?: string | null,
    context?: Context,
    checkAgainstCurrentRole = true,
  ): boolean =>
    can(
      required,
      userAccess?.permissionsByOrg ?? noPermissions,
      userAccess?.isSysAdmin ?? false,
      orgId ?? selectedOrgUser?.orgId,
      checkAgainstCurrentRole ? resolveRoleFromUserInterfaceType(interfaceType) : undefined,
      context,
    );

export type CanDo = ReturnType<typeof makeCheck>;

let last: { user: UserState; canDo: CanDo } | undefined;

/** The same check as long as access, role and organisation are the same, so that its holders don't draw again. */
export function selectCanDo({ user }: RootState): CanDo {
  // Compared by reference, so an equal but new access record also gives a new check. Changes
  // elsewhere in the user state leave it as it is.
  const isCurrent =
    last?.user.userAccess === user.userAccess &&
    last.user.interfaceType === user.interfaceType &&
    last.user.selectedOrgUser === user.selectedOrgUser;
  if (!last || !isCurrent) last = { user, canDo: makeCheck(user) };
  return last.canDo;
}

export const useCanDo = () => useAppSelector(selectCanDo);

export interface Question<Context> {
  do: Requirement<Context>;
  orgId?: string | null;
  context?: Context;
  /**
   * Left out, it counts as true, since undefined brings in the default of the check. False leaves
   * the role out of the question.
   */
  checkAgainstCurrentRole?: boolean;
}

/**
 * `do` is a reserved word and can't name a variable, hence the renaming.
 */
export const useCanDoThis = <Context>({ do: required, orgId, context, checkAgainstCurrentRole }: Question<Context>) =>
  useCanDo()(required, orgId, context, checkAgainstCurrentRole);
