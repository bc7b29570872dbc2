import { useAppStore } from '../store/rootState';
import { openAbsence } from './openAbsence';
import { ADMIN_ADD_ROUTE } from './routeNames';
import { useHasPage } from './useHasPage';

/** Opens an absence for an administrator to change. Undefined for those who may not enter any. */
export function useOpenAbsence() {
  const store = useAppStore();
  const hasForm = useHasPage(ADMIN_ADD_ROUTE);
  return hasForm ? (absenceId: string) => openAbsence(store, { absenceId }) : undefined;
}
