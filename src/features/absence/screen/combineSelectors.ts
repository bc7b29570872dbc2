import type { RootState } from '#/core/store/rootState';
import { createSelector } from './createSelector';

/** Reads what a page shows at once. The record is the same until one of its values changes. */
export function combineSelectors<Values extends object>(
  selectors: {
    [Name in keyof Values]: (state: RootState) => Values[Name];
  },
): (state: RootState) => Values {
  const names = Object.keys(selectors) as (keyof Values)[];
  return createSelector(
    names.map((name) => selectors[name]),
    (...values) => Object.fromEntries(names.map((name, index) => [name, values[index]])) as Values,
  );
}
