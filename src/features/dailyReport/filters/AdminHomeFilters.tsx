/*
 * Draws the form on which the report's filters are edited. Values and handlers come from
 * `useFilters`, and the rows show the draft in `rawFilters`, so a change is visible here before it
 * is applied. Locations and position types are ticked on pages of their own, and this form only
 * shows a caption for each. Cancel, reset and apply are handed to `FilterPage`, and each of them
 * also leaves the page.
 */
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { CalendarPicker } from '#/ui/calendar/CalendarPicker';
import { FormOption } from '#/ui/forms/FormOption';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { FilterPage } from '#/ui/page/FilterPage';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { OptionRow } from '#/ui/pickers/OptionRow';

import { useFilters } from './useFilters';

/** Narrows the report of the day. */
const Filters = () => {
  const filters = useFilters();
  // A falsy `STATUS` reaches its row as `undefined`, so that the row has no value rather than one
  // that is missing from its options.
  const { rawFilters } = filters;
  return (
    <FilterPage onCancel={filters.onCancel} onReset={filters.onReset} onApply={filters.onApply} applyLabel={t('save')}>
      <FormOption label={t('Date')} value={filters.date} onPress={() => filters.toggleCalendar(true)} />
      <OptionRow
        label={t('Status')}
        options={filters.statusList.map(({ id, name }) => ({ value: id, label: name }))}
        value={rawFilters.STATUS || undefined}
        onChange={filters.onStatusChange}
        onClear={() => filters.onStatusChange('')}
      />
      <FormOption label={t('Locations')} value={filters.locationFieldCaption} onPress={filters.onLocationPress} />
      <FormOption
        label={t('Position types')}
        value={filters.positionTypesFieldCaption}
        onPress={filters.onPositionPress}
      />
      <FormSwitch visible label={t('Absences')} value={rawFilters.SHOW_ABSENCES} onChange={filters.onAbsenceToggle} />
      <FormSwitch
        visible
        label={t('Vacancies')}
        value={rawFilters.SHOW_VACANCIES}
        onChange={filters.onVacanciesToggle}
      />
      <CalendarPicker
        isCalendarVisible={filters.isCalendarVisible}
        toggleCalendar={filters.toggleCalendar}
        currentDay={rawFilters.DATE}
        month={rawFilters.DATE}
        onDayPress={filters.onDayPress}
      />
    </FilterPage>
  );
};

/**
 * The choice is made once, when the module loads, so the component stays the same from one drawing
 * to the next.
 */
export const AdminHomeFilters = isIos ? renderOnlyWhenFocused(Filters) : Filters;
