/*
 * Gives a system administrator one page, the profile, and a menu with one group whose single row
 * opens it, both without any condition.
 */
import { PROFILE_ROUTE } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { ProfileStack } from '../pages';
import type { PageRow } from '../roleTables';
import type { StructuredRoute } from './structuredRoutes';

export const SYSADMIN_PAGES: PageRow[] = [{ name: PROFILE_ROUTE, Component: ProfileStack }];

export const SYSADMIN_STRUCTURED_ROUTES: StructuredRoute[] = [
  { label: t('My Profile'), multiroute: true, subRoutes: [{ label: t('editProfile'), name: PROFILE_ROUTE }] },
];
