/*
 * Shows the page on which districts are ticked, with the list and handlers of useOrgs, once the
 * user is known.
 */
import { t } from '#/core/text';
import { PageLoading } from '#/ui/page/PageLoading';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { SelectScreen } from '#/ui/pickers/SelectScreen';
import { useOrgs } from './useOrgs';

export const AvailJobListFiltersOrg = renderOnlyWhenFocused(() => {
  const { orgs, loading, rawFilters, ...choice } = useOrgs();
  // Without a user the list of districts is empty, which would look like having none. The hook is
  // called above this return, as it must run on every render.
  if (loading) return <PageLoading />;
  return (
    <SelectScreen
      title={t('Select Districts')}
      items={orgs}
      selected={rawFilters.orgIds}
      isAllSelected={choice.isAllSelected}
      onItemPress={choice.onOrgPress}
      onSelectAllPress={choice.onSelecAllPress}
      onDeselectAll={choice.onDeselectAll}
      onBackPress={choice.onBackPress}
    />
  );
});
