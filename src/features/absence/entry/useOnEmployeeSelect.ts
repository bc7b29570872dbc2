import { openAbsence } from '#/core/routes/openAbsence';
import { useAppStore } from '#/core/store/rootState';

/** Takes the administrator to a new absence of the chosen employee. */
export function useOnEmployeeSelect() {
  const store = useAppStore();
  return (employeeId: string) => openAbsence(store, { employeeId });
}
