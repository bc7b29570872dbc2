/*
 * Turns what the server says about memberships, assignments and clock status into one tagged
 * ServerData. While loading, each action is offered to a reducer for the clock, one for employees
 * and one for substitutes; once all three have settled, their results are joined and the kind of
 * user is fixed. Assignments are accepted only after the substitute memberships, because they are
 * matched against them. Afterwards just the clock part moves, and each newly loaded status runs
 * the joining step again, which can change the kind.
 */
import { isBefore, startOfToday } from 'date-fns';
import { CorrectedTimeEntryMode } from '#/core/api/schema.generated';
import { fields, isVariantOf, type VariantOf, variant } from '#/core/store/scopedVariant';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { rememberEach } from '#/core/utils/remember';
import { truthy } from '#/core/utils/typing';
import type { GetClockSubAssignmentsQuery } from '../operations.generated';
import { ClockError, type ReplacedEmployee } from './clockTypes';
import {
  CurrentClockAction,
  type CurrentClockState,
  currentClockInitialState,
  type LoadedClock,
  loadedCurrentClockReducer,
  loadingCurrentClockReducer,
  type ReloadingClock,
} from './currentClock';
import { type KindOf, mapStatesToActions } from './mapStatesToActions';
import { findSubstituteWork } from './substituteWork';

interface Named {
  id: string;
  name: string;
}

interface ClockSettings {
  hideBreaksOnClock?: boolean | null;
  ignoreIPRestrictions?: boolean | null;
  correctedTimeEntryMode?: CorrectedTimeEntryMode | null;
}

/**
 * A position as the server gives it, with nearly everything nullable. readPosition turns it into a
 * ClockPosition or drops it, so that later code needs no null checks.
 */
interface GivenPosition {
  id: string;
  title: string | null;
  positionType?: Named | null;
  timeIsTracked?: boolean | null;
  isCheckInOnly?: boolean | null;
  contract?: ClockSettings | null;
  locations?: readonly (Named | null)[] | null;
  currentEffectivePositionJobs?:
    | readonly ({ id: string; isPrimary: boolean; job: Partial<Named> | null } | null)[]
    | null;
}

/** Somebody's employment in one organisation, with the positions that may use the app's clock. */
export interface EmployeeMembership {
  id: string;
  orgId: string;
  organization?: { name: string } | null;
  effectivePositions?: readonly (GivenPosition | null)[] | null;
}

/**
 * Without canUseAppClock set to true, substitutesReducer leaves the membership out, and its
 * assignments with it.
 */
export interface SubstituteMembership {
  id: string;
  orgId: string;
  organization?: { name: string } | null;
  substituteSetting?: { timeSetting?: (ClockSettings & { canUseAppClock?: boolean | null }) | null } | null;
}

type Present<T> = NonNullable<T>;
/**
 * Derived from the generated query by stripping null at each level, so a change to the query shows
 * up here as a type error instead of a wrong value.
 */
export type AssignmentItem = Present<
  Present<Present<GetClockSubAssignmentsQuery['employee']>['employeeAssignmentSchedule']>[number]
>;

/**
 * A list split in two: ids holds the order, byId serves lookups. Where order matters go through
 * ids, since Object.values puts integer-like keys first.
 */
export interface Table<Item> {
  ids: string[];
  byId: { readonly [id: string]: Item };
}

export interface ClockJob extends Named {
  isPrimary: boolean;
}

/**
 * Settings are resolved to plain values here. The jobs and locations tables can be empty, because
 * loading asks only that some position has a job and some position a location.
 */
export interface ClockPosition {
  id: string;
  title: string | null;
  positionType: Named;
  hideBreaks: boolean;
  ignoreIPRestrictions: boolean;
  isCheckInOnly: boolean;
  correctedTimeEntryMode: CorrectedTimeEntryMode;
  jobs: Table<ClockJob>;
  locations: Table<Named>;
}

/**
 * May have no usable positions at all, as long as another membership has one.
 */
export interface ClockEmployee {
  id: string;
  orgId: string;
  orgName: string;
  effectivePositions: Table<ClockPosition>;
}

/**
 * The settings belong to the whole membership here, whereas an employee has them for each
 * position, from its contract.
 */
export interface ClockSubstitute {
  id: string;
  orgId: string;
  orgName: string;
  hideBreaks: boolean;
  ignoreIPRestrictions: boolean;
  correctedTimeEntryMode: CorrectedTimeEntryMode;
}

