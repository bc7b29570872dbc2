import { startTransition, use } from 'react';
import {
  ADMIN_ADD_ROUTE,
  EMPLOYEE_ABSENCE_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
  NOTIFICATIONS_ROUTE_ADMIN,
  NOTIFICATIONS_ROUTE_EMPLOYEE,
  NOTIFICATIONS_ROUTE_SUB,
} from '#/core/routes/routeNames';
import { NotificationsCountContext } from '#/core/session/contexts';
import { setVacancyInitialState } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';
import { bellLabel, UnreadDot } from '#/ui/UnreadDot';
import { nextPicture } from '../nextPicture';
import { goToPage, popToFirst } from '../openPage';
import type { FilteredNavigationItem } from '../roleTables';
import { getPages } from './getPages';
import { popAddFlow } from './popAddFlow';
import type { TabRow } from './rows';
import { TabButton } from './TabButton';

const notificationRoutes = [NOTIFICATIONS_ROUTE_ADMIN, NOTIFICATIONS_ROUTE_EMPLOYEE, NOTIFICATIONS_ROUTE_SUB];

const blankAbsence = {
  screen: EMPLOYEE_CREATE_ABSENCE_ROUTE,
  params: { screen: EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE, params: { editingAbsence: null } },
};

interface Props {
  tab: FilteredNavigationItem<TabRow>;
  /** Its page is in front, or only the menu is before it. */
  isFocused: boolean;
  isLit: boolean;
  lightUp: () => void;
}

export function Tab({ tab, isFocused, isLit, lightUp }: Props) {
  const dispatch = useAppDispatch();
  const { name, route, icon, onPress } = tab.value;
  const count = use(NotificationsCountContext);
  const unread = notificationRoutes.includes(route) ? count : undefined;

  const open = async () => {
    lightUp();
    await nextPicture();
    const pages = getPages();
    if (!pages) return;
    onPress?.(dispatch);
    if (route === ADMIN_ADD_ROUTE) {
      dispatch(setVacancyInitialState());
      popAddFlow(pages);
    }
    for (const page of pages.routes) {
      if (page.name !== route || isFocused) popToFirst(page.state);
    }
    goToPage(pages, route, isFocused && route === EMPLOYEE_ABSENCE_ROUTE ? blankAbsence : undefined);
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
