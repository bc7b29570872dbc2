/*
 * Declares the type that hands a step of the form its permissions, its lookups and a part of the
 * server's data, so that the step needn't fetch them.
 */
import type { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import type { ScheduleDateLookup } from './calendar/AbsenceV2UIState';
import type { AbsenceServerData } from './loading/AbsenceServerData';
import type { ParsedAbsence } from './loading/parseAbsence';
import type { ParsedPosition } from './loading/parseEmployee';

/** What a step of the form knows beside the form itself. */
export interface AbsenceFormContext
  extends Pick<AbsenceServerData, 'absenceReasonBalances' | 'effectiveAbsenceReasons' | 'employee'> {
  canAddDate: boolean;
  /**
   * Asked for each detail, since the answer can differ from day to day, while `canAddDate` holds
   * for the form as a whole.
   */
  canRemoveDetail: (absenceDetailId: string) => boolean;
  canChangeTimes: (absenceDetailId: string) => boolean;
  canEditAccountingCodes: boolean;
  defaultAllowSubToAcceptPart: boolean;
  effectivePositionLookup: (date: string) => readonly ParsedPosition[];
  getDefaultTrackingType: (currentDays: readonly string[]) => AbsenceReasonTrackingTypeId;
  scheduleDateLookup: ScheduleDateLookup;
  role: 'admin' | 'employee';
  /** None for a new absence. */
  originalAbsence?: ParsedAbsence;
}