/** One day of a substitute's assignment. */
export interface ClockAssignment {
  vacancyDetailId: string;
  orgId: string;
  assignmentId: string;
  /** The substitute's membership. */
  employeeId: string;
  /**
   * Start and end are kept as the server's local time strings; they are parsed with readDate where
   * they are compared or formatted.
   */
  startTime: string;
  endTime: string;
  positionId: string;
  positionName: string;
  locationId: string;
  locationName: string;
  replacingEmployee?: ReplacedEmployee;
}

export type EmployeesState = VariantOf<typeof EmployeesState>;
/**
 * Where it is empty, missing names the first thing found lacking, and it ends up in the error
 * shown when the person is no substitute either.
 */
export const EmployeesState = variant({
  loading: {},
  empty: fields<{ missing: 'employees' | 'positions' | 'locations' | 'jobs' }>(),
  nonEmpty: fields<Table<ClockEmployee>>(),
});

export type SubstitutesState = VariantOf<typeof SubstitutesState>;
/**
 * Runs from loadingSubs to notASub, or by way of loadingAssignments to idle or active. The reducer
 * goes no further, but keepRunningWork may still exchange idle and active.
 */
export const SubstitutesState = variant({
  loadingSubs: {},
  notASub: {},
  loadingAssignments: fields<{ substitutes: Table<ClockSubstitute> }>(),
  idle: fields<{ substitutes: Table<ClockSubstitute>; oldAssignments: readonly ClockAssignment[] }>(),
  active: fields<{
    substitutes: Table<ClockSubstitute>;
    oldAssignments: readonly ClockAssignment[];
    /** Empty only while somebody is at work for an assignment that isn't today's, or was called off. */
    currentAssignments: readonly ClockAssignment[];
  }>(),
});

type Employees = KindOf<EmployeesState, 'nonEmpty'>;
type NoEmployees = KindOf<EmployeesState, 'empty'>;
export type IdleSubstitutes = KindOf<SubstitutesState, 'idle'>;
export type ActiveSubstitutes = KindOf<SubstitutesState, 'active'>;
/**
 * The kinds in which nothing is awaited any more; complete accepts no others.
 */
type SettledSubstitutes = KindOf<SubstitutesState, 'notASub'> | IdleSubstitutes | ActiveSubstitutes;

export interface Memberships {
  employees: Employees | NoEmployees;
  substituteInfo: SettledSubstitutes;
}

export type UserData = VariantOf<typeof UserData>;
/**
 * Lists the pairings that can occur. No employees together with notASub has no kind, since
 * complete turns that pair into an error.
 */
export const UserData = variant({
  employee: fields<{ employees: Employees; substituteInfo: KindOf<SubstitutesState, 'notASub'> | IdleSubstitutes }>(),
  employeeAndSubstitute: fields<{ employees: Employees; substituteInfo: ActiveSubstitutes }>(),
  idleSubstitute: fields<{ employees: NoEmployees; substituteInfo: IdleSubstitutes }>(),
  activeSubstitute: fields<{ employees: NoEmployees; substituteInfo: ActiveSubstitutes }>(),
});

/**
 * The tag of the whole and that of userData are the same, so checking either one tells which user
 * it is.
 */
interface Completed<Kind extends UserData['type']> {
  currentClock: LoadedClock;
  userData: KindOf<UserData, Kind>;
}

export type ServerData = VariantOf<typeof ServerData>;
export const ServerData = variant({
  loading: fields<{ currentClock: CurrentClockState; employees: EmployeesState; substituteInfo: SubstitutesState }>(),
  employee: fields<Completed<'employee'>>(),
  employeeAndSubstitute: fields<Completed<'employeeAndSubstitute'>>(),
  idleSubstitute: fields<Completed<'idleSubstitute'>>(),
  activeSubstitute: fields<Completed<'activeSubstitute'>>(),
  reloadingClock: fields<{ currentClock: ReloadingClock; userData: UserData }>(),
  error: fields<{ value: ClockError }>(),
});

export type ServerDataOf<Kind extends ServerData['type']> = KindOf<ServerData, Kind>;
export type CompletedServerData = ServerDataOf<UserData['type']>;
/** What the flows of employees work with. */
export type EmployeeServerData = ServerDataOf<'employee' | 'employeeAndSubstitute'>;

export const initialServerDataState = ServerData.loading({
  currentClock: currentClockInitialState,
  employees: EmployeesState.loading(),
  substituteInfo: SubstitutesState.loadingSubs(),
});

