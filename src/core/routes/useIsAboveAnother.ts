import { useNavigationState, useRoute } from '@react-navigation/native';

/** Whether the page lies above another one of its stack. */
export function useIsAboveAnother() {
  const { key } = useRoute();
  return useNavigationState(({ routes }) => routes.findIndex((route) => route.key === key) > 0);
}
