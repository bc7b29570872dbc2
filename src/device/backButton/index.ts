import { BackHandler } from 'react-native';

/** Android's back button runs `handler`, and nothing else, until the returned function is called. */
export const onBackPress = (handler: () => void) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    handler();
    return true;
  });
  return () => subscription.remove();
};
