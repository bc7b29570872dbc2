/*
 * Keeps the filters of the timesheet list in the store, twice: as applied, and as a raw copy under
 * edit. Each has its own action, which replaces that set as a whole and leaves the other alone.
 * Applying therefore means sending the raw copy as the new filters. Choosing another organisation
 * or acting as another person resets both.
 */
import type { ApprovalStatus } from '#/core/api/schema.generated';
import {
  SELECT_ORG_USER_ACTION,
  SET_ACTING_USER_ID,
  type selectOrgUserAction,
  type setActingUserId,
} from '#/core/store/actions';

/**
 * Adds this slice to the type of the store only. The reducer has to be mounted under the same key,
 * or the selectors find nothing.
 */
declare module '#/core/store/rootState' {
  interface RootState {
    adminTimesheetsFilters: AdminTimesheetsFiltersState;
  }
}

/** What the list shows. An empty list of ids lets everything through. */
export interface AdminTimesheetsFilterValues {
  limit: number;
  offset: number;
  locationIds: string[];
  positionTypeIds: string[];
  statuses: ApprovalStatus[];
  /**
   * The organisation the ids above were chosen in; the reducer compares it when a membership is
   * selected.
   */
  orgId: string | null;
  /** None until the list has chosen one. */
  schoolYearId: string | null;
  /** Without one, all periods of the school year. */
  payPeriodId?: string | null;
}

interface AdminTimesheetsFiltersState {
  filters: AdminTimesheetsFilterValues;
  /** The copy that is being edited. */
  rawFilters: AdminTimesheetsFilterValues;
}

export const defaultFilters: AdminTimesheetsFilterValues = {
  limit: 100,
  locationIds: [],
  offset: 0,
  orgId: null,
  payPeriodId: null,
  positionTypeIds: [],
  schoolYearId: null,
  statuses: [],
};

/**
 * Both sets may share one object, because the reducer replaces them and doesn't change them in
 * place.
 */
const initialState: AdminTimesheetsFiltersState = { filters: defaultFilters, rawFilters: defaultFilters };

export const UPDATE_ADMIN_TIMESHEETS_FILTERS = 'UPDATE_ADMIN_TIMESHEETS_FILTERS' as const;
/**
 * Takes a complete set of filters. To change one field, spread the current set first, or the
 * others are lost.
 */
export const updateAdminTimesheetsFiltersAction = (payload: AdminTimesheetsFilterValues) => ({
  type: UPDATE_ADMIN_TIMESHEETS_FILTERS,
  payload,
});

export const UPDATE_ADMIN_TIMESHEETS_RAW_FILTERS = 'UPDATE_ADMIN_TIMESHEETS_RAW_FILTERS' as const;
/**
 * Touches only the copy under edit; the list's own filters don't move.
 */
export const updateAdminTimesheetsRawFiltersAction = (payload: AdminTimesheetsFilterValues) => ({
  type: UPDATE_ADMIN_TIMESHEETS_RAW_FILTERS,
  payload,
});

type AdminTimesheetsFiltersAction =
  | ReturnType<typeof updateAdminTimesheetsFiltersAction | typeof updateAdminTimesheetsRawFiltersAction>
  | ReturnType<typeof selectOrgUserAction | typeof setActingUserId>;

export const adminTimesheetsFiltersReducer = (
  state: AdminTimesheetsFiltersState = initialState,
  action: AdminTimesheetsFiltersAction,
): AdminTimesheetsFiltersState => {
  switch (action.type) {
    case UPDATE_ADMIN_TIMESHEETS_FILTERS:
      return { ...state, filters: action.payload };
    case UPDATE_ADMIN_TIMESHEETS_RAW_FILTERS:
      return { ...state, rawFilters: action.payload };
    // The school years, pay periods and schools of another organisation are others.
    case SELECT_ORG_USER_ACTION:
      // Looks at the applied filters, not the raw copy. Returning the same state object spares
      // subscribers a render. With no membership selected, or while the applied orgId is still
      // null, the filters start afresh.
      return action.payload && action.payload.orgId === state.filters.orgId ? state : initialState;
    // Resets without comparing, even if the other person belongs to the same organisation.
    case SET_ACTING_USER_ID:
      return initialState;
    default:
      return state;
  }
};
