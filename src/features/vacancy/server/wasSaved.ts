import type { VacancyCreateInput, VacancyUpdateInput } from '#/core/api/schema.generated';
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import type { SavedVacancy } from '../record/getVacancyInitialData';

type Sent = Pick<
  VacancyCreateInput | VacancyUpdateInput,
  'title' | 'notesToReplacement' | 'adminOnlyNotes' | 'details'
>;

const textsOf = (texts: readonly (string | null | undefined)[]) => texts.map((text) => text?.trim() ?? '');

const toDay = (
  date: string | null,
  values: readonly unknown[],
  codes: readonly ({ accountingCodeId?: string | null; allocation?: number | null } | null)[] = [],
) => ({
  date: date ?? '',
  values: values.map((value) => value ?? null),
  codes: codes.flatMap((code) => (code ? `${code.accountingCodeId} ${code.allocation?.toFixed(4)}` : [])).sort(),
});

const inOrder = (days: readonly ReturnType<typeof toDay>[]) =>
  [...days].sort((a, b) => Number(a.date > b.date) - Number(a.date < b.date));

/** Whether a vacancy is what was sent, and not what it was before or what somebody else made of it. */
export const wasSaved = (vacancy: SavedVacancy, sent: Sent) =>
  isDeepEqual(
    [
      textsOf([vacancy.position?.title, vacancy.notesToReplacement, vacancy.adminOnlyNotes]),
      inOrder(
        (vacancy.details ?? [])
          .filter((day) => day !== null)
          .map((day) =>
            toDay(
              day.startDate,
              [day.startTimeLocalTimeSpan, day.endTimeLocalTimeSpan, day.payCodeId, day.vacancyReasonId],
              day.accountingCodeAllocations ?? [],
            ),
          ),
      ),
    ],
    [
      textsOf([sent.title, sent.notesToReplacement, sent.adminOnlyNotes]),
      inOrder(
        (sent.details ?? []).map((day) =>
          toDay(
            day.date,
            [day.startTime, day.endTime, day.payCodeId, day.vacancyReasonId],
            day.accountingCodeAllocations ?? [],
          ),
        ),
      ),
    ],
  );
