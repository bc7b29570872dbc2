import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { CheckInRoutes } from '#/core/routes/routeNames';
import { CheckInPage } from './CheckInPage';
import { CheckInProvider } from './CheckInProvider';
import { LocationSelectionPage } from './LocationSelectionPage';

const Pages = createNativeStackNavigator({
  initialRouteName: CheckInRoutes.default,
  screenOptions: { headerShown: false },
  screens: { [CheckInRoutes.default]: CheckInPage, [CheckInRoutes.locationSelection]: LocationSelectionPage },
}).getComponent();

export const CheckInStack = () => (
  <CheckInProvider>
    <Pages />
  </CheckInProvider>
);
