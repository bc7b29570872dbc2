import {
  SELECT_ORG_USER_ACTION,
  SET_ACTING_USER_ID,
  type selectOrgUserAction,
  type setActingUserId,
} from '#/core/store/actions';
import { toISODateString } from '#/core/time/dates';
import { rememberLast } from '#/core/utils/remember';
import { DetailPropTypes } from './mapDailyReportDetails';

declare module '#/core/store/rootState' {
  interface RootState {
    adminHomeFilters: AdminHomeFiltersState;
  }
}

/** The keys of the administrator home's filters. */
export const HOME_FILTERS = {
  DATE: 'DATE',
  STATUS: 'STATUS',
  LOCATIONS: 'LOCATIONS',
  POSITION_TYPES: 'POSITION_TYPES',
  SHOW_ABSENCES: 'SHOW_ABSENCES',
  SHOW_VACANCIES: 'SHOW_VACANCIES',
} as const;

/** The group of the report that is listed. The iOS wheel has a blank row, which means none. */
export type ReportStatus = DetailPropTypes | '';

export interface HomeFilters {
  /** "yyyy-MM-dd" */
  [HOME_FILTERS.DATE]: string;
  [HOME_FILTERS.STATUS]: ReportStatus;
  /** The schools and the kinds of positions that the report is about; none means all. */
  [HOME_FILTERS.LOCATIONS]: string[];
  [HOME_FILTERS.POSITION_TYPES]: string[];
  [HOME_FILTERS.SHOW_ABSENCES]: boolean;
  [HOME_FILTERS.SHOW_VACANCIES]: boolean;
}

interface AdminHomeFiltersState {
  filters: HomeFilters;
  /** The copy that is being edited. */
  rawFilters: HomeFilters;
  /** The day that was today when the app last looked: a date that is this one goes on with the calendar. */
  today: string;
  /** Whose schools and positions are chosen, as far as the report has been open. */
  orgId?: string;
}

export const UPDATE_ADMIN_HOME_FILTERS_ACTION = 'UPDATE_ADMIN_HOME_FILTERS_ACTION' as const;
export const updateAdminHomeFiltersAction = (payload: HomeFilters) => ({
  type: UPDATE_ADMIN_HOME_FILTERS_ACTION,
  payload,
});

export const UPDATE_ADMIN_HOME_RAW_FILTERS_ACTION = 'UPDATE_ADMIN_HOME_RAW_FILTERS_ACTION' as const;
export const updateAdminHomeRawFilters = (payload: HomeFilters) => ({
  type: UPDATE_ADMIN_HOME_RAW_FILTERS_ACTION,
  payload,
});

export const UPDATE_ADMIN_HOME_FILTERS_BOTH_DATES = 'UPDATE_ADMIN_HOME_FILTERS_BOTH_DATES' as const;
export const updateAdminHomeBothDatesAction = (payload: string) => ({
  type: UPDATE_ADMIN_HOME_FILTERS_BOTH_DATES,
  payload,
});

export const UPDATE_ADMIN_HOME_FILTERS_BOTH_STATUS = 'UPDATE_ADMIN_HOME_FILTERS_BOTH_STATUS' as const;
export const updateAdminHomeFiltersBothStatusAction = (payload: ReportStatus) => ({
  type: UPDATE_ADMIN_HOME_FILTERS_BOTH_STATUS,
  payload,
});

export const RESET_ALL_ADMIN_HOME_FILTERS = 'RESET_ALL_ADMIN_HOME_FILTERS' as const;
export const resetAllAdminHomeFilters = () => ({ type: RESET_ALL_ADMIN_HOME_FILTERS });

const FOLLOW_TODAY = 'FOLLOW_ADMIN_HOME_TODAY' as const;

/** Phones keep the app open for days: a report that was today's is the new day's. */
export const followToday = (orgId?: string) => ({
  type: FOLLOW_TODAY,
  payload: { today: toISODateString(new Date()), orgId },
});

type AdminHomeFiltersAction =
  | ReturnType<typeof updateAdminHomeFiltersAction | typeof updateAdminHomeRawFilters>
  | ReturnType<typeof updateAdminHomeFiltersBothStatusAction | typeof updateAdminHomeBothDatesAction>
  | ReturnType<typeof resetAllAdminHomeFilters | typeof selectOrgUserAction | typeof setActingUserId>
  | ReturnType<typeof followToday>;

const makeInitialState = rememberLast((today: string): AdminHomeFiltersState => {
  const defaultFilters: HomeFilters = {
    DATE: today,
    STATUS: DetailPropTypes.All,
    LOCATIONS: [],
    POSITION_TYPES: [],
    SHOW_ABSENCES: true,
    SHOW_VACANCIES: true,
  };
  return { filters: defaultFilters, rawFilters: defaultFilters, today };
});

const getInitialState = () => makeInitialState(toISODateString(new Date()));

const changeBoth = (state: AdminHomeFiltersState, change: Partial<HomeFilters>): AdminHomeFiltersState => ({
  ...state,
  filters: { ...state.filters, ...change },
  rawFilters: { ...state.rawFilters, ...change },
});

export const adminHomeFiltersReducer = (
  state: AdminHomeFiltersState = getInitialState(),
  action: AdminHomeFiltersAction,
): AdminHomeFiltersState => {
  switch (action.type) {
    case UPDATE_ADMIN_HOME_FILTERS_ACTION:
      return { ...state, filters: action.payload };
    case UPDATE_ADMIN_HOME_RAW_FILTERS_ACTION:
      return { ...state, rawFilters: action.payload };
    case UPDATE_ADMIN_HOME_FILTERS_BOTH_DATES:
      return changeBoth(state, { DATE: action.payload });
    case UPDATE_ADMIN_HOME_FILTERS_BOTH_STATUS:
      return changeBoth(state, { STATUS: action.payload });
    case FOLLOW_TODAY: {
      const { today, orgId } = action.payload;
      if (today === state.today && orgId === state.orgId) return state;
      const follow = (filters: HomeFilters) =>
        filters.DATE === state.today && today !== state.today ? { ...filters, DATE: today } : filters;
      return { filters: follow(state.filters), rawFilters: follow(state.rawFilters), today, orgId };
    }
    // Another organisation has other schools and positions. One may come back to the same one from another role.
    case SELECT_ORG_USER_ACTION:
      if (!action.payload || action.payload.orgId === state.orgId) return state;
      return { ...changeBoth(state, { LOCATIONS: [], POSITION_TYPES: [] }), orgId: action.payload.orgId };
    case RESET_ALL_ADMIN_HOME_FILTERS:
    case SET_ACTING_USER_ID:
      return getInitialState();
    default:
      return state;
  }
};
