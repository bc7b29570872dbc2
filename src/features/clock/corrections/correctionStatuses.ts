/*
 * Turns the clock state into the list of missed punches to correct, their counts, and the names of
 * positions and locations by id. The selectors pick small parts out of the state and pass these to
 * functions wrapped in rememberLast, so the results depend on those parts alone. The list joins
 * what the server offers with what the clock tracks of corrections already sent, matched by
 * timeEntryId. A clock state without data gives empty results.
 */
import { CorrectedTimeEntryMode } from '#/core/api/schema.generated';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import { rememberLast } from '#/core/utils/remember';
import type {
  ClockAssignment,
  ClockEmployee,
  ClockState,
  ClockSubstitute,
  CorrectableTimeEntry,
  CorrectionEntry,
  CorrectionState,
  UserData,
} from '../machine';

type Of<Union, Kind> = Extract<Union, { type: Kind }>;

/**
 * Kind and Tag are given as a pair, so that a missed clock-in can't carry the state of a clock-out
 * in its type.
 */
interface Correction<Kind extends CorrectableTimeEntry['__typename'], Tag extends CorrectionState['type']> {
  availableCorrection: Extract<CorrectableTimeEntry, { __typename: Kind }>;
  requiresComment: boolean;
  /** Rounds minutes from midnight as the district wants it. */
  snapFn: (minutes: number) => number;
  /** Once it has been sent. */
  state?: Of<CorrectionState, Tag>;
}

/** A missed punch, and how far its correction has come. */
export type CorrectionStatus = VariantOf<typeof CorrectionStatus>;
export const CorrectionStatus = variant({
  missedClockIn: fields<Correction<'MissedClockIn', 'missedClockIn'>>(),
  missedClockOut: fields<Correction<'MissedClockOut', 'missedClockOut'>>(),
});

interface ValidTimes {
  min: number;
  max: number;
  val?: number | null;
}

/**
 * Takes the first range that holds the minutes, both ends included, and answers its `val`. With a
 * range from 473 to 487 and a `val` of 480, 475 becomes 480 and 490 stays 490. The minutes also
 * stay as they are without ranges or without a `val`; a `val` of 0 still counts, because `??`
 * passes over null and undefined only.
 */
export const makeSnapFn = (ranges: readonly (ValidTimes | null)[] | null | undefined) => (minutes: number) =>
  ranges?.find((range) => range && range.min <= minutes && minutes <= range.max)?.val ?? minutes;

export const selectClockState = (clock: ClockState) => clock;

/**
 * One shared array, because a fresh one at each call would look like a change to whatever compares
 * by reference.
 */
const none: readonly never[] = [];

const selectAvailable = (clock: ClockState) =>
  'data' in clock ? clock.data.serverData.currentClock.availableCorrections : none;
const selectTracked = (clock: ClockState) => ('data' in clock ? clock.corrections : none);
const selectUserData = (clock: ClockState) => ('data' in clock ? clock.data.serverData.userData : undefined);

interface ById<Record> {
  readonly [id: string]: Record;
}

const employeesOf = (data?: UserData): ById<ClockEmployee> =>
  data?.type === 'employee' || data?.type === 'employeeAndSubstitute' ? data.employees.byId : {};
/**
 * Someone who is both employee and substitute is found here as well as in employeesOf, with
 * settings in each place.
 */
const substitutesOf = (data?: UserData): ById<ClockSubstitute> =>
  data && data.type !== 'employee' ? data.substituteInfo.substitutes.byId : {};

