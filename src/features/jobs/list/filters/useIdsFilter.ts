import { updateAvailJobRawFiltersAction } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';

/** The schools or districts that are selected in the filter that is being edited. */
export function useIdsFilter(field: 'locationIds' | 'orgIds') {
  const dispatch = useAppDispatch();
  const rawFilters = useAppSelector((state) => state.availJobFilters.rawFilters);
  return {
    selected: rawFilters[field],
    onChange: (ids: string[]) => dispatch(updateAvailJobRawFiltersAction({ ...rawFilters, [field]: ids })),
  };
}
