/*
 * Keeps the state of the timesheet list as a machine in which each page accepts its own actions. A
 * school year and then a pay period lead to the list; from there the filters open, and from them
 * the pickers. Edits gather in newValues beside the untouched originalInfo until apply merges them
 * or a way out drops them. The reducer at the end wraps the machine and starts anew when the user
 * or organisation changes.
 */
import type { ApprovalStatus, TimeSheetExceptionReasonEnum } from '#/core/api/schema.generated';
import { SELECT_ORG_USER_ACTION, SET_ACTING_USER_ID } from '#/core/store/actions';
import { TIMESHEET_LIST_SCOPE } from '#/core/store/exitFilters';
import { makeMachine, type Steps } from '#/core/store/makeMachine';
import type { RootState } from '#/core/store/rootState';
import { fields, scopedVariant, type VariantOf, variant } from '#/core/store/scopedVariant';

/**
 * Merges this slice into the shared RootState type; it has no effect at run time. The key must
 * match the one under which the reducer is mounted.
 */
declare module '#/core/store/rootState' {
  interface RootState {
    adminTimesheetsV2List: AdminTimesheetsV2ListState;
  }
}

/** What the list shows. An empty list of ids lets everything through. */
export interface TimesheetV2ListInfo {
  /**
   * Set once from everything, together with offset; no step changes either.
   */
  limit: number;
  offset: number;
  locationIds: string[];
  positionTypeIds: string[];
  statuses: ApprovalStatus[];
  exceptions: TimeSheetExceptionReasonEnum[];
  includeZeroMinute: boolean;
  schoolYearId: string;
  payCycleId: string;
  payPeriodId: string;
  /** Missing before the first search. */
  name?: string;
}

interface FilterEdit {
  /** What is in force while the filters are edited. */
  originalInfo: TimesheetV2ListInfo;
  /**
   * Holds only what was edited; a missing key means that the value in force stays. The paging and
   * the name can't be edited here, so apply carries them over as they were.
   */
  newValues: Partial<Omit<TimesheetV2ListInfo, 'limit' | 'offset' | 'name'>>;
}

/** The page of the list that shows, with all that was chosen on it. */
export type AdminTimesheetsV2ListState = VariantOf<typeof ListState>;
const ListState = variant({
  needsSchoolYear: {},
  needsPayInfo: fields<{ schoolYearId: string }>(),
  list: fields<{ info: TimesheetV2ListInfo }>(),
  filters: fields<FilterEdit>(),
  locationPicker: fields<FilterEdit>(),
  positionTypePicker: fields<FilterEdit>(),
  statusPicker: fields<FilterEdit>(),
  exceptionPicker: fields<FilterEdit>(),
});

/**
 * Wraps a bare value as an action's payload. Written as payload<string>, it is the same function
 * narrowed to one type, not a call.
 */
const payload = <Payload>(value: Payload) => ({ payload: value });

export const TimesheetV2ListActions = scopedVariant(TIMESHEET_LIST_SCOPE, {
  goToFilters: {},
  cancel: {},
  reset: {},
  apply: {},
  goBack: {},
  exitFilters: {},
  goToLocationPicker: {},
  goToPositionTypePicker: {},
  goToStatusPicker: {},
  goToExceptionPicker: {},
  updateSchoolYearId: payload<string>,
  updatePayInfo: fields<{ payCycleId: string; payPeriodId: string }>(),
  updateName: payload<string>,
  updateIncludeZeroMinute: payload<boolean>,
  updateLocationIds: payload<string[]>,
  updatePositionTypeIds: payload<string[]>,
  updateStatuses: payload<ApprovalStatus[]>,
  updateExceptions: payload<TimeSheetExceptionReasonEnum[]>,
  /** No state accepts it: the list has one page. */
  updatePage: payload<unknown>,
});

/**
 * The filters with which a list first opens: no restriction by id, status or exception, and rows
 * with zero minutes included.
 */
const everything = {
  limit: 100,
  offset: 0,
  locationIds: [],
  positionTypeIds: [],
  statuses: [],
  exceptions: [],
  includeZeroMinute: true,
};

/**
 * One record serves as the default and as the state after each restart.
 */
const needsSchoolYear = ListState.needsSchoolYear();
const choosePayInfo = (_: object, { payload }: { payload: string }) =>
  ListState.needsPayInfo({ schoolYearId: payload });
/**
 * Later edits win key by key and the others stay: ticking locations and then statuses leaves both
 * in newValues. The spread keeps the type, so the page doesn't change.
 */
const edit = <State extends FilterEdit>(state: State, values: FilterEdit['newValues']): State => ({
  ...state,
  newValues: { ...state.newValues, ...values },
});
/**
 * Returns the very info the filters were opened with, whatever was edited since.
 */
