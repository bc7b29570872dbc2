import type { UserInterfaceType } from '#/core/constants/interface';
import { isVariantOf, type VariantOf, variant } from '#/core/store/scopedVariant';

declare module '#/core/store/rootState' {
  interface RootState {
    /** The tab bar as the server last allowed it: a start begins with it, so that no tab moves under the finger. */
    lastTabs: LastTabs;
  }
}

export interface LastTabs {
  /** The tabs are those of this role. */
  role: UserInterfaceType | null;
  routes: string[];
}

export const LastTabsAction = variant({ rememberTabs: (payload: LastTabs) => ({ payload }) });

const isLastTabsAction = isVariantOf(LastTabsAction);
const none: LastTabs = { role: null, routes: [] };

export const lastTabsReducer = (
  state: LastTabs = none,
  action: VariantOf<typeof LastTabsAction> | { type: '' },
): LastTabs => (isLastTabsAction(action) ? action.payload : state);
