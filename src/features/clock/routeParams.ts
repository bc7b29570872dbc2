import type {
  CHECKIN_STACK,
  CheckInRoutes,
  CLOCK_COMMENT,
  CLOCK_JOB,
  CLOCK_LOCATION,
  CLOCK_MAIN,
  CLOCK_STACK,
  MY_BARCODE,
} from '#/core/routes/routeNames';
import type { SelectorItem } from './selection/SimpleSelector';

/** What somebody has chosen so far on the classic clock. */
export interface ClockParams {
  jobId?: string | null;
  locationId?: string | null;
  positionId?: string | null;
  /** The main page sends the clock event as soon as it shows. */
  shouldStartOnMount?: boolean;
  promptForComment?: boolean;
  nextAction?: 'IN' | 'OUT' | 'UNSPECIFIED' | null;
  comment?: string | null;
  /** When the person began to choose: "yyyy-MM-dd". */
  day?: string;
}

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [CLOCK_MAIN]: ClockParams;
    [CLOCK_LOCATION]: ClockParams;
    [CLOCK_JOB]: ClockParams;
    [CLOCK_COMMENT]: ClockParams;
    /** Where Android's back button leads. */
    [MY_BARCODE]: { returnTo?: typeof CLOCK_STACK | typeof CHECKIN_STACK };
    /** Where the person has said that they are: a check-in to send. */
    [CheckInRoutes.default]: { positionId?: string; selectedLocation?: string };
    [CheckInRoutes.locationSelection]: { positionId: string; locations: readonly SelectorItem[] };
  }
}
