import { isIos } from '../platform';
import { useAppStore } from '../store/rootState';
import { openVacancy } from './openVacancy';
import { ADMIN_ADD_ROUTE, ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE } from './routeNames';
import { useHasPage } from './useHasPage';

/** Opens a vacancy for an administrator to change. Undefined for those who have no such page. */
export function useOpenVacancy() {
  const store = useAppStore();
  const hasForm = useHasPage(isIos ? ADMIN_ADD_ROUTE : ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE);
  return hasForm ? (vacancyId: string) => openVacancy(store, vacancyId) : undefined;
}
