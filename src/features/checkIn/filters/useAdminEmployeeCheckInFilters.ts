/*
 * Turns the edited filters into texts and values for display and wraps the list's store actions as
 * plain callbacks. The filter page uses the result for its rows and footer, and the list page
 * takes from it the way to the filters and the cancelling.
 */
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { countSelected } from '#/ui/page/filterTexts';
import { AdminEmployeeCheckInListActions as Actions } from '../adminEmployeeCheckInList';
import { useEditedFilters } from './useEditedFilters';

/** What the filters' page shows, what can be done there, and the way to it. */
export function useAdminEmployeeCheckInFilters() {
  const dispatch = useAppDispatch();
  const { locationIds, positionTypeIds, present } = useEditedFilters();
  // While `present` is undefined the switch shows as on. `??` replaces just null and undefined, so
  // a stored false stays false.
  return {
    onCancel: () => dispatch(Actions.cancel()),
    onReset: () => dispatch(Actions.reset()),
    onApply: () => dispatch(Actions.apply()),
    onFiltersPress: () => dispatch(Actions.goToFilters()),
    filterButtons: [
      {
        label: t('Locations'),
        value: countSelected(locationIds),
        // The row shows merely how many ids are selected; the ids themselves are changed on the
        // page that this action leads to.
        onPress: () => dispatch(Actions.goToLocationPicker()),
      },
      {
        label: t('Position types'),
        value: countSelected(positionTypeIds),
        onPress: () => dispatch(Actions.goToPositionTypePicker()),
      },
    ],
    present: {
      label: t('Present'),
      value: present ?? true,
      set: (flag: boolean) => dispatch(Actions.updatePresence(flag)),
    },
  };
}
