import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceValidatedDay } from '../days/AbsenceValidatedDay';
import type { AbsenceNeedsReplacementPositionEntry } from '../substitutes/AbsenceNeedsReplacement';
import { unifyAbsenceVacancyDetails } from '../substitutes/unifyAbsenceVacancyDetails';
import type { AbsenceForm } from './AbsenceForm';
import { type AbsenceVacancyDataArg, getAbsenceVacancyDataArg } from './AbsenceVacancyDataArg';
import { getPositionDefaultPayCodeId } from './getPositionDefaultPayCodeId';

interface DayOfPosition {
  positionId: string;
  date: string;
  needsReplacement: AbsenceNeedsReplacementPositionEntry;
  times: AbsenceValidatedDay['times'];
}

/** What the days say of each position's substitutes, with the vacancy that the position has or will have. */
export function groupDayInfoForProjection(
  { vacancies, projectedAbsence }: Pick<AbsenceForm, 'vacancies' | 'projectedAbsence'>,
  { originalAbsence, employee }: AbsenceFormContext,
  days: readonly AbsenceValidatedDay[],
) {
  // A record lists its whole numbers first, in their order: so do the vacancies that are sent.
  const groups: Record<string, DayOfPosition[]> = {};
  for (const { date, times, needsReplacement } of days) {
    for (const [positionId, entry] of needsReplacement) {
      groups[positionId] ??= [];
      groups[positionId].push({ positionId, date, needsReplacement: entry, times });
    }
  }
  return Object.entries(groups).map(([positionId, items]) => {
    const data = getAbsenceVacancyDataArg(originalAbsence?.vacancies, projectedAbsence?.vacancies, positionId);
    return {
      positionId,
      items,
      form: vacancies[positionId],
      vacancyData: data.type === 'none' ? undefined : data,
      defaultPayCodeId: getPositionDefaultPayCodeId(employee, positionId),
    };
  });
}

/** The same for those positions that have a vacancy, with its shifts. */
export const groupDayInfoForMutation = (...args: Parameters<typeof groupDayInfoForProjection>) =>
  groupDayInfoForProjection(...args).flatMap(({ vacancyData, ...group }) =>
    vacancyData
      ? {
          ...group,
          vacancyData: vacancyData as AbsenceVacancyDataArg,
          rows: unifyAbsenceVacancyDetails(group.form?.detailInfo, vacancyData, group.defaultPayCodeId),
        }
      : [],
  );
