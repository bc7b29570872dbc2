import type { RouteName, ScreenInside } from '#/core/routes/routeParams';
import type { IconDefinition } from '#/ui/theme/MaterialIcon';
import type { MenuRow } from '../roleTables';

/** A button of the tab bar. */
export interface TabRow extends Omit<MenuRow, 'resetOnNavigate'> {
  /** What it is called, as text. */
  name: string;
  route: RouteName;
  icon: IconDefinition;
  /** Shows a dot while there are unread notifications. */
  countsUnread?: boolean;
  /** What the page is given when its tab is pressed once more. */
  paramsInFront?: ScreenInside;
}

/** A row of the "More" drawer. */
export interface DrawerRow extends MenuRow {
  name: string;
  route: RouteName;
}
