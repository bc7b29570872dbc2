/*
 * Holds the logic behind the filter pages. The store has two sets of filters: rawFilters, which
 * each edit changes, and filters, which apply replaces. Values for the rows are derived from the
 * raw set, and the handlers either edit it, open a screen or picker, or end the visit. Only the
 * open state of the picker is local to the component.
 */
import { use, useState } from 'react';
import { AVAIL_JOB_LIST_LOCATION_SCREEN, AVAIL_JOB_LIST_ORG_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { UserContext } from '#/core/session/contexts';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { countSelected } from '#/ui/page/filterTexts';
import {
  AVAIL_JOB_PREFERENCES_FILTERS,
  defaultFilters,
  type JobFilters,
  updateAvailJobFiltersAction,
  updateAvailJobRawFiltersAction,
} from '../availJobFilters';

const { SHOW_ALL, SHOW_FAVORITES, SHOW_FAVORITES_AND_DEFAULT } = AVAIL_JOB_PREFERENCES_FILTERS;

const allPreferences = [
  { value: SHOW_FAVORITES_AND_DEFAULT, label: t('Default') },
  { value: SHOW_FAVORITES, label: t('Favorites Only') },
  { value: SHOW_ALL, label: t('All (ignore preferences)') },
];
type Preference = (typeof allPreferences)[number]['value'];

/** What is searched for, edited on a copy until the person applies it. */
export function useJobsFilter() {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  const { filters, rawFilters } = useAppSelector((state) => state.availJobFilters);
  const [isPickerOpen, setIsPickerOpen] = useState(false);
  // Null in the store means the default choice. The picker needs a real value to mark, so null is
  // turned into one here and back into null in onPreferencesChange: choosing 'Default' stores
  // null, which is read again as SHOW_FAVORITES_AND_DEFAULT.
  const preferences = rawFilters.preferences ?? SHOW_FAVORITES_AND_DEFAULT;
  const memberships = use(UserContext)?.orgUsers?.filter((member) => member?.isReplacementEmployee) ?? [];

  const edit = (next: JobFilters) => dispatch(updateAvailJobRawFiltersAction(next));
  const apply = (next: JobFilters) => {
    dispatch(updateAvailJobFiltersAction(next));
    navigation.goBack();
  };
  return {
    rawFilters,
    locationsOptValue: countSelected(rawFilters.locationIds),
    onLocationPress: () => navigation.navigate(AVAIL_JOB_LIST_LOCATION_SCREEN),
    hasDistricts: memberships.length > 1,
    orgOptValue: countSelected(rawFilters.orgIds),
    onOrgPress: () => navigation.navigate(AVAIL_JOB_LIST_ORG_SCREEN),

    allPreferences,
    preferences,
    preferencesOptValue: allPreferences.find(({ value }) => value === preferences)?.label,
    onPreferencesChange: (value: Preference) =>
      edit({ ...rawFilters, preferences: value === SHOW_FAVORITES_AND_DEFAULT ? null : value }),
    onPreferencesPress: () => setIsPickerOpen(true),
    isPickerOpen,
    setIsPickerOpen,

    includeDismissedOptValue: rawFilters.showRejectedJobs,
    onToggleDismissed: (showRejectedJobs: boolean) => edit({ ...rawFilters, showRejectedJobs }),

    onApply: () => apply(rawFilters),
    // Sets both copies, so that they agree at the next visit, and leaves the page without waiting
    // for Apply.
    onReset() {
      edit(defaultFilters);
      apply(defaultFilters);
    },
    // Puts the filters last applied back into the raw copy. With one school applied and two
    // ticked, the raw copy has one again.
    onCancel() {
      edit(filters);
      navigation.goBack();
    },
  };
}
