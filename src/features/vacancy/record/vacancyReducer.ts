import {
  SELECT_ORG_USER_ACTION,
  SET_VACANCY_INITIAL_STATE,
  type selectOrgUserAction,
  type setVacancyInitialState,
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

export const UPDATE_VACANCY = 'UPDATE_VACANCY' as const;
export const updateVacancyAction = (payload: VacancyForm) => ({ type: UPDATE_VACANCY, payload });

/** Sent by nobody: notes are saved with the whole record. */
export const SET_VACANCY_NOTES = 'SET_VACANCY_NOTES' as const;

export const SET_INITIAL_EDITING_VACANCY = 'SET_INITIAL_EDITING_VACANCY' as const;
export const setInitialEditingVacancyAction = (payload: VacancyForm) => ({
  type: SET_INITIAL_EDITING_VACANCY,
  payload,
});

type VacancyAction =
  | ReturnType<typeof updateVacancyAction>
  | ReturnType<typeof setInitialEditingVacancyAction>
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
