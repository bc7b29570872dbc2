import { createDrawerNavigator } from '@react-navigation/drawer';
import type { ParamListBase } from '@react-navigation/native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useCanDo, useUserInterfaceType } from '#/core/access/useCanDo';
import { useIsAboveAnother } from '#/core/routes/useIsAboveAnother';
import { useAppSelector } from '#/core/store/rootState';
import { PageEndContext } from '#/ui/page/usePageEnd';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { Drawer } from './android/Drawer';
import { useAndroidRoleNavigation } from './android/useAndroidRoleNavigation';
import { MenuContent } from './MenuContent';
import { permittedPages } from './roleTables';
import { usePreparedPages } from './usePreparedPages';

const Pages = createDrawerNavigator<ParamListBase>();

/** Where a signed-in person works: the pages of the role, and the menu that opens them. */
export function MainRoute() {
  const pages = permittedPages(useAndroidRoleNavigation().pages, useCanDo());
  usePreparedPages(pages);
  const role = useUserInterfaceType();
  const isAboveAnother = useIsAboveAnother();
  const headerHeight = useAppSelector((state) => state.headerHeight);
  return (
    <PageEndContext value={useSafeAreaInsets().bottom}>
      <Pages.Navigator
        // What a message or a link has opened lies above the main page: Back leads there, not to a second first page.
        backBehavior={isAboveAnother ? 'none' : 'firstRoute'}
        drawerContent={(props) => (
          <MenuContent>
            <Drawer {...props} />
          </MenuContent>
        )}
        screenOptions={{
          headerShown: false,
          sceneStyle: { backgroundColor: colors.white },
          drawerType: 'front',
          overlayColor: colors.tranparent,
          drawerStyle: {
            marginTop: headerHeight,
            width: getResponsiveValue(264),
            borderTopRightRadius: 0,
            borderBottomRightRadius: 0,
            backgroundColor: colors.deepBlue,
          },
        }}
      >
        {pages.map(({ name, Component, startsOver }) => (
          <Pages.Screen
            key={name}
            name={name}
            component={Component}
            // A page that the next role has, too, starts anew: what was opened in it belongs to the role before.
            navigationKey={role ?? undefined}
            options={{ popToTopOnBlur: startsOver }}
          />
        ))}
      </Pages.Navigator>
    </PageEndContext>
  );
}