const giveUp = ({ originalInfo }: FilterEdit) => ListState.list({ info: originalInfo });
/**
 * Takes the edits along, so leaving a picker keeps its ticks but doesn't apply them yet.
 */
const goBack = ({ originalInfo, newValues }: FilterEdit) => ListState.filters({ originalInfo, newValues });

/** What each page takes. Anything else leaves it as it is. */
const steps: Steps<AdminTimesheetsV2ListState, typeof TimesheetV2ListActions> = {
  needsSchoolYear: { updateSchoolYearId: choosePayInfo },
  needsPayInfo: {
    updateSchoolYearId: choosePayInfo,
    // The first pay info opens the list with the default filters. Once the list is open, the same
    // action keeps the filters and the name.
    updatePayInfo: ({ schoolYearId }, { payCycleId, payPeriodId }) =>
      ListState.list({ info: { ...everything, schoolYearId, payCycleId, payPeriodId } }),
  },
  list: {
    // Each visit starts without edits, so applying at once gives the list back with equal values.
    goToFilters: ({ info }) => ListState.filters({ originalInfo: info, newValues: {} }),
    // Only the list accepts a name. One that is sent while the filters or a picker are open is
    // ignored.
    updateName: ({ info }, { payload }) => ListState.list({ info: { ...info, name: payload } }),
    // The pay cycle and period stay as they are until updatePayInfo brings others.
    updateSchoolYearId: ({ info }, { payload }) => ListState.list({ info: { ...info, schoolYearId: payload } }),
    updatePayInfo: ({ info }, { payCycleId, payPeriodId }) =>
      ListState.list({ info: { ...info, payCycleId, payPeriodId } }),
  },
  filters: {
    cancel: giveUp,
    exitFilters: giveUp,
    // newValues is spread last and so wins. With locationIds of ['school'] in force and an edit to
    // [], the result is [], because an empty list is a value and not a missing key.
    apply: ({ originalInfo, newValues }) => ListState.list({ info: { ...originalInfo, ...newValues } }),
    // Drops the edits of this visit only. Filters applied on an earlier visit are part of
    // originalInfo and stay in force.
    reset: ({ originalInfo }) => ListState.filters({ originalInfo, newValues: {} }),
    // In the filters the year and the pay info are edits like the rest: they reach the list with
    // apply, and cancel drops them.
    updateSchoolYearId: (state, { payload }) => edit(state, { schoolYearId: payload }),
    updatePayInfo: (state, { payCycleId, payPeriodId }) => edit(state, { payCycleId, payPeriodId }),
    updateIncludeZeroMinute: (state, { payload }) => edit(state, { includeZeroMinute: payload }),
    // Both parts move into the picker's state, so edits made in one picker survive a visit to
    // another.
    goToLocationPicker: ({ originalInfo, newValues }) => ListState.locationPicker({ originalInfo, newValues }),
    goToPositionTypePicker: ({ originalInfo, newValues }) => ListState.positionTypePicker({ originalInfo, newValues }),
    goToStatusPicker: ({ originalInfo, newValues }) => ListState.statusPicker({ originalInfo, newValues }),
    goToExceptionPicker: ({ originalInfo, newValues }) => ListState.exceptionPicker({ originalInfo, newValues }),
  },
  locationPicker: {
    goBack,
    exitFilters: giveUp,
    // Replaces the whole list of ids, so the caller sends all that are ticked and not only the one
    // that changed.
    updateLocationIds: (state, { payload }) => edit(state, { locationIds: payload }),
  },
  positionTypePicker: {
    goBack,
    exitFilters: giveUp,
    updatePositionTypeIds: (state, { payload }) => edit(state, { positionTypeIds: payload }),
  },
  statusPicker: {
    goBack,
    exitFilters: giveUp,
    updateStatuses: (state, { payload }) => edit(state, { statuses: payload }),
  },
  exceptionPicker: {
    goBack,
    exitFilters: giveUp,
    updateExceptions: (state, { payload }) => edit(state, { exceptions: payload }),
  },
};

const reduce = makeMachine(TimesheetV2ListActions, steps);

/**
 * The two restarts are checked before the machine runs, so they work from each page, also in the
 * middle of an edit. The same check on the stored type keeps the machine from looking up steps for
 * a state it doesn't know.
 */
export function adminTimesheetsV2ListReducer(
  state: AdminTimesheetsV2ListState | undefined = needsSchoolYear,
  action: { type: string },
): AdminTimesheetsV2ListState {
  // The school years, pay periods and schools of another organisation are others.
  if (action.type === SELECT_ORG_USER_ACTION || action.type === SET_ACTING_USER_ID) return needsSchoolYear;
  // What was stored may be of another version of the app.
  return reduce(state.type in steps ? state : needsSchoolYear, action);
}

export const selectAdminTimesheetsV2List = (state: RootState) => state.adminTimesheetsV2List;