export type ServerDataAction = VariantOf<typeof ServerDataAction>;
/**
 * Clock actions and membership actions share one union, so a single dispatch can reach all the
 * reducers; each leaves alone what its state doesn't accept.
 */
export const ServerDataAction = variant({
  ...CurrentClockAction,
  // A null or undefined payload in these three counts as an empty answer and ends the waiting.
  // Dispatch them once the query is done, not while it is still running.
  setEmployees: (payload?: readonly EmployeeMembership[] | null) => ({ payload }),
  setSubstitutes: (payload?: readonly SubstituteMembership[] | null) => ({ payload }),
  setAssignments: (payload?: readonly AssignmentItem[] | null) => ({ payload }),
});

/**
 * With a repeated id, ids keeps both entries while byId keeps the last item. Two items with id a
 * give ids of length 2 and one entry in byId, which matters to code that counts ids.
 */
export const normalizeById = <Item extends { id: string }>(list: readonly Item[]): Table<Item> => ({
  ids: list.map(({ id }) => id),
  byId: Object.fromEntries(list.map((item) => [item.id, item])),
});

/**
 * Without settings, breaks are shown, the network restriction holds and corrected time entries
 * aren't allowed.
 */
const readSettings = (settings: ClockSettings | null | undefined) => ({
  hideBreaks: settings?.hideBreaksOnClock ?? false,
  ignoreIPRestrictions: settings?.ignoreIPRestrictions ?? false,
  correctedTimeEntryMode: settings?.correctedTimeEntryMode ?? CorrectedTimeEntryMode.NotAllowed,
});

/** The job that belongs to the position itself is called like it, if that has a title. */
function readJobs({ title, positionType, currentEffectivePositionJobs }: GivenPosition) {
  const links = currentEffectivePositionJobs?.filter((link) => link?.id) ?? [];
  const jobs = links.map((link): ClockJob | undefined => {
    const { id, name } = link?.job ?? {};
    // A primary job needs an id but can borrow its name. With the title Math Teacher and the job
    // name Teacher it is called Math Teacher; an empty title falls through to Teacher, then to the
    // position type.
    if (link?.isPrimary) {
      return id ? { id, name: title || name || positionType?.name || '', isPrimary: true } : undefined;
    }
    // Any other job has no name to borrow and is dropped without one.
    return name ? ({ ...link?.job, isPrimary: false } as ClockJob) : undefined;
  });
  // Dropped jobs don't count later: if one of two is left out, autoSelectJob takes the other
  // without asking.
  return normalizeById(jobs.filter(truthy));
}

/**
 * A position without a type, or whose time isn't tracked, can't be clocked and is left out.
 */
const readPosition = (position: GivenPosition | null): ClockPosition | undefined =>
  position?.positionType && position.timeIsTracked
    ? {
        id: position.id,
        title: position.title,
        positionType: position.positionType,
        ...readSettings(position.contract),
        locations: normalizeById(position.locations?.filter(truthy) ?? []),
        jobs: readJobs(position),
        isCheckInOnly: position.isCheckInOnly ?? false,
      }
    : undefined;

/**
 * The spread has to come first, so that the raw effectivePositions are replaced by the table.
 */
const readEmployee = (membership: EmployeeMembership): ClockEmployee => ({
  ...membership,
  orgName: membership.organization?.name ?? '',
  effectivePositions: normalizeById(membership.effectivePositions?.map(readPosition).filter(truthy) ?? []),
});

/**
 * Takes the memberships once. With nothing accepted in empty and nonEmpty, a later setEmployees
 * has no effect.
 */
export const employeesReducer = mapStatesToActions<EmployeesState, ServerDataAction>()({
  loading: ['setEmployees'],
  empty: [],
  nonEmpty: [],
}).makeReducer({
  loading(_, { payload }) {
    const employees = payload?.map(readEmployee) ?? [];
    const positions = employees.flatMap(({ effectivePositions }) => Object.values(effectivePositions.byId));
    // The order of these checks matters. every holds for an empty list, so without the check for
    // positions first, a person who has none would be told that locations are missing.
    if (employees.length === 0) return EmployeesState.empty({ missing: 'employees' });
    if (positions.length === 0) return EmployeesState.empty({ missing: 'positions' });
    // One position with a location is enough to pass, and likewise one with a job below; it
    // needn't be the same position.
    if (positions.every(({ locations }) => locations.ids.length === 0)) {
      return EmployeesState.empty({ missing: 'locations' });
    }
    if (positions.every(({ jobs }) => jobs.ids.length === 0)) return EmployeesState.empty({ missing: 'jobs' });
    return EmployeesState.nonEmpty(normalizeById(employees));
  },
  empty: {},
  nonEmpty: {},
});

