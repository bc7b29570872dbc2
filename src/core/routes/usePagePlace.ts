import { type NavigationProp, type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';

/** Where the page stands that asks: its key, and whether its tab is open, also while another page lies above it. */
export function usePagePlace() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  return { key: useRoute().key, isInOpenTab: () => isInOpenTab(navigation) };
}

function isInOpenTab(navigation: NavigationProp<ParamListBase>): boolean {
  if (navigation.getState().type !== 'stack') return navigation.isFocused();
  const parent = navigation.getParent();
  return !parent || isInOpenTab(parent);
}
