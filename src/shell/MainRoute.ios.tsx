import { createDrawerNavigator, getDrawerStatusFromState } from '@react-navigation/drawer';
import type { NavigationState, ParamListBase } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { DRAWER_ROUTE } from '#/core/routes/routeNames';
import { InnerNavigator } from './ios/InnerNavigator';
import { MoreDrawer } from './ios/MoreDrawer';
import { TabBar } from './ios/TabBar';
import { MenuContent } from './MenuContent';

const Drawer = createDrawerNavigator<ParamListBase>();

/** Always the same element, so that it isn't drawn again while the drawer opens and closes. */
const more = (
  <MenuContent>
    <MoreDrawer />
  </MenuContent>
);

/** Where a signed-in person works: the pages of the role, the tab bar below them, and "More", which covers the pages. */
export const MainRoute = () => (
  <Drawer.Navigator
    drawerContent={() => more}
    // The bar is no part of the pages, so that it can be reached while the drawer covers them.
    layout={({ state, children }) => (
      <View style={styles.column}>
        {children}
        <TabBar focusedPage={focusedPageIn(state)} isMoreOpen={getDrawerStatusFromState(state) === 'open'} />
      </View>
    )}
    screenOptions={{
      headerShown: false,
      drawerType: 'front',
      drawerStyle: styles.drawer,
      overlayColor: 'transparent',
    }}
  >
    <Drawer.Screen name={DRAWER_ROUTE} component={InnerNavigator} />
  </Drawer.Navigator>
);

/** Nothing is known of the pages until somebody has moved among them. */
function focusedPageIn({ routes: [holder] }: NavigationState) {
  const pages = holder?.state;
  return pages?.routes[pages.index ?? pages.routes.length - 1]?.name;
}

const styles = StyleSheet.create({
  column: { flex: 1 },
  drawer: { width: '100%', borderTopRightRadius: 0, borderBottomRightRadius: 0 },
});
