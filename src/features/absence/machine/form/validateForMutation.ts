/*
 * Turns the form and its validated days into the payload that creates or edits an absence, or into
 * an error that names missing notes and failing vacancies. Notes, vacancies and outstanding server
 * answers are all checked first, and a payload is built only when none of them stands in the way.
 * The steps that walk the days are wrapped in `rememberLast`, so each takes whatever it depends on
 * as an argument. An original absence in the context leads to an edit, its lack to a create.
 */
import type { AbsenceDetailInput } from '#/core/api/schema.generated';
import { rememberLast } from '#/core/utils/remember';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceValidatedDay } from '../days/AbsenceValidatedDay';
import { dateStr } from '../foundations/dateStr';
import { Result } from '../foundations/Result';
import type { ParsedAbsence } from '../loading/parseAbsence';
import { MutationPayload } from '../saving/MutationPayload';
import { validateAbsenceVacancy } from '../substitutes/validateAbsenceVacancy';
import type { AbsenceForm } from './AbsenceForm';
import { AbsenceFormError } from './AbsenceFormError';
import { absenceDataForProjectionIsDirty } from './absenceFormIsDirty';
import { hasPendingFiles } from './fileAttachmentReducers';
import { getDaysContext } from './getDaysContext';
import { groupDayInfoForMutation } from './groupDayInfo';

type Days = readonly AbsenceValidatedDay[];

/** What a save would send, or everything that speaks against it. */
export function validateForMutation(
  form: AbsenceForm,
  context: AbsenceFormContext,
  days: Days,
): Result<MutationPayload, AbsenceFormError> {
  const { originalAbsence, employee } = context;
  // `??` keeps a text that was emptied in the form, so the saved notes don't come back; `||` then
  // makes undefined of it, which counts as missing where notes are required.
  const notesToApprover = (form.notesToApprover ?? originalAbsence?.notesToApprover) || undefined;
  const isMissingNotes = !notesToApprover && requireNotes(days, context.effectiveAbsenceReasons);
  // Checked even when notes are missing, so that one failure can report both. Waiting alone fails
  // too, with neither key in the error.
  const vacancies = validateVacancies(days, context, form.vacancies, form.projectedAbsence);
  if (isMissingNotes || vacancies.type === 'failure' || isWaiting(form, context)) {
    return Result.failure(
      AbsenceFormError.fullForm({
        ...(isMissingNotes && { notesToApprover: 'missing' }),
        ...(vacancies.type === 'failure' && { vacancies: vacancies.error }),
      }),
    );
  }

  const common = {
    notesToApprover,
    adminOnlyNotes: form.adminNotes ?? originalAbsence?.adminOnlyNotes,
    ignoreWarnings: false,
    payWithPayPeriodIdOverride: false,
    details: withSavedIds(days, originalAbsence),
    vacancies: vacancies.value,
  };
  // Only a create sends file upload ids, organisation and employee; an edit names the saved
  // absence by its id and row version instead.
  if (originalAbsence) {
    const { id, rowVersion } = originalAbsence;
    return Result.success(MutationPayload.edit({ ...common, id, rowVersion }));
  }
  const fileUploadIds = form.fileAttachments.formAttachments.map((file) => file.fileUploadId);
  return Result.success(
    MutationPayload.create({ ...common, fileUploadIds, orgId: employee.orgId, employeeId: employee.id }),
  );
}

/**
 * Whether the server has still to answer what the save depends on. Without the projection of these very days, a day
 * would be saved without its substitute; a file on its way would be lost.
 */
function isWaiting(form: AbsenceForm, context: AbsenceFormContext) {
  const { awaitedProjection, projectedAbsence, fileAttachments, vacancies } = form;
  // A new absence needs a projection in any case, a saved one only once the data that goes into it
  // has changed.
  const isProjectionNeeded =
    !context.originalAbsence || absenceDataForProjectionIsDirty(form, getDaysContext(form, context));
  // A projection in hand is not enough while another is awaited. The awaited one is ignored only
  // when none is needed and none is held. Pending files count for the absence itself and for each
  // vacancy.
  return (
    (isProjectionNeeded && !projectedAbsence) ||
    Boolean(awaitedProjection && (isProjectionNeeded || projectedAbsence)) ||
    [fileAttachments, ...Object.values(vacancies).map((vacancy) => vacancy?.fileAttachments)].some(
      (files) => files && hasPendingFiles(files),
    )
  );
}

/**
 * One day with one such reason is enough. The reasons are looked up in the interval that holds the
 * day's date, so the answer for an id can differ between dates; a day outside all intervals asks
 * for no notes.
 */
const requireNotes = rememberLast((days: Days, reasons: AbsenceFormContext['effectiveAbsenceReasons']) =>
  days.some(({ date, reasons: chosen }) => {
    const ids = chosen.type === 'single' ? [chosen.id] : chosen.allocations.map(({ id }) => id);
    return reasons
      .find((interval) => dateStr.isWithinInterval(date, interval))
      ?.absenceReasons.some(({ id, requireNotesToAdmin }) => requireNotesToAdmin && ids.includes(id));
  }),
);

/**
 * Takes two parts of the form instead of the whole, so an edit elsewhere in the form leaves these
 * arguments as they were.
 */
const validateVacancies = rememberLast(
  (
    days: Days,
    context: AbsenceFormContext,
    vacancies: AbsenceForm['vacancies'],
    projectedAbsence: AbsenceForm['projectedAbsence'],
  ) => {
    const groups = groupDayInfoForMutation({ vacancies, projectedAbsence }, context, days);
    // Keyed by position so that each error can be found under its own. Groups must not share a
    // `positionId`: the later one would replace the earlier.
    const checked = Result.record(
      Object.fromEntries(
        groups.map(({ form, positionId, needsReplacementDetails, rows, vacancyData }) => [
          positionId,
          validateAbsenceVacancy(
            form,
            positionId,
            needsReplacementDetails,
            rows,
            vacancyData,
            context.canEditAccountingCodes,
          ),
        ]),
      ),
    );
    return checked.type === 'success' ? Result.success(Object.values(checked.value)) : checked;
  },
);

/** A day that is already saved keeps its id, and so do its reasons. */
const withSavedIds = rememberLast((days: Days, absence: ParsedAbsence | undefined): AbsenceDetailInput[] =>
  days.map(({ date, absenceDetail }) => {
    // Days are matched by date, reasons by `absenceReasonId`. A reason that was exchanged for
    // another finds no usage and gets an undefined id, while its day still keeps the saved one.
    const saved = absence?.details[date];
    if (!saved) return absenceDetail;
    const reasons = absenceDetail.reasons.map((reason) => ({
      ...reason,
      id: saved.reasonUsages?.find((usage) => usage?.absenceReasonId === reason.absenceReasonId)?.id,
    }));
    return { ...absenceDetail, id: saved.id, reasons };
  }),
);
