import type { ErrorLike } from '@apollo/client';
import { type VariantOf, variant } from '#/core/store/scopedVariant';

/** Why an absence, or what a new one needs, could not be loaded. */
export const AbsenceLoadingError = variant({
  serverError: (payload: ErrorLike) => ({ payload }),
  missingAbsence: {},
  missingAbsenceStart: {},
  missingSchoolYear: {},
  missingEmployee: {},
});
export type AbsenceLoadingError = VariantOf<typeof AbsenceLoadingError>;

/** How far a loader is. */
export type AbsenceLoadingResult<State, Value> =
  | { type: 'error'; payload: AbsenceLoadingError }
  | { type: 'inProgress'; payload: State }
  | { type: 'complete'; payload: Value };

export const AbsenceLoadingResult = {
  error: (payload: AbsenceLoadingError) => ({ type: 'error', payload }) as const,
  inProgress: <State>(payload: State) => ({ type: 'inProgress', payload }) as const,
  complete: <Value>(payload: Value) => ({ type: 'complete', payload }) as const,
};
