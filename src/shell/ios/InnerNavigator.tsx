import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ParamListBase } from '@react-navigation/native';
import { useCanDo, useUserInterfaceType } from '#/core/access/useCanDo';
import { permittedPages } from '../roleTables';
import { usePreparedPages } from '../usePreparedPages';
import { returnToLast } from './returnToLast';
import { startOver } from './startOver';
import { useIosRoleNavigation } from './useIosRoleNavigation';

const Tabs = createBottomTabNavigator<ParamListBase>();

/** The pages of the role. Each is made when it is first opened, and keeps its place from then on. */
export const InnerNavigator = () => {
  const pages = permittedPages(useIosRoleNavigation().pages, useCanDo());
  usePreparedPages(pages);
  const role = useUserInterfaceType();
  return (
    <Tabs.Navigator
      backBehavior="history"
      UNSTABLE_router={returnToLast}
      tabBar={() => null}
      screenOptions={{ headerShown: false }}
    >
      {pages.map(({ name, Component, startsOver }) => (
        <Tabs.Screen
          key={name}
          name={name}
          component={Component}
          // A page that the next role has, too, starts anew: what was opened in it belongs to the role before.
          navigationKey={role ?? undefined}
          listeners={({ navigation }) => ({ blur: () => startsOver && startOver(navigation.getState(), name) })}
        />
      ))}
    </Tabs.Navigator>
  );
};
