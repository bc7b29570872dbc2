import { holds, holdsAmount, holdsEach, holdsText } from '#/core/api/holds';
import type { AbsenceCreateInput, AbsenceUpdateInput } from '#/core/api/schema.generated';
import { localIsoDateTimeToMinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import type {
  AbsenceReturn,
  AbsenceVacancy,
  AbsenceVacancyDetail,
  OpenAbsenceDetail,
} from '../../operations.generated';

type Sent = AbsenceCreateInput | AbsenceUpdateInput;
type SentVacancy = Sent['vacancies'][number];

const daySeconds = 24 * 60 * 60;
const holdsTime = (saved: string | null, sent?: number | null) =>
  holds(saved && localIsoDateTimeToMinutesFromMidnight(saved).minutesFromMidnight * 60, sent && sent % daySeconds);

type Files = readonly ({ fileUploadId: string | null } | null)[] | null;
const holdsFiles = (saved: Files, sent: readonly string[] | null = []) =>
  sent?.every((id) => saved?.some((file) => file?.fileUploadId === id)) ?? true;

export const isSameDay = (saved: OpenAbsenceDetail, sent: Sent['details'][number]) =>
  saved.startDate === sent.date &&
  saved.dayPartId === sent.dayPartId &&
  holdsTime(saved.startTimeLocal, sent.startTime) &&
  holdsTime(saved.endTimeLocal, sent.endTime) &&
  holds(saved.startPositionSchedulePeriodId, sent.startPositionSchedulePeriodId) &&
  holds(saved.endPositionSchedulePeriodId, sent.endPositionSchedulePeriodId) &&
  holdsEach(
    saved.plannedHoursPositionDetails,
    sent.plannedHoursPositionDetails,
    (hours, wish) =>
      hours.positionId === wish.positionId &&
      hours.startTime === wish.startTime &&
      hours.endTime === wish.endTime &&
      holds(hours.locationId, wish.locationId),
  ) &&
  holdsEach(
    saved.reasonUsages,
    sent.reasons,
    (usage, wish) =>
      usage.absenceReasonId === wish.absenceReasonId &&
      holdsAmount(usage.dailyAmount, wish.dailyAmount) &&
      holdsAmount(usage.hourlyAmount, wish.hourlyAmount),
  );

export const isSameShift = (saved: AbsenceVacancyDetail, sent: SentVacancy['details'][number]) =>
  saved.startDate === sent.date &&
  holdsTime(saved.startTimeLocal, sent.startTime) &&
  holdsTime(saved.endTimeLocal, sent.endTime) &&
  holds(saved.locationId, sent.locationId) &&
  holds(saved.payCodeId, sent.payCodeId) &&
  holds(saved.assignment?.employeeId, sent.prearrangedReplacementEmployeeId) &&
  (!sent.accountingCodeAllocations ||
    holdsEach(
      saved.accountingCodeAllocations,
      sent.accountingCodeAllocations,
      (code, wish) => code.accountingCodeId === wish.accountingCodeId && holdsAmount(code.allocation, wish.allocation),
    ));

const isSameVacancy = (saved: AbsenceVacancy, sent: SentVacancy) =>
  saved.positionId === sent.positionId &&
  holds(saved.allowSubToAcceptPart, sent.allowSubToAcceptPart) &&
  holds(saved.holdForManualFill, sent.holdForManualFill) &&
  holdsText(saved.notesToReplacement, sent.notesToReplacement) &&
  holdsFiles(saved.fileAttachments, sent.fileUploadIds) &&
  // Those of closed days are kept without being sent.
  holdsEach(saved.details?.filter((shift) => !shift?.isClosed) ?? null, sent.details, isSameShift);

/** Whether an absence holds everything that was sent, and not what it was before or what somebody else made of it. */
export const wasSaved = (absence: AbsenceReturn, sent: Sent) =>
  holdsText(absence.notesToApprover, sent.notesToApprover) &&
  holdsText(absence.adminOnlyNotes, sent.adminOnlyNotes) &&
  holdsFiles(absence.fileAttachments, 'fileUploadIds' in sent ? sent.fileUploadIds : undefined) &&
  holdsEach(absence.details, sent.details, isSameDay) &&
  holdsEach(absence.vacancies, sent.vacancies, isSameVacancy);
