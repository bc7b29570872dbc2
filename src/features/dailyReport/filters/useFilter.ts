import { ADMIN_HOME_FILTERS } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppSelector } from '#/core/store/rootState';
import { countFilters } from '#/ui/page/filterTexts';
import { DetailPropTypes } from '../mapDailyReportDetails';

/** The way to the filters, with how many there are. The date is none: there always is one. */
export function useFilter() {
  const navigation = useTypedNavigation();
  const { STATUS, LOCATIONS, POSITION_TYPES, SHOW_ABSENCES, SHOW_VACANCIES } = useAppSelector(
    (state) => state.adminHomeFilters.filters,
  );
  return {
    navigateToFilters: () => navigation.navigate(ADMIN_HOME_FILTERS),
    filtersCaption: countFilters(
      STATUS !== DetailPropTypes.All,
      LOCATIONS.length > 0,
      POSITION_TYPES.length > 0,
      !SHOW_ABSENCES,
      !SHOW_VACANCIES,
    ),
  };
}
