import { useAppSelector } from '#/core/store/rootState';
import { selectAdminEmployeeCheckInList } from '../adminEmployeeCheckInList';

/** The filters as they are being edited. The list still has its own. */
export function useEditedFilters() {
  const page = useAppSelector(selectAdminEmployeeCheckInList);
  return 'newValues' in page
    ? { ...page.originalInfo, ...page.newValues }
    : { locationIds: [], positionTypeIds: [], present: undefined };
}
