import { compareTexts } from '#/core/utils/lists';
import { keyByKeyType, recordMapValues, recordValues } from '../foundations/records';
import type { ParsedAbsence } from '../loading/parseAbsence';
import type { ParsedAbsenceVacancyDetail } from '../loading/parseAbsenceVacancy';
import type { ProjectedAbsence, ProjectedAbsenceVacancyDetail } from '../loading/unifyProjectedAbsence';

/**
 * Whoever has a saved shift has accepted its hours. What else a day needs that has become longer is a shift of its own, for
 * somebody who is free then.
 */
export const leaveRestOpen = (
  projection: ProjectedAbsence,
  { vacancies: saved }: Pick<ParsedAbsence, 'vacancies'>,
): ProjectedAbsence => ({
  ...projection,
  vacancies: recordMapValues(projection.vacancies, (vacancy, positionId) => {
    const before = saved[positionId]?.details.filter(({ isClosed }) => !isClosed) ?? [];
    const details = recordValues(vacancy.details).flatMap((shift) => splitAtTaken(shift, before));
    return { ...vacancy, details: keyByKeyType(details, ({ id }) => id) };
  }),
});

function splitAtTaken(shift: ProjectedAbsenceVacancyDetail, saved: readonly ParsedAbsenceVacancyDetail[]) {
  const part = (id: string, startTimeLocal: string, endTimeLocal: string) => ({
    ...shift,
    ...{ id, startTimeLocal, endTimeLocal },
    // The server would make one shift of the day again.
    userHasOverridenTimes: true,
  });
  const open = (start: string, end: string) => part(`${shift.id} ${start}`, start, end);
  const overlapping = saved
    .filter((one) => one.startTimeLocal < shift.endTimeLocal && shift.startTimeLocal < one.endTimeLocal)
    .sort((a, b) => compareTexts(a.startTimeLocal, b.startTimeLocal));

  const parts: ProjectedAbsenceVacancyDetail[] = [];
  let from = shift.startTimeLocal;
  for (const { id, startTimeLocal, endTimeLocal } of overlapping.filter(({ assignment }) => assignment)) {
    const [, start = from] = [startTimeLocal, from].sort();
    const [end = from] = [endTimeLocal, shift.endTimeLocal].sort();
    if (start >= end) continue;
    // Nobody was needed in a break between two shifts.
    const isBreak =
      parts.length > 0 && !overlapping.some((one) => one.startTimeLocal < start && from < one.endTimeLocal);
    if (from < start && !isBreak) parts.push(open(from, start));
    parts.push(part(id, start, end));
    from = end;
  }
  if (from < shift.endTimeLocal) parts.push(open(from, shift.endTimeLocal));
  return parts.length > 1 ? parts : [shift];
}
