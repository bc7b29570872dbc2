/*
 * Draws the Android menu: the rows of the role, then those for organisation, role and help, with
 * the logout button below the scrolling part. The navigator's state is first cut down to the names
 * of its pages and the focused one, and the menu passes these two on to its rows.
 */
import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { Fragment, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { navigate } from '#/core/routes/navigationRef';
import { ADMIN_SELECT_ORG_USER_ROUTE, LOGOUT_ROUTE } from '#/core/routes/routeNames';
import { leaveWork } from '#/core/session/unsavedWork';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { AndroidImpersonationNavigationButton } from '#/features/impersonation';
import { Button } from '#/ui/Button';
import { colors } from '#/ui/theme/colors';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import { navigateHelpCenter } from '../navigateHelpCenter';
import { useRoles } from '../useRoles';
import { CollapsableDrawerItem } from './CollapsableDrawerItem';
import { DrawerRow } from './DrawerRow';
import { LeafDrawerItem, type Pages } from './LeafDrawerItem';
import { RoleSelector } from './RoleSelector';
import { useDrawerRoutes } from './useAndroidRoleNavigation';

/** The menu of the role. It isn't drawn again while the drawer only opens and closes. */
export const Drawer = ({ state }: DrawerContentComponentProps) => (
  <Menu names={state.routeNames} focused={state.routes[state.index]?.name} />
);

/**
 * The props are kept as one object, since the rows take the same shape as their pages prop.
 */
const Menu = (pages: Pages) => {
  // The state is read when logout is pressed, so leaveWork gets it as it is at that moment, and
  // other changes in the store don't redraw the menu for its sake.
  const store = useAppStore();
  const routes = useDrawerRoutes();
  const { role, canSwitchOrganisation } = useRoles();
  // The list itself outlives a change of role, as only the rows inside it are keyed by role. It
  // would keep its scroll position if the effect didn't move it to the top.
  const list = useRef<ScrollView>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the menu of each role begins at its top
  useEffect(() => list.current?.scrollTo({ y: 0, animated: false }), [role]);
  return (
    <SafeAreaView edges={['bottom', 'left']} style={styles.drawer}>
      <ScrollView ref={list} bounces={false} style={styles.list}>
        <AndroidImpersonationNavigationButton />
        {/* Another role has another menu: its groups are folded, and no row glides to its place. */}
        <Fragment key={role}>
          {routes.map((route) => {
            // Held in a variable of its own so that the check for 'multiroute' narrows its type;
            // putting it back into the copied route gives each kind of row the type it asks for.
            const { value } = route;
            return 'multiroute' in value ? (
              <CollapsableDrawerItem key={value.label} route={{ ...route, value }} pages={pages} />
            ) : (
              <LeafDrawerItem key={value.name} route={{ ...route, value }} pages={pages} />
            );
          })}
        </Fragment>
        {canSwitchOrganisation && (
          <DrawerRow label={t('switchOrg')} onPress={() => navigate(ADMIN_SELECT_ORG_USER_ROUTE)} />
        )}
        <RoleSelector />
        <DrawerRow label={t('Help')} icon="help-outline" onPress={navigateHelpCenter} />
      </ScrollView>
      <View style={styles.foot}>
        <Button
          label={t('logout')}
          width="100%"
          backgroundColor={colors.red}
          borderColor={colors.red}
          onPress={() => leaveWork(store.getState(), () => navigate(LOGOUT_ROUTE))}
        />
      </View>
    </SafeAreaView>
  );
};

/**
 * The list takes the height that the foot leaves, so the logout button stays in view however long
 * the menu is.
 */
const styles = StyleSheet.create({
  drawer: { flex: 1 },
  list: { flex: 1 },
  foot: { padding: SIDE_PADDING_ANDROID },
});
