import { UserInterfaceType } from '#/core/constants/interface';
import type { UserState } from '#/core/session/user';

/** Somebody's first membership of the kind that they work as, in one organisation or in any. */
export const findOwnMembership = ({ user, interfaceType }: UserState, orgId?: string) =>
  user?.orgUsers?.find(
    (orgUser) =>
      (orgId === undefined || orgUser?.orgId === orgId) &&
      (interfaceType === UserInterfaceType.SUBSTITUTE_TYPE ? orgUser?.isReplacementEmployee : orgUser?.isEmployee),
  ) ?? undefined;
