import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/renderOnlyWhenFocused';
import { IdsFilter } from './IdsFilter';
import { useSchools } from './useSchools';

export const AvailJobListFiltersLocation = renderOnlyWhenFocused(() => (
  <IdsFilter title={t('Select Schools')} {...useSchools()} />
));
