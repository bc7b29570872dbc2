import { scopedVariant } from './scopedVariant';

export const ABSENCE_SCOPE = '@absence-v2';

/** Lets the absence form take the absence that it is opened with next, instead of the one that it still holds. */
export const { userRequestedReset: resetAbsence } = scopedVariant(ABSENCE_SCOPE, {
  userRequestedReset: (employeeId?: string) => ({ employeeId }),
});
