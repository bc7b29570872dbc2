import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { isIos } from '#/core/platform';
import { ADMIN_APPROVAL_DETAILS, ADMIN_APPROVAL_LIST } from '#/core/routes/routeNames';
import { keepPlace } from '#/ui/lists/keepPlace';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { ApprovalDetails } from './details/ApprovalDetails';
import { AdminApproval } from './inbox/AdminApproval';

/** The absences and vacancies on which an administrator decides. */
export const AdminApprovalStack = createNativeStackNavigator({
  initialRouteName: ADMIN_APPROVAL_LIST,
  screenOptions: { headerShown: false, ...(!isIos && ANDROID_DEFAULT_SCREENS_TRANSITIONS) },
  screens: {
    [ADMIN_APPROVAL_LIST]: keepPlace(renderOnlyWhenFocused(AdminApproval)),
    [ADMIN_APPROVAL_DETAILS]: {
      screen: ApprovalDetails,
      // A notification opens another request over the open one, and what was typed there stays.
      getId: ({ params }) => JSON.stringify(params),
    },
  },
}).getComponent();
