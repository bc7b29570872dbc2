import { useAppSelector } from '#/core/store/rootState';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectSchools } from '#/ui/pickers/SelectSchools';
import { useIdsFilter } from './useIdsFilter';

/** The schools among which a substitute searches. */
export const AvailJobListFiltersLocation = renderOnlyWhenFocused(() => {
  const orgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId);
  return <SelectSchools orgId={orgId} {...useIdsFilter('locationIds')} />;
});
