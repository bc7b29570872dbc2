/*
 * Tells the type checker which parameters the routes of an absence take, by merging them into the
 * core's RouteParams. Small shapes for a day, a position and a shift are combined per route, so
 * routes about the same thing share one type. The imports are types only, so nothing of this
 * remains at run time.
 */
import type {
  ABSENCE_CREATE_EDIT_FORM_ROUTE,
  ABSENCE_NEEDS_REPLACEMENT_PERIODS_ROUTE,
  ABSENCE_NEEDS_REPLACEMENT_ROUTE,
  ABSENCE_POSITION_ROUTE,
  ABSENCE_SELECT_SUBSTITUTE_FILTERS_ROUTE,
  ABSENCE_SELECT_SUBSTITUTE_ROUTE,
  ABSENCE_VACANCY_DETAIL_ACCOUNTING_CODE_ROUTE,
  ABSENCE_VACANCY_DETAIL_ROUTE,
  ABSENCE_VACANCY_NOTES_ROUTE,
  ABSENCE_VACANCY_ROUTE,
  EDIT_DAY_ROUTE,
  EDIT_REASONS_ROUTE,
} from '#/core/routes/routeNames';
import type { AbsenceVacancyDetailId } from '../machine';
import type { VacancyDetailInfo } from '../screen/scopes';

interface OfDay {
  date: string;
}

interface OfPosition {
  positionId: string;
}

/**
 * The day, the position and the detail's id travel together, because the pages of a shift open a
 * scope for each of the three.
 */
interface OfShift extends OfDay, OfPosition {
  detailId: AbsenceVacancyDetailId;
}

interface OfSubstitute extends OfPosition {
  /** One shift; without it the substitute is for the whole vacancy. */
  detailInfo?: VacancyDetailInfo;
}

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    /** The absence to change; without one the form is for a new absence. */
    [ABSENCE_CREATE_EDIT_FORM_ROUTE]: { editingAbsence?: string | null };
    [EDIT_DAY_ROUTE]: OfDay;
    [EDIT_REASONS_ROUTE]: OfDay;
    [ABSENCE_POSITION_ROUTE]: OfDay;
    [ABSENCE_NEEDS_REPLACEMENT_ROUTE]: OfDay;
    [ABSENCE_NEEDS_REPLACEMENT_PERIODS_ROUTE]: OfDay & OfPosition;
    [ABSENCE_VACANCY_ROUTE]: OfPosition;
    [ABSENCE_VACANCY_NOTES_ROUTE]: OfPosition;
    [ABSENCE_VACANCY_DETAIL_ROUTE]: OfShift;
    [ABSENCE_VACANCY_DETAIL_ACCOUNTING_CODE_ROUTE]: OfShift;
    /**
     * The list and its filters take the same shape, which lets the list pass its own parameters on
     * unchanged.
     */
    [ABSENCE_SELECT_SUBSTITUTE_ROUTE]: OfSubstitute;
    [ABSENCE_SELECT_SUBSTITUTE_FILTERS_ROUTE]: OfSubstitute;
  }
}
