import type { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { ParsedAbsenceDetail } from '../loading/parseAbsence';
import type { ProjectedAbsence } from '../loading/unifyProjectedAbsence';

/** The form's context, and the days that the form has now. */
export interface AbsenceDaysContext extends AbsenceFormContext {
  /** In date order. */
  currentDays: string[];
  /** The id of each saved day that was not removed, by date. */
  originalDays: Record<string, string>;
  keptOriginalAbsenceDetails: Record<string, ParsedAbsenceDetail>;
  defaultTrackingType: AbsenceReasonTrackingTypeId;
  /** Only while a day is edited. */
  projectedAbsence?: ProjectedAbsence;
}
