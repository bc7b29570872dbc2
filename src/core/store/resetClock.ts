import { scopedVariant } from './scopedVariant';

export const CLOCK_SCOPE = '@v2-clock';

/** Starts the time clock afresh, wherever it stands. Sent from the menus, and when somebody else's data are shown. */
export const { reset: resetClock } = scopedVariant(CLOCK_SCOPE, { reset: {} });
