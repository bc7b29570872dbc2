import { usePreventRemoveContext, useRoute } from '@react-navigation/native';

/** Whether people are asked before this page closes, for its own sake or for a screen inside it. */
export const useIsGuarded = () => usePreventRemoveContext().preventedRoutes[useRoute().key]?.preventRemove ?? false;
