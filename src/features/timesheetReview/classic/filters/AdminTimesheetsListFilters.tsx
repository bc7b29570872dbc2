/*
 * Shows the filter page of the timesheet list. Its values come from the raw copy in the store, and
 * each choice goes back there through the hook, so the list stays as it is until the choice is
 * applied. School year and pay period are chosen in place, locations and position types on pages
 * of their own.
 */
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { FilterPage } from '#/ui/page/FilterPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { OptionRow } from '#/ui/pickers/OptionRow';
import { labelSchoolYear } from '../../list/schoolYearTexts';
import { TIMESHEETS_FILTERS, useTimesheetsFilter } from './useTimesheetsFilter';

/**
 * The two filters changed through onPickerChange; the other two rows only open their pickers.
 */
const { SCHOOL_YEAR, PAY_PERIOD } = TIMESHEETS_FILTERS;

/** What the list of timesheets shows, edited on a copy until it is applied. */
export const AdminTimesheetsListFilters = renderOnlyWhenFocused(() => {
  // What is left in rows are labels, options and the two press handlers. Only the pay period can
  // be cleared: null stands for all periods of the year.
  const { onCancel, onReset, onApply, onPickerChange, rawFilters, ...rows } = useTimesheetsFilter();
  return (
    <FilterPage onCancel={onCancel} onReset={onReset} onApply={onApply}>
      <OptionRow
        label={t('School Year')}
        value={rawFilters.schoolYearId ?? undefined}
        valueLabel={rows.schoolYearOptValue}
        options={rows.allSchoolYears.map((year) => ({ value: year.id, label: labelSchoolYear(year) }))}
        onChange={(id) => onPickerChange(SCHOOL_YEAR, id)}
      />
      <OptionRow
        label={t('Pay Period')}
        value={rawFilters.payPeriodId ?? undefined}
        valueLabel={rows.payPeriodOptValue}
        noneLabel={rows.allPeriodsLabel}
        options={rows.periods.map(({ id, label }) => ({ value: id, label }))}
        onChange={(id) => onPickerChange(PAY_PERIOD, id)}
        onClear={() => onPickerChange(PAY_PERIOD, null)}
      />
      <FormOption label={t('Locations')} value={rows.locationsOptValue} onPress={rows.onLocationsPress} />
      <FormOption label={t('Position types')} value={rows.posTypesOptValue} onPress={rows.onPosTypesPress} />
    </FilterPage>
  );
});
