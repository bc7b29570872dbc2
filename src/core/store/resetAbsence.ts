import { scopedVariant } from './scopedVariant';

export const ABSENCE_SCOPE = '@absence-v2';

export const absenceEntry = {
  /** The form takes the absence that it is opened with next, instead of the one that it still holds. */
  userRequestedReset: (employeeId?: string) => ({ employeeId }),
  /** The form goes on with a new absence that is being entered, and leaves any other. */
  userPressedCreate: {},
};

export const { userRequestedReset: resetAbsence, userPressedCreate: startAbsence } = scopedVariant(
  ABSENCE_SCOPE,
  absenceEntry,
);
