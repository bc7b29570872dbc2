import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectSchools } from '#/ui/pickers/SelectSchools';
import { useSelectLocations } from './useSelectIds';

/** The schools that the report is about. */
export const AdminHomeFiltersLocation = renderOnlyWhenFocused(() => (
  <SelectSchools title={t('Select Locations')} {...useSelectLocations()} />
));
