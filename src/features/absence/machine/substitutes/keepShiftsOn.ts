import type { DateStr } from '../foundations/dateStr';
import { keyByKeyType, recordMapValues } from '../foundations/records';
import type { ParsedAbsence } from '../loading/parseAbsence';
import type { ProjectedAbsence } from '../loading/unifyProjectedAbsence';

/** What was worked or timed by hand stays as it was saved, whatever a projection would make of the day. */
export const keepShiftsOn = (
  projection: ProjectedAbsence,
  { vacancies: saved }: Pick<ParsedAbsence, 'vacancies'>,
  dates: readonly DateStr[],
): ProjectedAbsence => ({
  ...projection,
  vacancies: recordMapValues(projection.vacancies, (vacancy, positionId) => {
    const isKept = ({ startDate }: { startDate: DateStr }) => dates.includes(startDate);
    const kept = saved[positionId]?.details.filter(isKept) ?? [];
    const projected = Object.values(vacancy.details).filter((shift) => !isKept(shift));
    return { ...vacancy, details: keyByKeyType([...kept, ...projected], ({ id }) => id) };
  }),
});
