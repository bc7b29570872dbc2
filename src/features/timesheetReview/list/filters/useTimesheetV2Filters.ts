/*
 * Gathers what the filters page shows and does: three buttons for cancel, reset and apply, a row
 * for each filter, and a switch for empty timesheets. The values come from the store through
 * useShownFilters, and each change is dispatched back to it. School year, pay cycle and pay period
 * are chosen in place through usePayInfoPicker, while the other four rows open a page of their
 * own.
 */
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { countSelected } from '#/ui/page/filterTexts';
import { TimesheetV2ListActions as Actions } from '../adminTimesheetsV2List';
import { labelSchoolYear } from '../schoolYearTexts';
import { usePayInfoPicker } from '../usePayInfoPicker';
import { useShownFilters } from './useShownFilters';

/** The filters in force, with what was changed since the page opened. */
export function useTimesheetV2Filters() {
  const dispatch = useAppDispatch();
  const orgId = useSelectedOrgId();
  // The three ids go to the picker, and the rest is counted or switched below. While the state is
  // not "filters" all of them are undefined, and the switch falls back to true.
  const { schoolYearId, payCycleId, payPeriodId, ...shown } = useShownFilters('filters');
  const picker = usePayInfoPicker(orgId, schoolYearId, payCycleId, payPeriodId);
  const { selectedSchoolYear: year, choices } = picker;
  // The action is built during render but dispatched only when the returned function is called.
  const goTo = (action: ReturnType<(typeof Actions)[keyof typeof Actions]>) => () => void dispatch(action);
  return {
    onCancel: goTo(Actions.cancel()),
    onReset: goTo(Actions.reset()),
    onApply: goTo(Actions.apply()),
    /** Each opens a page, or has a choice of its own. */
    filterButtons: [
      { label: t('School Year'), value: year ? labelSchoolYear(year) : '', choice: choices.schoolYear },
      { label: t('Pay Cycle'), value: picker.payCycleLabel, choice: choices.payCycle },
      { label: t('Pay Period'), value: picker.payPeriodLabel, choice: choices.payPeriod },
      { label: t('Locations'), value: countSelected(shown.locationIds), onPress: goTo(Actions.goToLocationPicker()) },
      {
        label: t('Position types'),
        value: countSelected(shown.positionTypeIds),
        onPress: goTo(Actions.goToPositionTypePicker()),
      },
      { label: t('Approval status'), value: countSelected(shown.statuses), onPress: goTo(Actions.goToStatusPicker()) },
      { label: t('Exceptions'), value: countSelected(shown.exceptions), onPress: goTo(Actions.goToExceptionPicker()) },
    ],
    includeZeroMinute: {
      label: t('Include Empty Timesheets'),
      value: shown.includeZeroMinute ?? true,
      set: (flag: boolean) => void dispatch(Actions.updateIncludeZeroMinute(flag)),
    },
  };
}
