export { AbsenceV2Action } from './AbsenceV2Action';
export {
  fullDataStates,
  type LoadedAbsenceV2State,
  type ReadyToClearAbsenceV2State,
  type SavingAbsenceV2State,
} from './AbsenceV2State';
export { absenceV2Reducer, hasUnsavedAbsence, selectAbsenceOrgId } from './absenceV2Reducer';
export {
  type AbsenceScheduleDate,
  AbsenceV2PickerData,
  AbsenceV2UIAction,
  type ScheduleDateLookup,
} from './calendar/AbsenceV2UIState';
export { AbsenceV2DaysAction } from './days/AbsenceDayEntry';
export type { AbsenceDayErrors, AbsenceReasonError, AbsenceTimeError } from './days/AbsenceDayErrors';
export { canUseUnifiedAbsenceDay } from './days/canUseUnifiedAbsenceDay';
export { resolveDays } from './days/resolveDay';
export { listSharedDates } from './days/sharedDates';
export { listShifts, onlyMeantDates } from './days/splitDates';
export { AbsenceV2FormAction } from './form/AbsenceForm';
export { AbsenceVacancyDataArg, getAbsenceVacancyDataArg } from './form/AbsenceVacancyDataArg';
export { absenceFormIsDirty } from './form/absenceFormIsDirty';
export {
  AbsenceFileAttachmentAction,
  type AbsenceFileAttachmentsState,
  type SavedFile,
  type UploadedFile,
} from './form/fileAttachments';
export type { FileTransfers } from './form/fileTransfers';
export { getDateLists } from './form/getDateLists';
export { getDaysContext } from './form/getDaysContext';
export { getPositionDefaultPayCodeId } from './form/getPositionDefaultPayCodeId';
export { keepSettledDays } from './form/keepSettledDays';
export { validateDays } from './form/validateDays';
export { formContextOf } from './formContextOf';
export { type DateStr, dateStr } from './foundations/dateStr';
export { getOomEntry, isShared } from './foundations/OneOrMany';
export { Result } from './foundations/Result';
export { groupByKeyType, keyByKeyType, recordMapValues } from './foundations/records';
export { getAllowedActions, getCanTakeAction, getDeletable } from './getAllowedActions';
export { AbsenceLoadingError } from './loading/AbsenceLoadingResult';
export { AbsenceLoadingParameters, type AbsenceServerData } from './loading/AbsenceServerData';
export { type ParsedAbsence, parseAbsence } from './loading/parseAbsence';
export type { ParsedAbsenceVacancy } from './loading/parseAbsenceVacancy';
export type { ParsedReason } from './loading/parseEffectiveAbsenceReason';
export type { ParsedEmployee, ParsedPosition } from './loading/parseEmployee';
export type { ProjectedAbsence } from './loading/unifyProjectedAbsence';
export {
  AbsenceReasonAction,
  AbsenceReasonAllocations,
  AllocationsAction,
  AllocationsById,
} from './reasons/AllocationsById';
export { getReasonTrackingType } from './reasons/getReasonBalance';
export { getSelectedAbsenceReasons } from './reasons/getSelectedAbsenceReasons';
export { unifyReasons } from './reasons/unifyReasons';
export {
  type AbsenceV2ActiveMutationState,
  AbsenceV2MutationAction,
  type AbsenceV2MutationErrorCode,
} from './saving/AbsenceV2MutationState';
export { getAllowedDayParts } from './schedules/getAllowedDayParts';
export { getOriginalAbsenceDates } from './schedules/getOriginalAbsenceDates';
export { makeEffectivePositionLookup } from './schedules/makeEffectivePositionLookup';
export { makeGetDefaultTrackingType } from './schedules/makeGetDefaultTrackingType';
export { type ParsedSchedule, type ParsedSchedulePeriod, parseSchedule } from './schedules/parseSchedule';
export {
  AbsenceAssignmentFiltersAction,
  absenceAvailableFilterOptions,
  absenceQualifiedFilterOptions,
  absenceShowFilterOptions,
  initialAssignmentFilters,
} from './substitutes/AbsenceAssignmentFilters';
export {
  AbsenceNeedsReplacementAction,
  AbsenceNeedsReplacementEntryAction,
  type AbsenceNeedsReplacementPositionEntry,
} from './substitutes/AbsenceNeedsReplacement';
export {
  AbsencePrearrangeAction,
  type AbsencePrearrangeState,
  type PrearrangedSubstitute,
} from './substitutes/AbsencePrearrangeState';
export {
  AbsenceVacancyDetailAction,
  AbsenceVacancyDetailEntryAction,
  AbsenceVacancyDetailId,
  absenceVacancyDetailIdsAreEqual,
} from './substitutes/AbsenceVacancyDetailInfo';
export type { AbsenceVacancyError } from './substitutes/AbsenceVacancyError';
export { AbsenceVacancyAction, type AbsenceVacancyForm } from './substitutes/AbsenceVacancyForm';
export { assignmentFiltersToServerFilters } from './substitutes/assignmentFiltersToServerFilters';
export { getPrearrangedSubstituteIds } from './substitutes/getPrearrangedSubstituteIds';
export { getVacancyValues } from './substitutes/getVacancyValues';
export { toNeedsReplacementDetailInput } from './substitutes/toNeedsReplacementDetailInput';
export { type AbsenceVacancyDetailRow, unifyAbsenceVacancyDetails } from './substitutes/unifyAbsenceVacancyDetails';
export { unifyNeedsReplacement } from './substitutes/unifyNeedsReplacement';
export { AbsenceFormTimeAction, AbsenceFormTimes } from './times/AbsenceFormTimes';
export { AbsencePlannedHoursAction, AbsencePlannedHoursEntryAction } from './times/AbsencePlannedHours';
export { displayPlannedHoursError } from './times/absenceV2ValidatePlannedHours';
export { filterSchedulePeriodsForTimes } from './times/filterSchedulePeriodsForTimes';
export { getActivePositionIds } from './times/getActivePositionIds';
export { unifyPlannedHours } from './times/unifyPlannedHours';
export { makeAbsenceV2TimeContext, unifyTimes } from './times/unifyTimes';
