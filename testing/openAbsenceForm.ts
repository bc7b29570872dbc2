import { isIos } from '#/core/platform';
import { inside } from '#/core/routes/openInShell';
import {
  EMPLOYEE_ABSENCE_MAIN_ROUTE,
  EMPLOYEE_ABSENCE_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
} from '#/core/routes/routeNames';
import { openPageAs } from './openPageAs';
import { tom } from './people';
import type { PersonOptions } from './startAs';

/** Opens the form of an employee's saved absence, or that of a new one. */
export const openAbsenceForm = (editingAbsence: string | null = null, options?: PersonOptions) => {
  const form = isIos
    ? ([EMPLOYEE_CREATE_ABSENCE_ROUTE, EMPLOYEE_ABSENCE_MAIN_ROUTE] as const)
    : ([EMPLOYEE_ABSENCE_MAIN_ROUTE] as const);
  return openPageAs(tom, EMPLOYEE_ABSENCE_ROUTE, inside(form, { editingAbsence }), options);
};
