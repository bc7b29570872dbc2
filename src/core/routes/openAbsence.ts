import type { Action, Store } from 'redux';
import { UserInterfaceType } from '../constants/interface';
import { isIos } from '../platform';
import { resetAbsence } from '../store/resetAbsence';
import type { RootState } from '../store/rootState';
import { inside, openInShell, type Place } from './openInShell';
import {
  ABSENCE_CREATE_EDIT_FORM_ROUTE,
  ADMIN_ADD_ROUTE,
  CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE,
  CREATE_ABSENCE_FORM_ROUTE,
  EMPLOYEE_ABSENCE_MAIN_ROUTE,
  EMPLOYEE_ABSENCE_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
} from './routeNames';

interface AbsenceToOpen {
  /** The absence to show and to change; without one a new absence is entered. */
  absenceId?: string;
  /** For whom an administrator enters a new one. Employees enter their own. */
  employeeId?: string;
}

/**
 * The only way into the absence form: opens it from anywhere, in the role that the person works in. An administrator who
 * names nobody chooses the employee first.
 */
export const openAbsence = (store: Store<RootState, Action>, absence: AbsenceToOpen = {}) =>
  openInShell(placeOf(store.getState().user.interfaceType, absence), () =>
    // The form would go on with the absence that it holds.
    store.dispatch(resetAbsence(absence.employeeId)),
  );

function placeOf(role: UserInterfaceType | null | undefined, { absenceId, employeeId }: AbsenceToOpen): Place {
  const params = { editingAbsence: absenceId ?? null };
  if (role !== UserInterfaceType.ADMIN_TYPE) {
    return {
      page: EMPLOYEE_ABSENCE_ROUTE,
      params: isIos
        ? inside([EMPLOYEE_CREATE_ABSENCE_ROUTE, EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE], params)
        : inside([EMPLOYEE_ABSENCE_MAIN_ROUTE], params),
    };
  }
  const screen = absenceId || employeeId ? ABSENCE_CREATE_EDIT_FORM_ROUTE : CREATE_ABSENCE_EMPLOYEE_LIST_ROUTE;
  return {
    page: ADMIN_ADD_ROUTE,
    params: isIos ? inside([CREATE_ABSENCE_FORM_ROUTE, screen], params) : inside([screen], params),
  };
}
