import { isIos } from '#/core/platform';
import {
  ADMIN_ADD_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT,
  CREATE_ABSENCE_FORM_ROUTE,
} from '#/core/routes/routeNames';
import { openPageAs } from './openPageAs';
import { alice } from './people';
import type { PersonOptions } from './startAs';

/** Opens the form of a saved vacancy as an administrator, or that of a new one. */
export const openVacancyForm = (vacancyId?: string, options: PersonOptions = {}) => {
  const params = { vacancyId };
  return isIos
    ? openPageAs(
        alice,
        ADMIN_ADD_ROUTE,
        { screen: CREATE_ABSENCE_FORM_ROUTE, params: { screen: ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE, params } },
        options,
      )
    : openPageAs(
        alice,
        ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
        { screen: ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT, params },
        options,
      );
};
