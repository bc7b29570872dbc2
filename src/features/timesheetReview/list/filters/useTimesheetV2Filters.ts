import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { countSelected } from '#/ui/page/filterTexts';
import { TimesheetV2ListActions as Actions } from '../adminTimesheetsV2List';
import { usePayInfoPicker } from '../usePayInfoPicker';
import { useShownFilters } from './useShownFilters';

/** The filters in force, with what was changed since the page opened. */
export function useTimesheetV2Filters() {
  const dispatch = useAppDispatch();
  const orgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId);
  const shown = useShownFilters('filters');
  const { choices } = usePayInfoPicker(orgId, shown);
  const goTo = (action: ReturnType<(typeof Actions)[keyof typeof Actions]>) => () => void dispatch(action);
  const row = (label: string, ids: readonly string[] = [], action: Parameters<typeof goTo>[0]) => ({
    label,
    value: countSelected(ids),
    onPress: goTo(action),
  });
  return {
    onCancel: goTo(Actions.cancel()),
    onReset: goTo(Actions.reset()),
    onApply: goTo(Actions.apply()),
    choices: [choices.schoolYear, choices.payCycle, choices.payPeriod],
    filterButtons: [
      row(t('Locations'), shown.locationIds, Actions.goToLocationPicker()),
      row(t('Position types'), shown.positionTypeIds, Actions.goToPositionTypePicker()),
      row(t('Approval status'), shown.statuses, Actions.goToStatusPicker()),
      row(t('Exceptions'), shown.exceptions, Actions.goToExceptionPicker()),
    ],
    includeZeroMinute: {
      label: t('Include Empty Timesheets'),
      value: shown.includeZeroMinute ?? true,
      onChange: (flag: boolean) => void dispatch(Actions.updateIncludeZeroMinute(flag)),
    },
  };
}
