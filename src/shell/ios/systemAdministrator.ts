/*
 * Leaves a system administrator a single page, the profile, which the "More" drawer opens because
 * there are no tabs.
 */
import { PROFILE_ROUTE } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { ProfileStack } from '../pages';
import type { PageRow } from '../roleTables';
import type { DrawerRow, TabRow } from './rows';

export const SYS_ADMIN_TABS: TabRow[] = [];

export const SYS_ADMIN_PAGES: PageRow[] = [{ name: PROFILE_ROUTE, Component: ProfileStack }];

export const SYS_ADMIN_DRAWER_MENU_ITEMS: DrawerRow[] = [{ name: t('profile'), route: PROFILE_ROUTE }];
