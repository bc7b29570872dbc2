/*
 * Keeps the filters of the job list and the jobs dismissed on this phone, as one slice of the
 * Redux store. Filters exist twice, as applied and as edited, and each copy has its own action, so
 * applying an edit takes an explicit update. Dismissals are added and restored by job id. Choosing
 * another organisation drops the chosen schools, and a change of the acting user resets
 * everything.
 */
import {
  SELECT_ORG_USER_ACTION,
  SET_ACTING_USER_ID,
  type selectOrgUserAction,
  type setActingUserId,
} from '#/core/store/actions';
import { RESTORE_VACANCY, type restoreVacancy } from '../restoreVacancy';

/**
 * Adds this slice to the type of the whole state; the reducer has to be mounted under the same
 * key.
 */
declare module '#/core/store/rootState' {
  interface RootState {
    availJobFilters: AvailJobFiltersState;
  }
}

export const AVAIL_JOB_PREFERENCES_FILTERS = {
  INVALID: 'INVALID',
  SHOW_FAVORITES: 'SHOW_FAVORITES',
  SHOW_FAVORITES_AND_DEFAULT: 'SHOW_FAVORITES_AND_DEFAULT',
  SHOW_ALL: 'SHOW_ALL',
} as const;

type Preferences = typeof AVAIL_JOB_PREFERENCES_FILTERS;

export interface JobFilters {
  /** The schools and the districts to search; none means all. */
  locationIds: string[];
  orgIds: string[];
  /** By default every school but the hidden ones. */
  preferences: Preferences['SHOW_FAVORITES' | 'SHOW_ALL'] | null;
  /** Shows the jobs that the person has dismissed, and no others. */
  showRejectedJobs: boolean;
}

/**
 * Both sets of filters start from the same object, so they must be replaced and never changed in
 * place.
 */
interface AvailJobFiltersState {
  filters: JobFilters;
  /** The copy that is being edited. */
  rawFilters: JobFilters;
  /** What was dismissed since the app started: gone from the list before the server has answered. */
  dismissedVacancies: string[];
}

export const defaultFilters: JobFilters = { locationIds: [], orgIds: [], preferences: null, showRejectedJobs: false };

const initialState: AvailJobFiltersState = {
  filters: defaultFilters,
  rawFilters: defaultFilters,
  dismissedVacancies: [],
};

/**
 * Without `as const` the type in the action would widen to string, and the reducer's switch could
 * no longer tell the payloads apart.
 */
export const DISMISS_VACANCY = 'DISMISS_VACANCY' as const;
export const dismissVacancy = (payload: string) => ({ type: DISMISS_VACANCY, payload });

export const UPDATE_AVAIL_JOB_FILTERS = 'UPDATE_AVAIL_JOB_FILTERS' as const;
export const updateAvailJobFiltersAction = (payload: JobFilters) => ({ type: UPDATE_AVAIL_JOB_FILTERS, payload });

export const UPDATE_AVAIL_JOB_RAW_FILTERS = 'UPDATE_AVAIL_JOB_RAW_FILTERS' as const;
export const updateAvailJobRawFiltersAction = (payload: JobFilters) => ({
  type: UPDATE_AVAIL_JOB_RAW_FILTERS,
  payload,
});

type AvailJobFiltersAction =
  | ReturnType<typeof updateAvailJobFiltersAction | typeof updateAvailJobRawFiltersAction>
  | ReturnType<typeof dismissVacancy | typeof restoreVacancy | typeof selectOrgUserAction | typeof setActingUserId>;

/**
 * Hands back the same object when no school is chosen, so that whoever selects the filters sees no
 * change.
 */
const withoutSchools = (filters: JobFilters) =>
  filters.locationIds.length > 0 ? { ...filters, locationIds: [] } : filters;

export const availJobFiltersReducer = (
  state: AvailJobFiltersState = initialState,
  action: AvailJobFiltersAction,
): AvailJobFiltersState => {
  switch (action.type) {
    case UPDATE_AVAIL_JOB_FILTERS:
      // Leaves the edited copy as it is; the two are not kept equal here.
      return { ...state, filters: action.payload };
    case UPDATE_AVAIL_JOB_RAW_FILTERS:
      return { ...state, rawFilters: action.payload };
    case DISMISS_VACANCY:
      // An empty id or one already listed returns the same state. With ['7'], dismissing '7'
      // changes nothing and dismissing '8' gives ['7', '8'], so a single removal is enough to
      // restore a job.
      return !action.payload || state.dismissedVacancies.includes(action.payload)
        ? state
        : { ...state, dismissedVacancies: [...state.dismissedVacancies, action.payload] };
    case RESTORE_VACANCY:
      // Restoring a job that isn't listed keeps the state object, so nothing draws again for it.
      return state.dismissedVacancies.includes(action.payload)
        ? { ...state, dismissedVacancies: state.dismissedVacancies.filter((id) => id !== action.payload) }
        : state;
    // The schools to choose from are now those of this organisation.
    case SELECT_ORG_USER_ACTION:
      // Only the schools go, from both copies; the districts, the preference, the view of
      // dismissed jobs and the dismissals stay. Without a payload nothing changes.
      return action.payload
        ? { ...state, filters: withoutSchools(state.filters), rawFilters: withoutSchools(state.rawFilters) }
        : state;
    case SET_ACTING_USER_ID:
      // The filters and dismissals of one person must not carry over to the next.
      return initialState;
    default:
      // Redux sends each action to each reducer, so unknown ones must return the state untouched;
      // the very first one yields the initial state.
      return state;
  }
};
