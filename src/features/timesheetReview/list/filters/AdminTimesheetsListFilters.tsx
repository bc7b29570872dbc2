/*
 * Renders the filters from what useTimesheetV2Filters returns. An entry with a choice becomes an
 * OptionRow, one without becomes a FormOption that calls its onPress; the rest of the hook's
 * result goes to FilterPage as it is.
 */
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { FilterPage } from '#/ui/page/FilterPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { OptionRow } from '#/ui/pickers/OptionRow';
import { useTimesheetV2Filters } from './useTimesheetV2Filters';

/** What the list of timesheets shows, edited on a copy until it is applied. */
export const AdminTimesheetsListFilters = renderOnlyWhenFocused(() => {
  const { filterButtons, includeZeroMinute, ...page } = useTimesheetV2Filters();
  // FormSwitch calls its handler onChange, so set is taken out and passed under that name. Labels
  // serve as keys above it and must differ from one another.
  const { set, ...zeroMinute } = includeZeroMinute;
  return (
    <FilterPage {...page} applyLabel={t('Save')}>
      {filterButtons.map(({ label, value, choice, onPress }) =>
        choice ? (
          <OptionRow key={label} label={label} valueLabel={value} {...choice} />
        ) : (
          <FormOption key={label} label={label} value={value} onPress={onPress} />
        ),
      )}
      <FormSwitch visible {...zeroMinute} onChange={set} />
    </FilterPage>
  );
});
