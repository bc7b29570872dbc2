import {
  SELECT_ORG_USER_ACTION,
  SET_INITIAL_EDITING_VACANCY,
  SET_VACANCY_INITIAL_STATE,
  type selectOrgUserAction,
  type setInitialEditingVacancyAction,
  type setVacancyInitialState,
  UPDATE_VACANCY,
  type updateVacancyAction,
} from '#/core/store/actions';
import type { VacancyForm } from './VacancyForm';

declare module '#/core/store/rootState' {
  interface RootState {
    vacancy: VacancyState;
  }
}

interface VacancyState {
  creatingVacancy: VacancyForm;
  /** The vacancy that is being changed, as it was loaded. */
  initialVacancy: VacancyForm;
}

const initialState: VacancyState = { creatingVacancy: {}, initialVacancy: {} };

type VacancyAction =
  | ReturnType<typeof updateVacancyAction<VacancyForm>>
  | ReturnType<typeof setInitialEditingVacancyAction<VacancyForm>>
  | ReturnType<typeof setVacancyInitialState>
  | ReturnType<typeof selectOrgUserAction>;

export function vacancyReducer(state: VacancyState = initialState, action: VacancyAction): VacancyState {
  switch (action.type) {
    case UPDATE_VACANCY:
      return { ...state, creatingVacancy: action.payload };
    case SET_INITIAL_EDITING_VACANCY:
      return { ...state, initialVacancy: action.payload };
    case SET_VACANCY_INITIAL_STATE:
    // Schools, reasons and codes are those of one organisation.
    case SELECT_ORG_USER_ACTION:
      return initialState;
    default:
      return state;
  }
}
