import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { FilterPage } from '#/ui/page/FilterPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { OptionRow } from '#/ui/pickers/OptionRow';
import { useTimesheetV2Filters } from './useTimesheetV2Filters';

/** What the list of timesheets shows, edited on a copy until it is applied. */
export const AdminTimesheetsListFilters = renderOnlyWhenFocused(() => {
  const { choices, filterButtons, includeZeroMinute, ...page } = useTimesheetV2Filters();
  return (
    <FilterPage {...page} applyLabel={t('Save')}>
      {choices.map((choice) => (
        <OptionRow key={choice.label} {...choice} />
      ))}
      {filterButtons.map((button) => (
        <FormOption key={button.label} {...button} />
      ))}
      <FormSwitch visible {...includeZeroMinute} />
    </FilterPage>
  );
});
