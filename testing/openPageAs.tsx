import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import { useCanDo } from '#/core/access/useCanDo';
import { isIos } from '#/core/platform';
import { navigationRef } from '#/core/routes/navigationRef';
import type { ParamsOf, RouteName } from '#/core/routes/routeParams';
import { useAndroidRoleNavigation } from '#/shell/android/useAndroidRoleNavigation';
import { useIosRoleNavigation } from '#/shell/ios/useIosRoleNavigation';
import { permittedPages } from '#/shell/roleTables';
import { Person } from './Person';
import { type PersonOptions, startAs } from './startAs';

const useRoleNavigation = isIos ? useIosRoleNavigation : useAndroidRoleNavigation;
const Stack = createNativeStackNavigator<ParamListBase>();

/** The pages of the person's role, without tabs and menus. */
function Pages({ first, params }: { first: string; params?: object }) {
  const pages = permittedPages(useRoleNavigation().pages, useCanDo());
  if (!pages.some(({ name }) => name === first)) {
    throw new Error(`The person has no page "${first}" in this role, but: ${pages.map(({ name }) => name).join(', ')}`);
  }
  return (
    <NavigationContainer ref={navigationRef} initialState={{ routes: [{ name: first, params }] }}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        {pages.map(({ name, Component }) => (
          <Stack.Screen key={name} name={name} component={Component} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

/**
 * Opens a page of the role tables as one of the stand-in server's people, or a screen inside it: the parameters are
 * those of `navigate`, and `initial: false` leaves the page's first screen beneath.
 */
export async function openPageAs<Name extends RouteName>(
  email: string,
  page: Name,
  params?: ParamsOf<Name>,
  options?: PersonOptions,
) {
  const phone = await startAs(email, options);
  render(
    <Person phone={phone}>
      <Pages first={page} params={params} />
    </Person>,
  );
  return { ...phone, route: () => navigationRef.getCurrentRoute()?.name };
}
