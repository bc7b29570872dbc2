/*
 * Defines the states and actions of two loaders, one for a new absence and one for an existing
 * one, and the outer unions that wrap them for a common reducer. A state holds what the answer to
 * the pending query must be joined with.
 */
import type { ErrorLike } from '@apollo/client';
import type { TimerId } from '#/core/store/appCmd';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type {
  GetAbsenceQuery,
  GetAdditionalDataForAbsenceCreateQuery,
  GetAdditionalDataForAbsenceEditQuery,
} from '../../operations.generated';
import type { ParsedAbsence } from './parseAbsence';

export const CreateLoaderState = variant({ loadingData: fields<{ schoolYearId: string }>() });
export type CreateLoaderState = VariantOf<typeof CreateLoaderState>;

export const CreateLoaderAction = variant({
  loadData: (payload: GetAdditionalDataForAbsenceCreateQuery) => ({ payload }),
  error: (payload: ErrorLike) => ({ payload }),
});
export type CreateLoaderAction = VariantOf<typeof CreateLoaderAction>;

/**
 * Two steps, because the school year follows from the dates of the absence. The parsed absence
 * waits in loadingData, as the second answer is read only for the additional data.
 */
export const EditLoaderState = variant({
  loadingAbsence: {},
  loadingData: fields<{ absence: ParsedAbsence; schoolYearId: string }>(),
});
export type EditLoaderState = VariantOf<typeof EditLoaderState>;

export const EditLoaderAction = variant({
  loadAbsence: (payload: GetAbsenceQuery) => ({ payload }),
  loadData: fields<{ data: GetAdditionalDataForAbsenceEditQuery; months: string[] }>(),
  error: (payload: ErrorLike) => ({ payload }),
});
export type EditLoaderAction = VariantOf<typeof EditLoaderAction>;

/** Its kind titles the page that waits. */
export const AbsenceLoadingState = variant({
  create: (state: CreateLoaderState) => ({ state }),
  edit: (state: EditLoaderState) => ({ state }),
});
export type AbsenceLoadingState = VariantOf<typeof AbsenceLoadingState>;

/**
 * Beside the wrapped loader actions stand those that concern a form already loaded.
 * loadNewSchoolYear carries the id of the year it was asked for, which is stored with the data.
 */
export const AbsenceLoadingAction = variant({
  createAction: (action: CreateLoaderAction) => ({ action }),
  editAction: (action: EditLoaderAction) => ({ action }),
  loadNewSchoolYear: fields<{ data: GetAdditionalDataForAbsenceCreateQuery; schoolYearId: string }>(),
  loadNewSchoolYearFailed: {},
  setWatchTimeoutId: (payload: TimerId) => ({ payload }),
});
export type AbsenceLoadingAction = VariantOf<typeof AbsenceLoadingAction>;
