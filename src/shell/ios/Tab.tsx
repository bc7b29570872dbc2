/*
 * Draws one tab and carries out its press. A tab that is only an action runs it; any other lights
 * up first, then prepares its page, winds back other pages and goes there. The press runs as a
 * transition, which keeps the early light on until the move is finished.
 */
import { startTransition, use } from 'react';
import { useAppDispatch } from '#/core/store/rootState';
import { NotificationsCountContext } from '#/core/unread/contexts';
import { nextFrame } from '#/core/utils/nextFrame';
import { bellLabel, UnreadDot } from '#/ui/UnreadDot';
import { getPages } from '../getPages';
import { goToPage, popToFirst, prepareFor } from '../openPage';
import type { FilteredNavigationItem, PageRow } from '../roleTables';
import type { TabRow } from './rows';
import { startOver } from './startOver';
import { TabButton } from './TabButton';

interface Props {
  tab: FilteredNavigationItem<TabRow>;
  page?: PageRow;
  /** Its page is in front, or only the menu is before it. */
  isFocused: boolean;
  /**
   * Differs from isFocused between a press and the arrival of the page, and while the menu is
   * open.
   */
  isLit: boolean;
  lightUp: () => void;
}

export function Tab({ tab, page, isFocused, isLit, lightUp }: Props) {
  const dispatch = useAppDispatch();
  const { name, route, icon, countsUnread, paramsInFront } = tab.value;
  const count = use(NotificationsCountContext);
  // Stays undefined for tabs that don't count, and zero draws no dot either.
  const unread = countsUnread ? count : undefined;

  // lightUp has to come before the first wait, while the transition is still being started. Pages
  // other than the target go back to their first screen; the target does so only if it is in front
  // already. From home, pressing tasks keeps its place in tasks, and pressing it again returns to
  // its start.
  const open = async () => {
    lightUp();
    await nextFrame();
    const pages = getPages();
    if (!pages) return;
    prepareFor(pages, tab.value, dispatch);
    if (page?.startsOver) startOver(pages, route);
    for (const other of pages.routes) {
      if (other.name !== route || isFocused) popToFirst(other.state);
    }
    goToPage(pages, route, isFocused ? paramsInFront : undefined);
  };

  return (
    <TabButton
      icon={icon}
      label={name}
      isActive={isLit}
      accessibilityRole="tab"
      accessibilityLabel={bellLabel(name, unread)}
      aria-selected={isLit}
      onPress={() => (tab.type === 'actionOnly' ? tab.action(dispatch) : startTransition(open))}
    >
      {Boolean(unread) && <UnreadDot />}
    </TabButton>
  );
}
