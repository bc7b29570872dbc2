import type { Dispatch } from 'redux';
import { isIos } from '../platform';
import { setVacancyInitialState } from '../store/actions';
import { inside, openInShell } from './openInShell';
import {
  ADMIN_ADD_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT,
  CREATE_ABSENCE_FORM_ROUTE,
} from './routeNames';

/** The only way into the form of an administrator's vacancy, from anywhere. Without an id it is for a new one. */
export const openVacancy = ({ dispatch }: { dispatch: Dispatch }, vacancyId?: string) =>
  openInShell(
    isIos
      ? {
          page: ADMIN_ADD_ROUTE,
          params: inside([CREATE_ABSENCE_FORM_ROUTE, ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE], { vacancyId }),
        }
      : {
          page: ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
          params: inside([ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT], { vacancyId }),
        },
    // The form would go on with the vacancy that it holds.
    () => dispatch(setVacancyInitialState()),
  );
