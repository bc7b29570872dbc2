import { use } from 'react';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectIds } from '#/ui/pickers/SelectIds';
import { useIdsFilter } from './useIdsFilter';

/** The districts in which a substitute searches: those that they belong to. */
export const AvailJobListFiltersOrg = renderOnlyWhenFocused(() => {
  const memberships = use(UserContext)?.orgUsers?.filter((member) => member?.isReplacementEmployee) ?? [];
  const orgs = memberships.flatMap((member) => member?.organization ?? []);
  return <SelectIds title={t('Select Districts')} items={orgs} {...useIdsFilter('orgIds')} />;
});
