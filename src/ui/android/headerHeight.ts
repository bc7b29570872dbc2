import { StatusBar } from 'react-native';
import { isVariantOf, type VariantOf, variant } from '#/core/store/scopedVariant';

declare module '#/core/store/rootState' {
  interface RootState {
    /** How high the page header is that was laid out last: the open drawer begins below it. */
    headerHeight: number;
  }
}

export const defaultHeaderHeight = 80 - (StatusBar.currentHeight ?? 0);

export const HeaderHeightAction = variant({ setHeaderHeight: (payload: number) => ({ payload }) });

const isHeaderHeightAction = isVariantOf(HeaderHeightAction);

export const headerHeightReducer = (
  state: number = defaultHeaderHeight,
  action: VariantOf<typeof HeaderHeightAction> | { type: '' },
): number => (isHeaderHeightAction(action) ? action.payload : state);
