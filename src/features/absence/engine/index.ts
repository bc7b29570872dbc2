export type { AbsenceFormContext } from './AbsenceFormContext';
export { AbsenceV2Action } from './AbsenceV2Action';
export {
  type AbsenceV2State,
  fullDataStates,
  type LoadedAbsenceV2State,
  type ReadyToClearAbsenceV2State,
  type SavingAbsenceV2State,
} from './AbsenceV2State';
export { absenceV2Reducer } from './absenceV2Reducer';
export {
  type AbsenceScheduleDate,
  AbsenceV2PickerData,
  AbsenceV2UIAction,
  type AbsenceV2UIState,
  type ScheduleDateLookup,
} from './calendar/AbsenceV2UIState';
export { AbsenceScheduleConflict, getScheduleConflict } from './calendar/getScheduleConflict';
export { type AbsenceForm, AbsenceV2FormAction } from './form/AbsenceForm';
export type { AbsenceFormError } from './form/AbsenceFormError';
export { AbsenceVacancyDataArg, getAbsenceVacancyDataArg } from './form/AbsenceVacancyDataArg';
export { absenceFormIsDirty } from './form/absenceFormIsDirty';
export {
  AbsenceFileAttachmentAction,
  type AbsenceFileAttachmentsState,
  AbsenceVacancyFileAttachmentAction,
  type PickedFile,
  type UploadedFile,
} from './form/fileAttachments';
export { getDateLists } from './form/getDateLists';
export { getDaysContext } from './form/getDaysContext';
export { getPositionDefaultPayCodeId } from './form/getPositionDefaultPayCodeId';
export { getAllowedActions, getCanTakeAction } from './getAllowedActions';
export { getFormContext } from './getFormContext';
export type { AbsenceLoadingState } from './loading/AbsenceLoadingState';
export { AbsenceLoadingParameters, type AbsenceServerData } from './loading/AbsenceServerData';
export {
  type AbsenceV2ActiveMutationState,
  AbsenceV2MutationAction,
  type AbsenceV2MutationErrorCode,
} from './saving/AbsenceV2MutationState';
export { filterSchedulePeriodsForTimes } from './times/filterSchedulePeriodsForTimes';
