import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { FilterPage } from '#/ui/page/FilterPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { OptionRow } from '#/ui/pickers/OptionRow';
import { useTimesheetsFilter } from './useTimesheetsFilter';

/** What the list of timesheets shows, edited on a copy until it is applied. */
export const AdminTimesheetsListFilters = renderOnlyWhenFocused(() => {
  const { onCancel, onReset, onApply, schoolYear, payPeriod, ...rows } = useTimesheetsFilter();
  return (
    <FilterPage onCancel={onCancel} onReset={onReset} onApply={onApply}>
      <OptionRow label={t('School Year')} {...schoolYear} />
      <OptionRow label={t('Pay Period')} {...payPeriod} />
      <FormOption label={t('Locations')} value={rows.locationsOptValue} onPress={rows.onLocationsPress} />
      <FormOption label={t('Position types')} value={rows.posTypesOptValue} onPress={rows.onPosTypesPress} />
    </FilterPage>
  );
});
