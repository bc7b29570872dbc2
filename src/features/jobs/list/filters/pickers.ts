/*
 * Makes the two pages on which schools and districts are ticked. For each a hook gathers the
 * items, reads the raw filters and has useFilterTicks change one field of them, and selectPage
 * joins that hook with a title.
 */
import { useMyUserAccess, useSelectedOrgId } from '#/core/access/useCanDo';
import { useLocations } from '#/core/organisation/useLocations';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { selectPage } from '#/ui/pickers/selectPage';
import { useFilterTicks } from '#/ui/pickers/useTicks';
import { updateAvailJobRawFiltersAction } from '../availJobFilters';

const useRawFilters = () => useAppSelector((state) => state.availJobFilters.rawFilters);

/** The schools among which a substitute searches. */
export function useSchools() {
  const { locations, loading, query } = useLocations(useSelectedOrgId());
  const rawFilters = useRawFilters();
  const ticks = useFilterTicks(locations, rawFilters, 'locationIds', updateAvailJobRawFiltersAction);
  return { ...ticks, locations, loading, query, rawFilters, onLocationPress: ticks.onItemPress };
}

/** The districts in which a substitute searches: those that they belong to. */
export function useOrgs() {
  const user = useMyUserAccess()?.me?.user;
  // A missing user or list of memberships ends as an empty array. A membership without an
  // organization adds nothing, because flatMap drops the empty array put in its place.
  const memberships = user?.orgUsers?.filter((member) => member?.isReplacementEmployee) ?? [];
  const orgs = memberships.flatMap((member) => member?.organization ?? []);
  const rawFilters = useRawFilters();
  const ticks = useFilterTicks(orgs, rawFilters, 'orgIds', updateAvailJobRawFiltersAction);
  return { ...ticks, orgs, loading: !user, rawFilters, onOrgPress: ticks.onItemPress };
}

/**
 * The hook is handed over uncalled, since it may run only during a render. The title, however, is
 * looked up once, when the module loads.
 */
export const AvailJobListFiltersLocation = selectPage(t('Select Schools'), useSchools);
export const AvailJobListFiltersOrg = selectPage(t('Select Districts'), useOrgs);
