/*
 * Turns one filtered row of the drawer's table into a pressable `DrawerRow`. An action-only row
 * just runs its action with the store's dispatch, and a row whose page is not among the given
 * names renders nothing. For the others a press closes the drawer, waits for a frame, and then
 * prepares and opens the page.
 */
import { DrawerActions } from '@react-navigation/native';
import { dispatch as navigateBy } from '#/core/routes/navigationRef';
import { useAppDispatch } from '#/core/store/rootState';
import { nextFrame } from '#/core/utils/nextFrame';
import { getPages } from '../getPages';
import { openPage, prepareFor } from '../openPage';
import type { FilteredNavigationItem } from '../roleTables';
import { DrawerRow } from './DrawerRow';
import type { LeafRoute } from './structuredRoutes';

/** The pages around the drawer. They stay the same while it opens and closes. */
export interface Pages {
  names: readonly string[];
  focused?: string;
}

interface Props {
  route: FilteredNavigationItem<LeafRoute>;
  pages: Pages;
  isIndented?: boolean;
}

export function LeafDrawerItem({ route, pages: { names, focused }, isIndented }: Props) {
  const dispatch = useAppDispatch();
  const { label, name, onPress } = route.value;
  if (route.type === 'actionOnly') {
    return <DrawerRow label={label} isIndented={isIndented} onPress={() => route.action(dispatch)} />;
  }
  // A row and its page may ask for different permissions.
  if (!names.includes(name)) return null;
  // `getPages` is called after the wait, so it answers for the time after the close action. If it
  // returns nothing, the press ends with the drawer closed and no page opened.
  const open = async () => {
    navigateBy(DrawerActions.closeDrawer());
    await nextFrame();
    const pages = getPages();
    if (!pages) return;
    prepareFor(pages, { route: name, onPress }, dispatch);
    openPage(pages, route.value);
  };
  return <DrawerRow label={label} isFocused={focused === name} isIndented={isIndented} onPress={open} />;
}
