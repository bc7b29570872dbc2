/*
 * Turns the server's answer about a person's clock into one state: loading, loaded, reloading or
 * error. One reducer serves the loading state, the other all later states, and both pass fresh
 * data through buildClock, which picks the decisive record and derives state, next action and
 * worked minutes from it. An answered clock event is merged into the known records and the whole
 * clock is built anew, so the derived fields cannot drift from the records.
 */
import { ClockEventAction, TimeEntryClockState } from '#/core/api/schema.generated';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import { readDate } from '#/core/time/dates';
import type { GetClockDataQuery, SingleV2ClockState } from '../operations.generated';
import { ClockError } from './clockTypes';
import { type KindOf, mapStatesToActions } from './mapStatesToActions';

type Present<T> = NonNullable<T>;
type ClockAnswer = Present<GetClockDataQuery['timeSheet']>;

/** Where somebody stands in one organisation. */
export type ClockStatusRecord = Omit<SingleV2ClockState, 'clockedInInfo' | 'daySchedule'> & {
  daySchedule?: SingleV2ClockState['daySchedule'];
  clockedInInfo?:
    | (Present<SingleV2ClockState['clockedInInfo']> & {
        /** The running assignment, from a server that tells it. */
        vacancyDetailId?: string | null;
      })
    | null;
};
export type CheckInRecord = Present<ClockAnswer['todaysCheckInStatesForUser']>[number];
export type CorrectableTimeEntry = Present<
  Present<Present<GetClockDataQuery['timeEntry']>['userCorrectableTimeEntries']>[number]
>;

interface StatusAnswer {
  clockStatus: readonly ClockStatusRecord[];
  checkInState: readonly CheckInRecord[];
  availableCorrections: readonly CorrectableTimeEntry[];
}

interface ClockFields {
  statuses: readonly ClockStatusRecord[];
  totalInfo: {
    forDayBaseMinutes: number;
    forWeekBaseMinutes: number;
    /** Only while clocked in. */
    runningSince?: Date;
  };
  currentState: TimeEntryClockState;
  expectedAction: ClockEventAction;
  checkInState: readonly CheckInRecord[];
  availableCorrections: readonly CorrectableTimeEntry[];
}

export type LoadedClock = ClockFields & { type: 'loaded' };
export type ReloadingClock = KindOf<CurrentClockState, 'reloading'>;

export type CurrentClockState = VariantOf<typeof CurrentClockState>;
export const CurrentClockState = variant({
  loading: {},
  loaded: fields<ClockFields>(),
  reloading: fields<{ previous: LoadedClock }>(),
  error: fields<{ value: ClockError }>(),
});

export const currentClockInitialState = CurrentClockState.loading();

export type CurrentClockAction = VariantOf<typeof CurrentClockAction>;
export const CurrentClockAction = variant({
  setStatus: fields<StatusAnswer>(),
  reloadStatus: {},
  /** What the server answered to a clock event. */
  returnClockEvent: (payload?: ClockStatusRecord) => ({ payload }),
});

/** The record with the latest clock event; of equal ones the first. */
export function getLastClocked(statuses: readonly ClockStatusRecord[]) {
  let last: ClockStatusRecord | undefined;
  let lastTime = Number.NEGATIVE_INFINITY;
  for (const status of statuses) {
    const text = status.clockedInInfo?.lastClockEventTimeLocal;
    // A record without an event time gets NaN, and every comparison with NaN is false, so it can
    // never win. If no record has a time, the result is undefined.
    const time = text ? readDate(text).getTime() : Number.NaN;
    if (time > lastTime) {
      last = status;
      lastTime = time;
    }
  }
  return last;
}

/** The record that says where the person stands. */
export const getRelevantStatus = (statuses: readonly ClockStatusRecord[]) =>
  statuses.length === 1 ? statuses[0] : getLastClocked(statuses);

/** Whether there is work that can be ended, on a break as well. */
export const isAtWork = ({ currentState }: LoadedClock) =>
  currentState === TimeEntryClockState.ClockedIn || currentState === TimeEntryClockState.OnBreak;

/**
 * Builds the clock from a full set of records: none at all is an error, and otherwise the totals
 * and the state come from the relevant record alone, not from a sum over organisations.
 */
function buildClock({ clockStatus: statuses, checkInState, availableCorrections }: StatusAnswer): CurrentClockState {
  if (statuses.length === 0) return CurrentClockState.error({ value: ClockError.missingData({ missing: 'statuses' }) });
  const relevant = getRelevantStatus(statuses);
  // With several records of which none has a clock event, relevant is undefined and these defaults
  // apply: clocked out, clock-in expected, 0 minutes for day and week. The defaults stand in for
  // undefined only, not for null.
  const {
    currentState = TimeEntryClockState.ClockedOut,
    expectedAction = ClockEventAction.ClockIn,
    totalWorkTimeForDayMinutes: forDayBaseMinutes = 0,
    totalWorkTimeForWeekMinutes: forWeekBaseMinutes = 0,
    clockedInInfo,
  } = relevant ?? {};
  if (currentState === TimeEntryClockState.Invalid) {
    return CurrentClockState.error({ value: ClockError.badData({ bad: 'invalidClockState' }) });
  }
  const totalInfo: ClockFields['totalInfo'] = { forDayBaseMinutes, forWeekBaseMinutes };
  // On a break the base minutes stand alone, since a start time here would mean that work is still
  // running.
  if (currentState === TimeEntryClockState.ClockedIn) {
    totalInfo.runningSince = readDate(clockedInInfo?.lastClockEventTimeLocal ?? '');
  }
  return CurrentClockState.loaded({
    statuses,
    totalInfo,
    currentState,
    expectedAction,
    checkInState,
    availableCorrections,
  });
}

/**
 * Until the first answer has come there are no records to merge into, so everything but setStatus
 * leaves the state as it is.
 */
export const loadingCurrentClockReducer = (state: CurrentClockState, action: CurrentClockAction): CurrentClockState =>
  action.type === 'setStatus' ? buildClock(action) : state;

/**
 * The table names the actions that each state takes: a reload starts from loaded only, and error
 * lists none.
 */
export const loadedCurrentClockReducer = mapStatesToActions<
  Exclude<CurrentClockState, { type: 'loading' }>,
  CurrentClockAction
>()({
  loaded: ['reloadStatus', 'returnClockEvent'],
  reloading: ['setStatus'],
  error: [],
}).makeReducer({
  loaded: {
    // The loaded clock is kept inside the new state, so the last known values stay at hand until
    // the answer arrives.
    reloadStatus: (previous) => CurrentClockState.reloading({ previous }),
    // The answered record replaces the one of the same orgId and goes to the end; with records for
    // organisations 1 and 2 and an answer for 1, the list becomes 2, 1. Without a payload the
    // clock is rebuilt from the same records.
    returnClockEvent: ({ statuses, ...loaded }, { payload }) =>
      buildClock({
        ...loaded,
        clockStatus: payload ? [...statuses.filter(({ orgId }) => orgId !== payload.orgId), payload] : statuses,
      }) as Exclude<CurrentClockState, { type: 'loading' }>,
  },
  // The previous clock is not merged in: the answer replaces it whole. The cast holds because
  // buildClock returns either loaded or error, never loading.
  reloading: (_, answer) => buildClock(answer) as Exclude<CurrentClockState, { type: 'loading' }>,
  error: {},
});