/** Nothing when the item lacks what a clock event needs. */
function readAssignment(item: AssignmentItem): ClockAssignment | undefined {
  const { id, orgId, assignmentId, assignment, startTimeLocal, endTimeLocal, location, vacancy } = item;
  const employeeId = assignment?.employeeId;
  const position = vacancy?.position;
  // All ids and both times are required, so that ClockAssignment needs no optional fields beyond
  // the replaced employee.
  if (!id || !orgId || !assignmentId || !employeeId || !startTimeLocal || !endTimeLocal) return undefined;
  if (!position?.id || !location?.id || !location.name) return undefined;
  return {
    vacancyDetailId: id,
    orgId,
    assignmentId,
    employeeId,
    startTime: startTimeLocal,
    endTime: endTimeLocal,
    positionId: position.id,
    // Whom it is for, and where, stands beside it.
    positionName: position.title || t('Substitute'),
    locationId: location.id,
    locationName: location.name,
    replacingEmployee: vacancy?.absence?.employee ?? undefined,
  };
}

/**
 * Two answers are needed in turn: the memberships first, then the assignments. In loadingSubs a
 * setAssignments is ignored, so it must be dispatched after setSubstitutes has been handled.
 */
export const substitutesReducer = mapStatesToActions<SubstitutesState, ServerDataAction>()({
  loadingSubs: ['setSubstitutes'],
  notASub: [],
  loadingAssignments: ['setAssignments'],
  idle: [],
  active: [],
}).makeReducer({
  loadingSubs(_, { payload }) {
    const substitutes = (payload ?? [])
      .filter(({ substituteSetting }) => substituteSetting?.timeSetting?.canUseAppClock)
      .map(
        ({ id, orgId, organization, substituteSetting }): ClockSubstitute => ({
          id,
          orgId,
          orgName: organization?.name ?? '',
          ...readSettings(substituteSetting?.timeSetting),
        }),
      );
    // Nobody left who may use the app's clock settles the matter at once, without waiting for
    // assignments.
    if (substitutes.length === 0) return SubstitutesState.notASub();
    return SubstitutesState.loadingAssignments({ substitutes: normalizeById(substitutes) });
  },
  notASub: {},
  loadingAssignments({ substitutes }, { payload }) {
    const startOf = ({ startTime }: ClockAssignment) => readDate(startTime).getTime();
    // Assignments of memberships that were left out above go too, so each employeeId here has an
    // entry in substitutes. The sort works in place, but on the array that filter has just made,
    // not on the payload.
    const assignments = (payload ?? [])
      .map(readAssignment)
      .filter(truthy)
      .filter(({ employeeId }) => employeeId in substitutes.byId)
      .sort((a, b) => startOf(a) - startOf(b));
    // The start alone decides. An assignment from 22:00 yesterday to 06:00 today is old, one that
    // starts today at 00:00 is current, and so is a later day's. The split is made when the
    // assignments arrive and isn't redone when the day changes.
    const isOld = ({ startTime }: ClockAssignment) => isBefore(readDate(startTime), startOfToday());
    const oldAssignments = assignments.filter(isOld);
    const currentAssignments = assignments.filter((assignment) => !isOld(assignment));
    return currentAssignments.length === 0
      ? SubstitutesState.idle({ substitutes, oldAssignments })
      : SubstitutesState.active({ substitutes, oldAssignments, currentAssignments });
  },
  idle: {},
  active: {},
});

/** Who is at work as a substitute can end it, also when no assignment of today is left. */
function keepRunningWork(memberships: Memberships, currentClock: LoadedClock): SettledSubstitutes {
  const { substituteInfo } = memberships;
  if (substituteInfo.type === 'notASub') return substituteInfo;
  const { substitutes, oldAssignments } = substituteInfo;
  // An active state can have arrived here with an empty list, kept alive by running work. Deciding
  // afresh each time lets it fall back to idle once that work has ended.
  const currentAssignments = substituteInfo.type === 'active' ? substituteInfo.currentAssignments : [];
  return currentAssignments.length > 0 || findSubstituteWork(memberships, currentClock)
    ? SubstitutesState.active({ substitutes, oldAssignments, currentAssignments })
    : SubstitutesState.idle({ substitutes, oldAssignments });
}

