/*
 * Draws the filter page for both platforms from one set of rows. FilterPage receives the three
 * ways to leave (cancel, reset, apply), useJobsFilter supplies values and handlers, and only the
 * picker for preferences depends on the platform.
 */
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { Option } from '#/ui/forms/Option';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import { FilterPage } from '#/ui/page/FilterPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { useJobsFilter } from './useJobsFilter';

export const AvailJobListFilters = renderOnlyWhenFocused(() => {
  const filter = useJobsFilter();
  const { includeDismissedOptValue, onToggleDismissed, isPickerOpen, setIsPickerOpen } = filter;
  // What both pickers take alike. They differ in how they close: the wheel calls onClose without a
  // value, so false is filled in below, while the dialog is given the setter itself.
  const preferences = {
    label: t('Preferences'),
    isOpen: isPickerOpen,
    options: filter.allPreferences,
    onChange: filter.onPreferencesChange,
  };
  // The picker stays mounted on either platform and is shown through isOpen, which
  // onPreferencesPress sets to true.
  return (
    <FilterPage onCancel={filter.onCancel} onReset={filter.onReset} onApply={filter.onApply}>
      <FormOption label={t('Schools')} value={filter.locationsOptValue} onPress={filter.onLocationPress} />
      <FormOption
        label={t('Districts')}
        value={filter.orgOptValue}
        onPress={filter.onOrgPress}
        visible={filter.hasDistricts}
      />
      <FormOption label={t('Preferences')} value={filter.preferencesOptValue} onPress={filter.onPreferencesPress} />
      <Option title={t('Dismissed')} value={includeDismissedOptValue} onValueChange={onToggleDismissed} />
      {isIos ? (
        <WheelPanel {...preferences} value={filter.preferences} onClose={() => setIsPickerOpen(false)} />
      ) : (
        <ChoiceDialog {...preferences} value={filter.rawFilters.preferences} setIsOpen={setIsPickerOpen} />
      )}
    </FilterPage>
  );
});
