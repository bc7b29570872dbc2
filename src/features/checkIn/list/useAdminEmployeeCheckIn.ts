/*
 * Keeps the search text of the check-in list in one of three states and counts the filters in
 * force. Typed text waits for a pause and then becomes ready, while cleared text goes back to
 * empty at once. The list is reset whenever the state becomes ready or empty.
 */
import { useEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { type VariantOf, variant } from '#/core/store/scopedVariant';
import { countFilters } from '#/ui/page/filterTexts';
import { AdminEmployeeCheckInListActions } from '../adminEmployeeCheckInList';
import { selectListInfo } from './selectListInfo';

export type SearchState = VariantOf<typeof SearchState>;
/** Nothing is looked for, a text is still being typed, or one has rested for a moment. */
export const SearchState = variant({
  empty: {},
  waiting: (payload: string) => ({ payload }),
  ready: (payload: string) => ({ payload }),
});

const PAUSE_MS = 500;

/** The search of the list, and how many filters are in force. */
export function useAdminEmployeeCheckIn() {
  const dispatch = useAppDispatch();
  const info = useAppSelector(selectListInfo);
  const [searchString, setSearch] = useState<SearchState>(() => SearchState.empty());

  useEffect(() => {
    // Also runs on mounting, since the state starts out empty.
    if (searchString.type === 'empty') dispatch(AdminEmployeeCheckInListActions.resetList());
    if (searchString.type !== 'waiting') return;
    const timer = setTimeout(() => {
      dispatch(AdminEmployeeCheckInListActions.resetList());
      setSearch(SearchState.ready(searchString.payload));
    }, PAUSE_MS);
    // A new text clears the timer of the one before: "a" and 300 ms later "ab" leaves only "ab" to
    // become ready, 800 ms after the first key.
    return () => clearTimeout(timer);
  }, [searchString, dispatch]);

  return {
    searchString,
    setSearchString: (text: string) => setSearch(text ? SearchState.waiting(text) : SearchState.empty()),
    nFiltersAppliedCaption: countFilters(
      info?.positionTypeIds.length,
      info?.locationIds.length,
      info?.present !== undefined,
    ),
  };
}
