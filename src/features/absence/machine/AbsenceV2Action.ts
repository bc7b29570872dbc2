import { ABSENCE_SCOPE, absenceEntry } from '#/core/store/resetAbsence';
import { fields, scopedVariant, type VariantOf } from '#/core/store/scopedVariant';
import type { AbsenceOpening } from './AbsenceV2State';
import type { AbsenceV2UIAction } from './calendar/AbsenceV2UIState';
import type { AbsenceV2FormAction } from './form/AbsenceForm';
import type { AbsenceLoadingAction } from './loading/AbsenceLoadingState';
import type { AbsenceLoadingParameters } from './loading/AbsenceServerData';
import type { AbsenceV2MutationAction } from './saving/AbsenceV2MutationState';

/** Carries the step of a part. Answers also say for which opening they were asked; what a person does has none. */
const step =
  <Step>() =>
  (payload: Step, opening?: AbsenceOpening) => ({ payload, opening });

export const AbsenceV2Action = scopedVariant(ABSENCE_SCOPE, {
  userChangedRole: {},
  ...absenceEntry,
  reactProvidedParameters: (payload: AbsenceLoadingParameters) => ({ payload }),
  navigationFinishedReset: {},
  userRetriedLoading: {},
  loadingAction: step<AbsenceLoadingAction>(),
  uiAction: step<AbsenceV2UIAction>(),
  formAction: step<AbsenceV2FormAction>(),
  mutationAction: step<AbsenceV2MutationAction>(),
  userPressedDelete: {},
  /** Deletes the days that are left of an absence, and leaves the others as they are. */
  userPressedDeleteComing: fields<{ dates: readonly string[] }>(),
  userPressedSave: {},
  userCancelledClear: {},
  userConfirmedClear: {},
});
export type AbsenceV2Action = VariantOf<typeof AbsenceV2Action>;
