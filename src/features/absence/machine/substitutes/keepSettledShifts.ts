import type { DateStr } from '../foundations/dateStr';
import { keyByKeyType, recordMapValues } from '../foundations/records';
import type { ParsedAbsence } from '../loading/parseAbsence';
import type { ProjectedAbsence } from '../loading/unifyProjectedAbsence';

/** What was worked or timed by hand stays as it was saved, whatever a projection would make of the day. */
export const keepSettledShifts = (
  projection: ProjectedAbsence,
  { vacancies: saved }: Pick<ParsedAbsence, 'vacancies'>,
  settledDates: readonly DateStr[],
): ProjectedAbsence => ({
  ...projection,
  vacancies: recordMapValues(projection.vacancies, (vacancy, positionId) => {
    const isSettled = ({ startDate }: { startDate: DateStr }) => settledDates.includes(startDate);
    const worked = saved[positionId]?.details.filter(isSettled) ?? [];
    const projected = Object.values(vacancy.details).filter((shift) => !isSettled(shift));
    return { ...vacancy, details: keyByKeyType([...worked, ...projected], ({ id }) => id) };
  }),
});
