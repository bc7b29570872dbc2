/*
 * Holds the substitute filters in the store, with the options that they are picked from. An option
 * is stored whole, as id and name: the id goes into the search, the name is shown. The types are
 * derived from the option lists, so a new option there widens the state's type by itself. A change
 * goes through the one action, whose payload takes the place of the former filters.
 */
import { VacancyAvailability, VacancyQualification } from '#/core/api/schema.generated';
import { t } from '#/core/text';

declare module '#/core/store/rootState' {
  interface RootState {
    assignSub: AssignSubState;
  }
}

/** The keys of the filters with which a substitute is searched. */
export const ASSIGN_SUBSTITUTE_FILTERS = {
  QUALIFIED: 'QUALIFIED',
  AVAILABLE: 'AVAILABLE',
  FAVOURITES: 'FAVORITES',
} as const;

/**
 * FAVOURITES is spelled differently from its value: in the state the key reads FAVORITES.
 */
const { AVAILABLE, QUALIFIED, FAVOURITES } = ASSIGN_SUBSTITUTE_FILTERS;

export const ASSIGN_SUBSTITUTE_FILTERS_OPTS = {
  [ASSIGN_SUBSTITUTE_FILTERS.AVAILABLE]: [
    { id: VacancyAvailability.Yes, name: t('Yes (w/o conflicts)') },
    { id: VacancyAvailability.MinorConflict, name: t('Yes (incl. conflicts)') },
    { id: VacancyAvailability.No, name: t('No') },
  ],
  [ASSIGN_SUBSTITUTE_FILTERS.QUALIFIED]: [
    { id: VacancyQualification.Fully, name: t('Highly') },
    { id: VacancyQualification.Minimally, name: t('At least minimally') },
    { id: VacancyQualification.NotQualified, name: t('Show All') },
  ],
} as const;

type Options = typeof ASSIGN_SUBSTITUTE_FILTERS_OPTS;
/** A filter with options to choose from. */
export type AssignSubPicker = keyof Options;

/**
 * Both picked filters are required, so that readers can take their id and name without a check.
 * Favorites may be absent, which counts as off.
 */
export interface AssignSubFilters {
  [AVAILABLE]: Options[typeof AVAILABLE][number];
  [QUALIFIED]: Options[typeof QUALIFIED][number];
  [FAVOURITES]?: boolean;
}

interface AssignSubState {
  filters: AssignSubFilters;
}

export const UPDATE_ASSIGN_SUB_FILTERS = 'UPDATE_ASSIGN_SUB_FILTERS' as const;
/**
 * Takes the complete filters, not a part of them: a key that is left out is gone from the state.
 */
export const updateAsignSubFiltersAction = (payload: AssignSubFilters) => ({
  type: UPDATE_ASSIGN_SUB_FILTERS,
  payload,
});

/**
 * The defaults are found by position: [1] is MINOR_CONFLICT and [2] is NOT_QUALIFIED, the widest
 * qualification. Reordering the options changes them.
 */
const initialState: AssignSubState = {
  filters: {
    [AVAILABLE]: ASSIGN_SUBSTITUTE_FILTERS_OPTS[AVAILABLE][1],
    [QUALIFIED]: ASSIGN_SUBSTITUTE_FILTERS_OPTS[QUALIFIED][2],
  },
};

/** Which substitutes an administrator is offered for a vacancy: the same for each, until the app ends. */
export const assignSubReducer = (
  state: AssignSubState = initialState,
  action: ReturnType<typeof updateAsignSubFiltersAction>,
): AssignSubState => (action.type === UPDATE_ASSIGN_SUB_FILTERS ? { ...state, filters: action.payload } : state);
