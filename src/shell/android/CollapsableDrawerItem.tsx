/*
 * Draws one group of the menu as a row that unfolds its permitted sub-rows beneath it. A group of
 * type 'actionOnly' runs its action instead and stays folded.
 */
import { useState } from 'react';
import { useCanDo } from '#/core/access/useCanDo';
import { useAppDispatch } from '#/core/store/rootState';
import { type FilteredNavigationItem, permittedRows } from '../roleTables';
import { useNavigationFilter } from '../useNavigationFilter';
import { DrawerRow } from './DrawerRow';
import { LeafDrawerItem, type Pages } from './LeafDrawerItem';
import type { GroupRoute } from './structuredRoutes';

interface Props {
  route: FilteredNavigationItem<GroupRoute>;
  pages: Pages;
}

export function CollapsableDrawerItem({ route, pages }: Props) {
  // Lives as long as the row is mounted, so a menu built anew for another role starts with its
  // groups folded.
  const [isExpanded, setIsExpanded] = useState(false);
  const dispatch = useAppDispatch();
  // Worked out even while folded, because hooks must run on every render.
  const subRoutes = permittedRows(useNavigationFilter()(route.value.subRoutes), useCanDo());
  const press = () => (route.type === 'actionOnly' ? route.action(dispatch) : setIsExpanded(!isExpanded));
  return (
    <>
      <DrawerRow label={route.value.label} isExpanded={isExpanded} onPress={press} />
      {isExpanded &&
        subRoutes.map((subRoute) => (
          <LeafDrawerItem key={subRoute.value.name} route={subRoute} pages={pages} isIndented />
        ))}
    </>
  );
}
