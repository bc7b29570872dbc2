import { ASSIGN_SUBSTITUTE_FILTERS_OPTS } from '#/core/constants/forms';
import { ASSIGN_SUBSTITUTE_FILTERS } from '#/core/constants/interface';
import { UPDATE_ASSIGN_SUB_FILTERS, type updateAsignSubFiltersAction } from '#/core/store/actions';

declare module '#/core/store/rootState' {
  interface RootState {
    assignSub: AssignSubState;
  }
}

const { AVAILABLE, QUALIFIED, FAVOURITES } = ASSIGN_SUBSTITUTE_FILTERS;

type Options = typeof ASSIGN_SUBSTITUTE_FILTERS_OPTS;
/** A filter with options to choose from. */
export type AssignSubPicker = keyof Options;

export interface AssignSubFilters {
  [AVAILABLE]: Options[typeof AVAILABLE][number];
  [QUALIFIED]: Options[typeof QUALIFIED][number];
  [FAVOURITES]?: boolean;
}

interface AssignSubState {
  filters: AssignSubFilters;
}

const initialState: AssignSubState = {
  filters: {
    [AVAILABLE]: ASSIGN_SUBSTITUTE_FILTERS_OPTS[AVAILABLE][1],
    [QUALIFIED]: ASSIGN_SUBSTITUTE_FILTERS_OPTS[QUALIFIED][2],
  },
};

/** Which substitutes an administrator is offered for a vacancy: the same for each, until the app ends. */
export const assignSubReducer = (
  state: AssignSubState = initialState,
  action: ReturnType<typeof updateAsignSubFiltersAction<AssignSubFilters>>,
): AssignSubState => (action.type === UPDATE_ASSIGN_SUB_FILTERS ? { ...state, filters: action.payload } : state);
