/*
 * Turns the stored filters into what a filter page shows: rows to press, a favorites switch and
 * the picker that is open. Pressing a row only sets which picker is open, in local state; choosing
 * an option writes to the store. Users who aren't administrators get no rows, so no picker can be
 * opened for them.
 */
import { useState } from 'react';
import { UserInterfaceType } from '#/core/constants/interface';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import {
  ASSIGN_SUBSTITUTE_FILTERS,
  ASSIGN_SUBSTITUTE_FILTERS_OPTS,
  type AssignSubFilters,
  type AssignSubPicker,
  updateAsignSubFiltersAction,
} from './assignSub';

const { AVAILABLE, QUALIFIED, FAVOURITES } = ASSIGN_SUBSTITUTE_FILTERS;
const labels = { [AVAILABLE]: 'Available', [QUALIFIED]: 'Qualified' };

/** The filters of the substitutes for a vacancy. Each change counts at once. */
export function useAssignSubFilters() {
  const dispatch = useAppDispatch();
  const filters = useAppSelector((state) => state.assignSub.filters);
  const isAdministrator = useAppSelector((state) => state.user.interfaceType === UserInterfaceType.ADMIN_TYPE);
  const [pickerType, togglePicker] = useState<AssignSubPicker>();
  // The action replaces all filters, so the part is laid over the present ones. Without the
  // spread, switching favorites would drop the other two.
  const change = (part: Partial<AssignSubFilters>) => dispatch(updateAsignSubFiltersAction({ ...filters, ...part }));
  return {
    rows: isAdministrator
      ? ([AVAILABLE, QUALIFIED] as const).map((key) => ({
          key,
          label: t(labels[key]),
          value: filters[key].name,
          onPress: () => togglePicker(key),
        }))
      : [],
    favoritesOnly: filters[FAVOURITES] === true,
    onFavoritesChange: (isOn: boolean) => change({ [FAVOURITES]: isOn }),
    picker: pickerType && {
      label: t(labels[pickerType]),
      options: ASSIGN_SUBSTITUTE_FILTERS_OPTS[pickerType].map(({ id, name }) => ({ value: id, label: name })),
      value: filters[pickerType].id,
      onChange: (id: string) => {
        // The picker hands back only an id, while the store keeps the whole option. An id that
        // isn't in the list changes nothing.
        const option = ASSIGN_SUBSTITUTE_FILTERS_OPTS[pickerType].find((one) => one.id === id);
        if (option) change({ [pickerType]: option });
      },
    },
    closePicker: () => togglePicker(undefined),
  };
}
