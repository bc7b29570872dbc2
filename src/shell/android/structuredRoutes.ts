import type { RouteName, ScreenInside } from '#/core/routes/routeParams';
import type { Conditions, MenuRow } from '../roleTables';

/** A row of the drawer that opens the page of this name. */
export interface LeafRoute extends MenuRow {
  label: string;
  name: RouteName;
  params?: ScreenInside;
}

/** A row of the drawer that unfolds others. */
export interface GroupRoute extends Conditions {
  label: string;
  multiroute: true;
  subRoutes: LeafRoute[];
}

export type StructuredRoute = LeafRoute | GroupRoute;
