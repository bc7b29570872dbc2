import type { IconDefinition } from '#/ui/theme/MaterialIcon';
import type { MenuRow } from '../roleTables';

/** A button of the tab bar. */
export interface TabRow extends MenuRow {
  /** What it is called, as text. */
  name: string;
  route: string;
  icon: IconDefinition;
}

/** A row of the "More" drawer. */
export interface DrawerRow extends MenuRow {
  name: string;
  route: string;
}
