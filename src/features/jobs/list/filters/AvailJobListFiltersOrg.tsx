import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/renderOnlyWhenFocused';
import { IdsFilter } from './IdsFilter';
import { useOrgs } from './useOrgs';

export const AvailJobListFiltersOrg = renderOnlyWhenFocused(() => (
  <IdsFilter title={t('Select Districts')} {...useOrgs()} />
));
