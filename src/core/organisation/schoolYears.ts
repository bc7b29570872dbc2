import { SET_SCHOOL_YEARS, type setSchoolYearsAction } from '#/core/store/actions';
import type { GetAllSchoolYearsQuery } from './operations.generated';

declare module '#/core/store/rootState' {
  interface RootState {
    schoolYears: SchoolYear[];
  }
}

/** A school year as the server sends it, its dates as texts. */
export type SchoolYear = NonNullable<NonNullable<NonNullable<GetAllSchoolYearsQuery['schoolYear']>['all']>[number]>;

const none: SchoolYear[] = [];

/** The school years of the organisation in use. */
export const schoolYearReducer = (
  state: SchoolYear[] = none,
  action: ReturnType<typeof setSchoolYearsAction>,
): SchoolYear[] => (action.type === SET_SCHOOL_YEARS ? (action.payload ?? state) : state);
