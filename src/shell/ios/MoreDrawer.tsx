/*
 * Draws the menu behind "More": the rows the role permits, then switching role and organisation,
 * help, and the foot with the way out. A permitted row either runs its own action or opens a page
 * through `open`, which finds the navigator's state, prepares for the row and then moves there.
 * The other rows bring their own handlers and don't pass through `open`.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useCanDo } from '#/core/access/useCanDo';
import { navigate } from '#/core/routes/navigationRef';
import { ADMIN_SELECT_ORG_USER_ROUTE } from '#/core/routes/routeNames';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { IosImpersonationNavigationButton } from '#/features/impersonation';
import { PageTitle } from '#/ui/ios/PageTitle';
import { ScreenWrapper } from '#/ui/page/ScreenWrapper';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { getPages } from '../getPages';
import { navigateHelpCenter } from '../navigateHelpCenter';
import { openPage, prepareFor } from '../openPage';
import { permittedRows } from '../roleTables';
import { useRoles } from '../useRoles';
import { MoreRow } from './MoreRow';
import { RoleSelector } from './RoleSelector';
import type { DrawerRow } from './rows';
import { SignedInAs } from './SignedInAs';
import { useIosRoleNavigation } from './useIosRoleNavigation';

/** What has no room in the tab bar. */
export function MoreDrawer() {
  const dispatch = useAppDispatch();
  // Rows are filtered by their own conditions and not compared with the pages, so a row has to ask
  // for at least what its page asks for.
  const drawerMenuItems = permittedRows(useIosRoleNavigation().drawerMenuItems, useCanDo());
  const { canSwitchOrganisation } = useRoles();
  const open = (row: DrawerRow) => {
    const pages = getPages();
    // There is no state to work on until the role's pages exist, and then a press does nothing.
    if (!pages) return;
    // Comes before openPage, so that what it dispatches is in the store by the time the page is in
    // front.
    prepareFor(pages, row, dispatch);
    openPage(pages, { name: row.route, resetOnNavigate: row.resetOnNavigate });
  };
  return (
    <ScreenWrapper>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <PageTitle title={t('more')} style={styles.title} />
        <IosImpersonationNavigationButton />
        {drawerMenuItems.map((item) => (
          <MoreRow
            key={item.value.route}
            name={item.value.name}
            onPress={() => (item.type === 'actionOnly' ? item.action(dispatch) : open(item.value))}
          />
        ))}
        <RoleSelector />
        {canSwitchOrganisation && (
          <MoreRow name={t('switchOrg')} onPress={() => navigate(ADMIN_SELECT_ORG_USER_ROUTE)} />
        )}
        <MoreRow name={t('Help')} icon="help-outline" onPress={navigateHelpCenter} />
        <SignedInAs />
      </ScrollView>
    </ScreenWrapper>
  );
}

/**
 * flexGrow stretches a short list to the height of the screen. The foot's automatic top margin
 * needs that spare room to sit at the bottom.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  title: { marginBottom: getResponsiveValue(16) },
});
