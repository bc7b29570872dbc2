import { rememberEach, rememberLast } from '#/core/utils/remember';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceDayEntry } from '../days/AbsenceDayEntry';
import type { AbsenceDayErrors } from '../days/AbsenceDayErrors';
import type { AbsenceDaysContext } from '../days/AbsenceDaysContext';
import type { AbsenceValidatedDay } from '../days/AbsenceValidatedDay';
import { absenceV2ValidateDay } from '../days/absenceV2ValidateDay';
import { arraysAreEqual } from '../foundations/lists';
import { getOomEntry } from '../foundations/OneOrMany';
import { Result } from '../foundations/Result';
import type { ParsedEmployee } from '../loading/parseEmployee';
import type { ProjectedAbsence } from '../loading/unifyProjectedAbsence';
import type { AbsenceForm } from './AbsenceForm';
import { AbsenceFormError } from './AbsenceFormError';
import { getDaysContext } from './getDaysContext';

type CheckedDay = Result<AbsenceValidatedDay, AbsenceDayErrors>;
type CheckedDays = Map<string, { facts: readonly unknown[]; checked: CheckedDay }>;

/** The days of an employee that were checked before: a change of one doesn't check the whole leave again. */
const checkedDaysOf = rememberEach((_: ParsedEmployee): CheckedDays => new Map());

function checkDay(
  date: string,
  entry: AbsenceDayEntry | undefined,
  projectedAbsence: ProjectedAbsence | undefined,
  context: AbsenceFormContext,
  { defaultTrackingType, keptOriginalAbsenceDetails }: AbsenceDaysContext,
): CheckedDay {
  const { absenceReasonBalances, effectiveAbsenceReasons, employee, originalAbsence, role } = context;
  const originalAbsenceDetail = keptOriginalAbsenceDetails[date];
  const scheduleDate = context.scheduleDateLookup[date];
  const facts = [
    entry,
    scheduleDate,
    originalAbsenceDetail,
    originalAbsence,
    absenceReasonBalances,
    effectiveAbsenceReasons,
    defaultTrackingType,
    role,
    ...projectedFactsOf(date, projectedAbsence),
  ];
  const days = checkedDaysOf(employee);
  const last = days.get(date);
  if (last && arraysAreEqual(last.facts, facts, Object.is)) return last.checked;

  const checked = absenceV2ValidateDay(entry, date, {
    absenceId: originalAbsence?.id,
    absenceReasonBalances,
    defaultTrackingType,
    employee,
    effectiveAbsenceReasons,
    effectivePositions: context.effectivePositionLookup(date),
    originalAbsence,
    originalAbsenceDetail,
    projectedAbsence,
    projectedAbsenceDetail: projectedAbsence?.details[date],
    scheduleDate,
    role,
  });
  days.set(date, { facts, checked });
  return checked;
}

/** What a projection says of one day: the other days' news don't touch it. */
const projectedFactsOf = (date: string, projection: ProjectedAbsence | undefined) =>
  projection
    ? [
        projection.details[date],
        ...Object.entries(projection.vacancies).flatMap(([positionId, { extraVacancyInfo }]) => [
          positionId,
          extraVacancyInfo?.needsReplacementDetails[date],
        ]),
      ]
    : [];

const checkDays = rememberLast(
  (
    context: AbsenceFormContext,
    daysContext: AbsenceDaysContext,
    absenceDays: AbsenceForm['absenceDays'],
    projectedAbsence: ProjectedAbsence | undefined,
  ): Result<AbsenceValidatedDay[], AbsenceFormError> => {
    const { currentDays } = daysContext;
    if (currentDays.length === 0) return Result.failure(AbsenceFormError.noDaysSelected());
    const checked = Result.bitraverse(currentDays, (date) =>
      checkDay(date, getOomEntry(absenceDays, date), projectedAbsence, context, daysContext),
    );
    if (checked.type === 'success') return checked;
    const details = Object.fromEntries(checked.error.map((errors) => [errors.date, errors]));
    return Result.failure(AbsenceFormError.fullForm({ details }));
  },
);

/** Every day of the form as the server is sent it, in date order, or everything that is wrong with them. */
export const validateDays = (form: AbsenceForm, context: AbsenceFormContext) =>
  checkDays(context, getDaysContext(form, context), form.absenceDays, form.projectedAbsence);
