import type { ApprovalStatus, TimeSheetExceptionReasonEnum } from '#/core/api/schema.generated';
import {
  SELECT_ORG_USER_ACTION,
  SET_ACTING_USER_ID,
  type selectOrgUserAction,
  type setActingUserId,
} from '#/core/store/actions';
import { TIMESHEET_LIST_SCOPE } from '#/core/store/exitFilters';
import { type KindOf, mapStatesToActions } from '#/core/store/mapStatesToActions';
import type { RootState } from '#/core/store/rootState';
import { fields, scopedVariant, type VariantOf, variant } from '#/core/store/scopedVariant';

declare module '#/core/store/rootState' {
  interface RootState {
    adminTimesheetsV2List: AdminTimesheetsV2ListState;
  }
}

/** What the list shows. An empty list of ids lets everything through. */
export interface TimesheetV2ListInfo {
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

const payload = <Payload>(value: Payload) => ({ payload: value });

export type TimesheetV2ListActions = VariantOf<typeof TimesheetV2ListActions>;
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

const Actions = TimesheetV2ListActions;
type Filters = KindOf<AdminTimesheetsV2ListState, 'filters'>;

const everything = {
  limit: 100,
  offset: 0,
  locationIds: [],
  positionTypeIds: [],
  statuses: [],
  exceptions: [],
  includeZeroMinute: true,
};

const needsSchoolYear = ListState.needsSchoolYear();

const states = mapStatesToActions<AdminTimesheetsV2ListState, TimesheetV2ListActions>(needsSchoolYear)({
  needsSchoolYear: [Actions.updateSchoolYearId.type],
  needsPayInfo: [Actions.updateSchoolYearId.type, Actions.updatePayInfo.type],
  list: [
    Actions.goToFilters.type,
    Actions.updateName.type,
    Actions.updateSchoolYearId.type,
    Actions.updatePayInfo.type,
  ],
  filters: [
    Actions.cancel.type,
    Actions.exitFilters.type,
    Actions.apply.type,
    Actions.reset.type,
    Actions.updateSchoolYearId.type,
    Actions.updatePayInfo.type,
    Actions.updateIncludeZeroMinute.type,
    Actions.goToLocationPicker.type,
    Actions.goToPositionTypePicker.type,
    Actions.goToStatusPicker.type,
    Actions.goToExceptionPicker.type,
  ],
  locationPicker: [Actions.goBack.type, Actions.exitFilters.type, Actions.updateLocationIds.type],
  positionTypePicker: [Actions.goBack.type, Actions.exitFilters.type, Actions.updatePositionTypeIds.type],
  statusPicker: [Actions.goBack.type, Actions.exitFilters.type, Actions.updateStatuses.type],
  exceptionPicker: [Actions.goBack.type, Actions.exitFilters.type, Actions.updateExceptions.type],
});

const edit = <State extends FilterEdit>(state: State, values: FilterEdit['newValues']): State => ({
  ...state,
  newValues: { ...state.newValues, ...values },
});
const giveUp = ({ originalInfo }: FilterEdit) => ListState.list({ info: originalInfo });
const editOf = ({ originalInfo, newValues }: FilterEdit): FilterEdit => ({ originalInfo, newValues });
const goBack = (state: FilterEdit) => ListState.filters(editOf(state));

const reduce = states.makeReducer({
  needsSchoolYear: (_, action) => ListState.needsPayInfo({ schoolYearId: action.payload }),
  needsPayInfo: {
    [Actions.updateSchoolYearId.type]: (_, action) => ListState.needsPayInfo({ schoolYearId: action.payload }),
    [Actions.updatePayInfo.type]: ({ schoolYearId }, { payCycleId, payPeriodId }) =>
      ListState.list({ info: { ...everything, schoolYearId, payCycleId, payPeriodId } }),
  },
  list: {
    [Actions.goToFilters.type]: ({ info }) => ListState.filters({ originalInfo: info, newValues: {} }),
    [Actions.updateName.type]: ({ info }, action) => ListState.list({ info: { ...info, name: action.payload } }),
    [Actions.updateSchoolYearId.type]: ({ info }, action) =>
      ListState.list({ info: { ...info, schoolYearId: action.payload } }),
    [Actions.updatePayInfo.type]: ({ info }, { payCycleId, payPeriodId }) =>
      ListState.list({ info: { ...info, payCycleId, payPeriodId } }),
  },
  filters: {
    [Actions.cancel.type]: giveUp,
    [Actions.exitFilters.type]: giveUp,
    [Actions.apply.type]: ({ originalInfo, newValues }: Filters) =>
      ListState.list({ info: { ...originalInfo, ...newValues } }),
    [Actions.reset.type]: (state) => ({ ...state, newValues: {} }),
    [Actions.updateSchoolYearId.type]: (state, action) => edit(state, { schoolYearId: action.payload }),
    [Actions.updatePayInfo.type]: (state, { payCycleId, payPeriodId }) => edit(state, { payCycleId, payPeriodId }),
    [Actions.updateIncludeZeroMinute.type]: (state, action) => edit(state, { includeZeroMinute: action.payload }),
    [Actions.goToLocationPicker.type]: (state) => ListState.locationPicker(editOf(state)),
    [Actions.goToPositionTypePicker.type]: (state) => ListState.positionTypePicker(editOf(state)),
    [Actions.goToStatusPicker.type]: (state) => ListState.statusPicker(editOf(state)),
    [Actions.goToExceptionPicker.type]: (state) => ListState.exceptionPicker(editOf(state)),
  },
  locationPicker: {
    [Actions.goBack.type]: goBack,
    [Actions.exitFilters.type]: giveUp,
    [Actions.updateLocationIds.type]: (state, action) => edit(state, { locationIds: action.payload }),
  },
  positionTypePicker: {
    [Actions.goBack.type]: goBack,
    [Actions.exitFilters.type]: giveUp,
    [Actions.updatePositionTypeIds.type]: (state, action) => edit(state, { positionTypeIds: action.payload }),
  },
  statusPicker: {
    [Actions.goBack.type]: goBack,
    [Actions.exitFilters.type]: giveUp,
    [Actions.updateStatuses.type]: (state, action) => edit(state, { statuses: action.payload }),
  },
  exceptionPicker: {
    [Actions.goBack.type]: goBack,
    [Actions.exitFilters.type]: giveUp,
    [Actions.updateExceptions.type]: (state, action) => edit(state, { exceptions: action.payload }),
  },
});

type ListAction = TimesheetV2ListActions | ReturnType<typeof selectOrgUserAction | typeof setActingUserId>;

export function adminTimesheetsV2ListReducer(state: AdminTimesheetsV2ListState = needsSchoolYear, action: ListAction) {
  // The school years, pay periods and schools of another organisation are others.
  if (action.type === SELECT_ORG_USER_ACTION || action.type === SET_ACTING_USER_ID) return needsSchoolYear;
  // What was stored may be of another version of the app.
  return reduce(state.type in states.mapping ? state : needsSchoolYear, action);
}

export const selectAdminTimesheetsV2List = (state: RootState) => state.adminTimesheetsV2List;