const list = rememberLast(
  (
    available: readonly CorrectableTimeEntry[],
    tracked: readonly CorrectionEntry[],
    userData: UserData | undefined,
  ): readonly CorrectionStatus[] =>
    available.flatMap((availableCorrection) => {
      const { employeeId, positionId, assignmentId, timeEntryId } = availableCorrection;
      // An assignment id means work as a substitute, whose settings stand on the substitute;
      // otherwise they stand on the position within the employee. If nothing is found, `mode` is
      // undefined, and the punch is still offered, without a required comment.
      const settings = assignmentId
        ? substitutesOf(userData)[employeeId ?? '']
        : employeesOf(userData)[employeeId ?? '']?.effectivePositions.byId[positionId ?? ''];
      const mode = settings?.correctedTimeEntryMode;
      // flatMap drops the punch when it gets an empty array.
      if (mode === CorrectedTimeEntryMode.NotAllowed) return [];
      const requiresComment = mode === CorrectedTimeEntryMode.AllowedCommentRequired;
      const state = tracked.find((entry) => entry.timeEntryId === timeEntryId)?.state;
      // Each branch takes its own valid times, starts for a clock-in and ends for a clock-out. A
      // tracked state of the other type is ignored, which also narrows `state` for TypeScript.
      return availableCorrection.__typename === 'MissedClockIn'
        ? CorrectionStatus.missedClockIn({
            availableCorrection,
            requiresComment,
            snapFn: makeSnapFn(availableCorrection.validStartTimeMinutes),
            state: state?.type === 'missedClockIn' ? state : undefined,
          })
        : CorrectionStatus.missedClockOut({
            availableCorrection,
            requiresComment,
            snapFn: makeSnapFn(availableCorrection.validEndTimeMinutes),
            state: state?.type === 'missedClockOut' ? state : undefined,
          });
    }),
);

/** The missed punches that the person may correct, in the server's order. */
export const selectCorrectionStatuses = (clock: ClockState) =>
  list(selectAvailable(clock), selectTracked(clock), selectUserData(clock));

const isSending = ({ state }: CorrectionStatus) => state?.status.type === 'sending';

/** Whether nothing is left to enter. What the server has refused is still to be corrected. */
export const isCorrected = ({ state }: CorrectionStatus) =>
  state !== undefined && /^(sending|complete|overtaken)$/.test(state.status.type);

/**
 * A correction leaves `uncorrected` as soon as it is being sent and returns if it fails. With
 * three punches, one untouched, one sending and one refused, `total` is 3 and `uncorrected` is 2.
 */
const count = rememberLast((statuses: readonly CorrectionStatus[]) => ({
  total: statuses.length,
  uncorrected: statuses.filter((one) => !isCorrected(one)).length,
}));

export const selectCorrectionCounts = (clock: ClockState) => count(selectCorrectionStatuses(clock));
export const selectAnyCorrectionIsSending = (clock: ClockState) => selectCorrectionStatuses(clock).some(isSending);

function assignmentsOf(data?: UserData): readonly ClockAssignment[] {
  switch (data?.type) {
    case 'employeeAndSubstitute':
    case 'activeSubstitute':
      // The order matters to the lookups below, where the last entry for an id wins: a current
      // assignment's name replaces an old one's.
      return [...data.substituteInfo.oldAssignments, ...data.substituteInfo.currentAssignments];
    case 'idleSubstitute':
      return data.substituteInfo.oldAssignments;
    default:
      return none;
  }
}

const positionsOf = (data?: UserData) =>
  Object.values(employeesOf(data)).flatMap(({ effectivePositions }) => Object.values(effectivePositions.byId));

/**
 * Object.fromEntries keeps the last value of a repeated key, so the name from an assignment
 * replaces the title from the employee's own positions.
 */
const lookUpPositions = rememberLast(
  (data: UserData | undefined): ById<{ title: string | null }> =>
    Object.fromEntries([
      ...positionsOf(data).map(({ id, title }) => [id, { title }]),
      ...assignmentsOf(data).map(({ positionId, positionName }) => [positionId, { title: positionName }]),
    ]),
);

const lookUpLocations = rememberLast(
  (data: UserData | undefined): ById<{ name: string }> =>
    Object.fromEntries([
      ...positionsOf(data).flatMap(({ locations }) =>
        Object.values(locations.byId).map(({ id, name }) => [id, { name }]),
      ),
      ...assignmentsOf(data).map(({ locationId, locationName }) => [locationId, { name: locationName }]),
    ]),
);

/** What the positions are called in which the person has worked, by their ids. */
export const selectPositionLookup = (clock: ClockState) => lookUpPositions(selectUserData(clock));
export const selectLocationLookup = (clock: ClockState) => lookUpLocations(selectUserData(clock));
