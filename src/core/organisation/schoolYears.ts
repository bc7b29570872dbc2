/*
 * Keeps the school years in the Redux store, where each action replaces the whole list.
 */
import { SET_SCHOOL_YEARS, type setSchoolYearsAction } from '#/core/store/actions';
import type { SchoolYear } from './SchoolYear';

declare module '#/core/store/rootState' {
  interface RootState {
    schoolYears: SchoolYear[];
  }
}

/**
 * One shared array, so the initial state stays identical between calls.
 */
const none: SchoolYear[] = [];

/** The school years of the organisation in use. */
export const schoolYearReducer = (
  state: SchoolYear[] = none,
  action: ReturnType<typeof setSchoolYearsAction>,
): SchoolYear[] => (action.type === SET_SCHOOL_YEARS ? (action.payload ?? state) : state);
