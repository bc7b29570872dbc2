/*
 * Connects the filter form to the store, which holds two sets: `filters` is in force and
 * `rawFilters` is the draft. Edits go to the draft alone, applying sends the draft on, and
 * cancelling overwrites it with what is in force.
 */
import { useIsFocused } from '@react-navigation/native';
import { format } from 'date-fns';
import { useState } from 'react';
import { ADMIN_HOME_FILTERS_LOCATION, ADMIN_HOME_FILTERS_POSITION } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { readDate } from '#/core/time/dates';
import type { CalendarDay } from '#/ui/calendar/days';
import { countSelected } from '#/ui/page/filterTexts';
import {
  type HomeFilters,
  type ReportStatus,
  resetAllAdminHomeFilters,
  updateAdminHomeFiltersAction,
  updateAdminHomeRawFilters,
} from '../adminHomeFilters';
import { DetailPropTypes, DetailTypes } from '../mapDailyReportDetails';

/**
 * The id is the key of a section and the name is its text: `NoSubRequired` is listed as "No sub
 * required".
 */
const statusList = Object.values(DetailPropTypes).map((id) => ({ id, name: DetailTypes[id] }));

/** What the report shows, edited on a copy until the administrator applies it. */
export function useFilters() {
  const dispatch = useAppDispatch();
  const navigation = useTypedNavigation();
  // Beneath the page on which schools are ticked, this one isn't drawn again for each tick.
  const isSame = useIsFocused() ? Object.is : () => true;
  // Once the page is in front again, the comparison is `Object.is` and the ticks made meanwhile
  // show up.
  const { filters, rawFilters } = useAppSelector((state) => state.adminHomeFilters, isSame);
  const [isCalendarVisible, toggleCalendar] = useState(false);
  // Lays the change over the draft of the last drawing. Two calls from the same drawing would both
  // start from that draft and the second would undo the first, so fields that change together
  // belong in one call.
  const edit = (change: Partial<HomeFilters>) => dispatch(updateAdminHomeRawFilters({ ...rawFilters, ...change }));
  return {
    rawFilters,
    date: format(readDate(rawFilters.DATE), 'EEEE, MMM d'),
    isCalendarVisible,
    toggleCalendar,
    onDayPress({ dateString }: CalendarDay) {
      edit({ DATE: dateString });
      toggleCalendar(false);
    },
    statusList,
    onStatusChange: (STATUS: ReportStatus) => edit({ STATUS }),
    onAbsenceToggle: () => edit({ SHOW_ABSENCES: !rawFilters.SHOW_ABSENCES }),
    onVacanciesToggle: () => edit({ SHOW_VACANCIES: !rawFilters.SHOW_VACANCIES }),
    locationFieldCaption: countSelected(rawFilters.LOCATIONS),
    onLocationPress: () => navigation.navigate(ADMIN_HOME_FILTERS_LOCATION),
    positionTypesFieldCaption: countSelected(rawFilters.POSITION_TYPES),
    onPositionPress: () => navigation.navigate(ADMIN_HOME_FILTERS_POSITION),
    onCancel() {
      // The draft lives in the store and outlasts the page: without this, the dropped edits would
      // be there when the form is opened again.
      dispatch(updateAdminHomeRawFilters(filters));
      navigation.goBack();
    },
    onApply() {
      dispatch(updateAdminHomeFiltersAction(rawFilters));
      navigation.goBack();
    },
    onReset() {
      dispatch(resetAllAdminHomeFilters());
      navigation.goBack();
    },
  };
}
