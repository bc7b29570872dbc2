import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { isIos } from '#/core/platform';
import { BULLETIN_BOARD, BULLETIN_BOARD_SINGLE_POST_ROUTE } from '#/core/routes/routeNames';
import { ANDROID_DEFAULT_SCREENS_TRANSITIONS } from '#/ui/theme/screenTransitions';
import { BulletinBoardScreen } from './BulletinBoardScreen';
import { BulletinBoardSinglePost } from './BulletinBoardSinglePost';

export const BulletinBoard = createNativeStackNavigator({
  initialRouteName: BULLETIN_BOARD,
  screenOptions: { headerShown: false, ...(isIos ? undefined : ANDROID_DEFAULT_SCREENS_TRANSITIONS) },
  screens: {
    [BULLETIN_BOARD]: BulletinBoardScreen,
    [BULLETIN_BOARD_SINGLE_POST_ROUTE]: {
      screen: BulletinBoardSinglePost,
      // The sheet leaves the strip of urgent posts in reach, which a modal of the system would cover.
      options: isIos ? { animation: 'slide_from_bottom', gestureEnabled: false } : {},
    },
  },
}).getComponent();
