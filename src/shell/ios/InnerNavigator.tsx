import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ParamListBase } from '@react-navigation/native';
import { ADMIN_ADD_ROUTE } from '#/core/routes/routeNames';
import { popAddFlow } from './popAddFlow';
import { useIosRoleNavigation } from './useIosRoleNavigation';

const Tabs = createBottomTabNavigator<ParamListBase>();

/** The pages of the role. Each is made when it is first opened, and keeps its place from then on. */
export const InnerNavigator = () => (
  <Tabs.Navigator tabBar={() => null} screenOptions={{ headerShown: false }}>
    {useIosRoleNavigation().pages.map(({ name, getComponent }) => (
      <Tabs.Screen
        key={name}
        name={name}
        getComponent={getComponent}
        listeners={({ navigation }) => ({
          blur: () => name === ADMIN_ADD_ROUTE && popAddFlow(navigation.getState()),
        })}
      />
    ))}
  </Tabs.Navigator>
);
