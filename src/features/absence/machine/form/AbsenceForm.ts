import type { AbsenceCreateInput } from '#/core/api/schema.generated';
import type { TimerId } from '#/core/store/appCmd';
import { fields, type VariantOf, variant } from '#/core/store/scopedVariant';
import type { GetProjectedAbsenceWithVacanciesQuery } from '../../operations.generated';
import type { AbsenceDays, AbsenceV2DaysAction } from '../days/AbsenceDayEntry';
import type { Result } from '../foundations/Result';
import type { ProjectedAbsence } from '../loading/unifyProjectedAbsence';
import type { MutationPayload } from '../saving/MutationPayload';
import type { AbsenceVacancyAction, AbsenceVacancyForm } from '../substitutes/AbsenceVacancyForm';
import type { AbsenceFormError } from './AbsenceFormError';
import type { AbsenceFileAttachmentAction, AbsenceFileAttachmentsState } from './fileAttachments';
import type { FileTransfers } from './fileTransfers';

/** What the person changed on one absence. Every other value is read from the absence itself. */
export interface AbsenceForm {
  /** Dates that the saved absence lacks, or that were removed from it before. */
  addedDates: string[];
  wipedDates: string[];
  absenceDays: AbsenceDays;
  /** By position. Without a value, the position has no edits yet. */
  vacancies: Record<string, AbsenceVacancyForm | undefined>;
  fileAttachments: AbsenceFileAttachmentsState;
  notesToApprover?: string;
  adminNotes?: string;
  /** What the server last made of the days. */
  projectedAbsence?: ProjectedAbsence;
  /** What the server has yet to answer, also after a failure. Answers to anything else are late. */
  awaitedProjection?: AbsenceCreateInput;
  projectionTimeoutId?: TimerId;
  /** Why the awaited projection failed. */
  serverError?: unknown;
  fileAttachmentError?: unknown;
  fileTransfers?: FileTransfers;
  /** Somebody else has changed the same: people are told before one replaces the other. */
  isDisputed?: boolean;
  /** What a save would send, or why there can be none. */
  mutationPayload?: Result<MutationPayload, AbsenceFormError>;
}

export const AbsenceV2FormAction = variant({
  toggleDates: (payload: string[]) => ({ payload }),
  daysAction: (payload: AbsenceV2DaysAction) => ({ payload }),
  vacancyAction: fields<{ action: AbsenceVacancyAction; positionId: string }>(),
  fileAttachmentAction: (payload: AbsenceFileAttachmentAction) => ({ payload }),
  setNotesToApprover: (payload: string) => ({ payload }),
  setAdminNotes: (payload: string) => ({ payload }),
  setProjectionTimeoutId: (payload: TimerId) => ({ payload }),
  setProjectionServerError: (payload: unknown, input: AbsenceCreateInput) => ({ payload, input }),
  setProjectedAbsence: (payload: GetProjectedAbsenceWithVacanciesQuery, input: AbsenceCreateInput) => ({
    payload,
    input,
  }),
  /** Asks again after a failure. */
  retryProjection: {},
  discardChanges: {},
  /** Of a form that stayed open, days may be settled by now. */
  newDayBegan: {},
});
export type AbsenceV2FormAction = VariantOf<typeof AbsenceV2FormAction>;
