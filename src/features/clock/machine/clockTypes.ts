import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';

export type ClockError = VariantOf<typeof ClockError>;
export const ClockError = variant({
  missingData: fields<{ missing: 'statuses' | 'employees' | 'positions' | 'locations' | 'jobs' }>(),
  badData: fields<{ bad: 'invalidClockState' }>(),
  serverError: fields<{ message: string }>(),
});

/** Whether the district asks for a comment, and what was said. */
export type CommentInfo = VariantOf<typeof CommentInfo>;
export const CommentInfo = variant({
  unknown: {},
  skip: {},
  prompt: {},
  added: (given: { comment?: string } = {}) => given,
});

export type ClockStatus = VariantOf<typeof ClockStatus>;
export const ClockStatus = variant({
  unknown: {},
  clockedOut: {},
  onBreak: fields<{ since: Date }>(),
  clockedIn: fields<{ since?: Date }>(),
  /** A substitute without an assignment today. */
  idleSub: {},
  /** The phone's network may clock nobody. */
  noValidIps: {},
});

export interface ReplacedEmployee {
  id: string;
  firstName: string | null;
  lastName: string | null;
}

/** What somebody is clocked in to, or will be. */
export type CurrentInfo = VariantOf<typeof CurrentInfo>;
export const CurrentInfo = variant({
  upToLocation: fields<{ positionName: string; jobName: string; locationName: string }>(),
  assignment: fields<{
    positionName: string;
    replacingEmployee?: ReplacedEmployee;
    locationName: string;
    /** "8:05 AM" */
    startTime: string;
    endTime: string;
    assignmentId: string;
  }>(),
});
