import { openAbsence } from '#/core/routes/openAbsence';
import { ADMIN_ADD_ROUTE } from '#/core/routes/routeNames';
import { useHasPage } from '#/core/routes/useHasPage';
import { useAppStore } from '#/core/store/rootState';

/** Opens an absence to be changed. Undefined for who may not enter any. */
export function useOpenAbsence() {
  const store = useAppStore();
  const hasForm = useHasPage(ADMIN_ADD_ROUTE);
  return hasForm ? (absenceId: string) => openAbsence(store, { absenceId }) : undefined;
}
