import { SELECT_ORG_USER_ACTION, SET_ACTING_USER_ID } from '#/core/store/actions';
import { CHECK_IN_LIST_SCOPE } from '#/core/store/exitFilters';
import { makeMachine, type Steps } from '#/core/store/makeMachine';
import type { RootState } from '#/core/store/rootState';
import { fields, scopedVariant, type VariantOf, variant } from '#/core/store/scopedVariant';
import { toISODateString } from '#/core/time/dates';
import type { CheckInReportItem } from './operations.generated';

declare module '#/core/store/rootState' {
  interface RootState {
    adminEmployeeCheckInList: AdminEmployeeCheckInListState;
  }
}

/** What the list of check-ins shows. */
export interface AdminEmployeeCheckInListInfo {
  /** "yyyy-MM-dd" */
  date: string;
  /** How many rows a page has, and the first row of the last page that was asked for. */
  limit: number;
  offset: number;
  /** Without any, people of all schools or position types are shown. */
  locationIds: string[];
  positionTypeIds: string[];
  /** Unset, it shows those who are there and those who aren't. */
  present?: boolean;
}

type Filters = Pick<AdminEmployeeCheckInListInfo, 'locationIds' | 'positionTypeIds' | 'present'>;

/** The list as it was, and what has been changed since: that counts only when it is applied. */
type Editing = { originalInfo: AdminEmployeeCheckInListInfo; newValues: Partial<Filters> };

export type AdminEmployeeCheckInListState = VariantOf<typeof AdminEmployeeCheckInListState>;
export const AdminEmployeeCheckInListState = variant({
  list: fields<{ info: AdminEmployeeCheckInListInfo }>(),
  filters: fields<Editing>(),
  detail: fields<{ checkInReportItem: CheckInReportItem }>(),
  locationPicker: fields<Editing>(),
  positionTypePicker: fields<Editing>(),
});

export const AdminEmployeeCheckInListActions = scopedVariant(CHECK_IN_LIST_SCOPE, {
  goToList: {},
  goToFilters: {},
  updateDate: (payload: string) => ({ payload }),
  cancel: {},
  reset: {},
  apply: {},
  goBack: {},
  exitFilters: {},
  updateLocationIds: (payload: string[]) => ({ payload }),
  updatePositionTypeIds: (payload: string[]) => ({ payload }),
  requestMore: {},
  resetList: {},
  updatePresence: (payload: boolean) => ({ payload }),
  goToDetail: (payload: { checkInReportItem: CheckInReportItem }) => ({ payload }),
  goToLocationPicker: {},
  goToPositionTypePicker: {},
});

const PAGE_SIZE = 100;
let initialInfo: AdminEmployeeCheckInListInfo | undefined;

/** Everybody, today. It is the same record all day long, and another tomorrow: phones keep apps open for days. */
function getInitialInfo() {
  const date = toISODateString(new Date());
  if (initialInfo?.date !== date) {
    initialInfo = { date, limit: PAGE_SIZE, offset: 0, locationIds: [], positionTypeIds: [] };
  }
  return initialInfo;
}

/** The day that a list goes on with: today's stays today's overnight, and one that was chosen stays as it is. */
export function findCurrentDay({ date }: AdminEmployeeCheckInListInfo) {
  const wasToday = date === initialInfo?.date;
  const today = getInitialInfo().date;
  return wasToday ? today : date;
}

const State = AdminEmployeeCheckInListState;
const startAnew = () => State.list({ info: getInitialInfo() });
const leaveEditing = ({ originalInfo }: Editing) => State.list({ info: originalInfo });
const returnToFilters = ({ originalInfo, newValues }: Editing) => State.filters({ originalInfo, newValues });
const turnPage = (info: AdminEmployeeCheckInListInfo) =>
  State.list({ info: { ...info, offset: info.offset + PAGE_SIZE } });
const returnToTop = (info: AdminEmployeeCheckInListInfo) => State.list({ info: { ...info, offset: 0 } });

/** What each screen takes. Anything else leaves it as it is. */
const steps: Steps<AdminEmployeeCheckInListState, typeof AdminEmployeeCheckInListActions> = {
  list: {
    goToList: startAnew,
    goToFilters: ({ info }) => State.filters({ originalInfo: info, newValues: {} }),
    updateDate: ({ info }, { payload }) => State.list({ info: { ...info, date: payload } }),
    requestMore: ({ info }) => turnPage(info),
    resetList: ({ info }) => returnToTop(info),
    goToDetail: (_, { payload: { checkInReportItem } }) => State.detail({ checkInReportItem }),
  },
  filters: {
    goToList: startAnew,
    updateDate: ({ originalInfo }, { payload }) => State.list({ info: { ...originalInfo, date: payload } }),
    cancel: leaveEditing,
    reset: () => State.filters({ originalInfo: getInitialInfo(), newValues: {} }),
    apply: ({ originalInfo, newValues }) => State.list({ info: { ...originalInfo, ...newValues } }),
    goBack: leaveEditing,
    exitFilters: leaveEditing,
    requestMore: ({ originalInfo }) => turnPage(originalInfo),
    resetList: ({ originalInfo }) => returnToTop(originalInfo),
    updatePresence: ({ originalInfo, newValues }, { payload }) =>
      State.filters({ originalInfo, newValues: { ...newValues, present: payload } }),
    goToLocationPicker: ({ originalInfo, newValues }) => State.locationPicker({ originalInfo, newValues }),
    goToPositionTypePicker: ({ originalInfo, newValues }) => State.positionTypePicker({ originalInfo, newValues }),
  },
  detail: { goToList: startAnew, goBack: startAnew },
  locationPicker: {
    goBack: returnToFilters,
    exitFilters: leaveEditing,
    updateLocationIds: ({ originalInfo, newValues }, { payload }) =>
      State.locationPicker({ originalInfo, newValues: { ...newValues, locationIds: payload } }),
  },
  positionTypePicker: {
    goBack: returnToFilters,
    exitFilters: leaveEditing,
    updatePositionTypeIds: ({ originalInfo, newValues }, { payload }) =>
      State.positionTypePicker({ originalInfo, newValues: { ...newValues, positionTypeIds: payload } }),
  },
};

const reduce = makeMachine(AdminEmployeeCheckInListActions, steps);

export function adminEmployeeCheckInListReducer(
  state: AdminEmployeeCheckInListState | undefined = startAnew(),
  action: { type: string },
): AdminEmployeeCheckInListState {
  // Another organisation has other schools and other people.
  if (action.type === SELECT_ORG_USER_ACTION || action.type === SET_ACTING_USER_ID) return startAnew();
  return reduce(state, action);
}

export const selectAdminEmployeeCheckInList = (state: RootState) => state.adminEmployeeCheckInList;
