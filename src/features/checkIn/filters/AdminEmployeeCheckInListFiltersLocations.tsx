import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectSchools } from '#/ui/pickers/SelectSchools';
import { useAdminEmployeeCheckInLocations } from './useSelectIds';

/** The schools whose people the list is to show. */
export const AdminEmployeeCheckInListFiltersLocations = renderOnlyWhenFocused(() => (
  <SelectSchools title={t('Select Locations')} {...useAdminEmployeeCheckInLocations()} />
));
