import { ABSENCE_SCOPE } from './resetAbsence';
import { scopedVariant } from './scopedVariant';

/** Drops the absence that is being edited: it belongs to the role that was left. */
export const { userChangedRole } = scopedVariant(ABSENCE_SCOPE, { userChangedRole: {} });