/** The kind of the user's data is the kind of the whole. */
function complete(currentClock: LoadedClock, memberships: Memberships): CompletedServerData | ServerDataOf<'error'> {
  const { employees } = memberships;
  const substituteInfo = keepRunningWork(memberships, currentClock);
  // Missing employee data is an error only for somebody who isn't a substitute; an idle substitute
  // gets through.
  if (employees.type === 'empty' && substituteInfo.type === 'notASub') {
    return ServerData.error({ value: ClockError.missingData({ missing: employees.missing }) });
  }
  const isActive = substituteInfo.type === 'active';
  // Whether substitute work is active picks the pair, whether there are employees picks from it.
  // Employees with idle or notASub give employee; no employees with active gives activeSubstitute.
  const [asEmployee, asSubstitute] = isActive
    ? (['employeeAndSubstitute', 'activeSubstitute'] as const)
    : (['employee', 'idleSubstitute'] as const);
  const type = employees.type === 'nonEmpty' ? asEmployee : asSubstitute;
  // The cast is needed because TypeScript can't see that type follows from the two kinds. Keep it
  // in step with UserData when changing the choice above.
  return { type, currentClock, userData: { type, employees, substituteInfo } } as CompletedServerData;
}

const isCurrentClockAction = isVariantOf(CurrentClockAction);

function reduceClock(state: CurrentClockState, action: ServerDataAction) {
  // Membership actions leave the clock as it is, and the same object is returned.
  if (!isCurrentClockAction(action)) return state;
  return state.type === 'loading'
    ? loadingCurrentClockReducer(state, action)
    : loadedCurrentClockReducer(state, action);
}

/** Memberships, assignments and status come in any order. */
export function loadingServerDataReducer(serverData: ServerDataOf<'loading'>, action: ServerDataAction): ServerData {
  const currentClock = reduceClock(serverData.currentClock, action);
  // A clock error ends loading at once, whatever the memberships are still waiting for.
  if (currentClock.type === 'error') return ServerData.error({ value: currentClock.value });
  const employees = employeesReducer(serverData.employees, action);
  const substituteInfo = substitutesReducer(serverData.substituteInfo, action);
  // A clock that is reloading doesn't count as loaded, so the whole stays in loading until the new
  // status is there.
  if (
    currentClock.type !== 'loaded' ||
    employees.type === 'loading' ||
    substituteInfo.type === 'loadingSubs' ||
    substituteInfo.type === 'loadingAssignments'
  ) {
    return ServerData.loading({ currentClock, employees, substituteInfo });
  }
  return complete(currentClock, { employees, substituteInfo });
}

/** Once all is there, only the status changes. */
export function completedServerDataReducer(
  serverData: CompletedServerData | ServerDataOf<'reloadingClock'>,
  action: ServerDataAction,
): CompletedServerData | ServerDataOf<'reloadingClock' | 'error'> {
  const { userData } = serverData;
  const currentClock = loadedCurrentClockReducer(serverData.currentClock, action);
  // An unchanged clock returns the very same object, so code that compares references sees no
  // change.
  if (currentClock === serverData.currentClock) return serverData;
  switch (currentClock.type) {
    case 'loaded':
      // The memberships are reused from the user data, but the kind is worked out again: clocking
      // out of an assignment that isn't today's can turn activeSubstitute into idleSubstitute.
      return complete(currentClock, userData);
    case 'reloading':
      // The user data stays available during the reload and is needed to complete again
      // afterwards.
      return ServerData.reloadingClock({ currentClock, userData });
    case 'error':
      return ServerData.error({ value: currentClock.value });
  }
}

/**
 * The ids keep the given order, by start time, while the record finds an assignment by its id.
 */
const lookUp = (assignments: readonly ClockAssignment[]) => ({
  vacancyDetailIds: assignments.map(({ vacancyDetailId }) => vacancyDetailId),
  byVacancyDetailId: Object.fromEntries(assignments.map((assignment) => [assignment.vacancyDetailId, assignment])) as {
    readonly [vacancyDetailId: string]: ClockAssignment;
  },
});

/**
 * Offers the assignments as old, current and all. For idle, all is the same object as old; for
 * active, the current ones come last and win if an id occurs in both lists.
 */
export const getAssignmentLookups = rememberEach((substituteInfo: IdleSubstitutes | ActiveSubstitutes) => {
  const old = lookUp(substituteInfo.oldAssignments);
  if (substituteInfo.type === 'idle') return { old, current: lookUp([]), all: old };
  const { oldAssignments, currentAssignments } = substituteInfo;
  return { old, current: lookUp(currentAssignments), all: lookUp([...oldAssignments, ...currentAssignments]) };
});
