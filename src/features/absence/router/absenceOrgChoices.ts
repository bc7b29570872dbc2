import { UserInterfaceType } from '#/core/constants/interface';
import type { UserState } from '#/core/session/user';
import { type RootState, selectUser } from '#/core/store/rootState';
import { createSelector } from '../screen/createSelector';

/** For whom, and where, a new absence may be. */
export interface AbsenceOrgChoice {
  employeeId: string;
  orgId: string;
  /** Only where there is a choice. */
  orgName?: string;
}

/** Whom an administrator has chosen. */
const selectEmployeeId = ({ absenceV2 }: RootState) =>
  absenceV2?.type === 'waitingForParameters' ? absenceV2.employeeId : undefined;

export const selectAbsenceOrgChoices = createSelector([selectEmployeeId, selectUser], getChoices);

function getChoices(employeeId: string | undefined, user: UserState): AbsenceOrgChoice[] {
  if (user.interfaceType === UserInterfaceType.ADMIN_TYPE) {
    const orgId = user.selectedOrgUser?.orgId;
    return employeeId && orgId ? [{ employeeId, orgId }] : [];
  }
  if (user.interfaceType !== UserInterfaceType.EMPLOYEE_TYPE) return [];
  return (user.user?.orgUsers ?? []).flatMap((orgUser) => {
    const orgName = orgUser?.organization?.name;
    // In some organisations one only substitutes.
    return orgUser?.isEmployee && orgName ? [{ employeeId: orgUser.id, orgId: orgUser.orgId, orgName }] : [];
  });
}
