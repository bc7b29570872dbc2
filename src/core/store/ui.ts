/*
 * Keeps the boolean flags of the `ui` slice, whose type is merged into `RootState` here. The
 * reducer takes one of three actions, and the payload of each replaces one flag in a copy of the
 * state.
 */
import {
  REFETCH_JOB_LIST_ON_NOTIFICATION_RECEIVE,
  REFETCH_JOBS_LIST,
  type refetchJobListOnNotificationReceive,
  type refetchJobsList,
  SET_SHOW_ACKNOWLEDGED,
} from './actions';

declare module '#/core/store/rootState' {
  interface RootState {
    ui: UiState;
  }
}

export interface UiState {
  /** Asks the list of available jobs to load again; the list takes it back. */
  refetchJobsList: boolean;
  refetchJobsListOnNotificationReceive: boolean;
  showAcknowledged: boolean;
}

type UiAction =
  | ReturnType<typeof refetchJobsList | typeof refetchJobListOnNotificationReceive>
  | { type: typeof SET_SHOW_ACKNOWLEDGED; payload: boolean };

const initialState: UiState = {
  refetchJobsList: false,
  refetchJobsListOnNotificationReceive: true,
  showAcknowledged: true,
};

export const uiReducer = (state: UiState = initialState, action: UiAction): UiState => {
  switch (action.type) {
    // The payload decides, so the same action raises the request with true and takes it back with
    // false.
    case REFETCH_JOBS_LIST:
      return { ...state, refetchJobsList: action.payload };
    case REFETCH_JOB_LIST_ON_NOTIFICATION_RECEIVE:
      return { ...state, refetchJobsListOnNotificationReceive: action.payload };
    case SET_SHOW_ACKNOWLEDGED:
      return { ...state, showAcknowledged: action.payload };
    // Any other action gets the same object back, so a comparison by reference sees no change.
    default:
      return state;
  }
};
