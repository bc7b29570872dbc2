import type { AbsenceNeedsReplacementDetailInput } from '#/core/api/schema.generated';
import { rememberEach, rememberLastOfEach } from '#/core/utils/remember';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceValidatedDay } from '../days/AbsenceValidatedDay';
import type { AbsenceVacancyDetailInfo } from '../substitutes/AbsenceVacancyDetailInfo';
import { toNeedsReplacementDetailInput } from '../substitutes/toNeedsReplacementDetailInput';
import { getRemovedShifts, unifyAbsenceVacancyDetails } from '../substitutes/unifyAbsenceVacancyDetails';
import type { AbsenceForm } from './AbsenceForm';
import { type AbsenceVacancyDataArg, getAbsenceVacancyDataArg } from './AbsenceVacancyDataArg';
import { getPositionDefaultPayCodeId } from './getPositionDefaultPayCodeId';

/** Whether each position needs a substitute on a day, as the server is sent it. A leave's other days stay as they are. */
const needsOf = rememberEach(({ date, times, needsReplacement }: AbsenceValidatedDay) =>
  needsReplacement.map(([positionId, entry]) => ({
    positionId,
    input: toNeedsReplacementDetailInput({ positionId, date, needsReplacement: entry, times }),
  })),
);

const rowsOf = rememberLastOfEach(
  (data: AbsenceVacancyDataArg, detailInfo?: AbsenceVacancyDetailInfo, defaultPayCodeId?: string) =>
    unifyAbsenceVacancyDetails(detailInfo, data, defaultPayCodeId),
);

/** What the days say of each position's substitutes, with the vacancy that the position has or will have. */
export function groupDayInfoForProjection(
  { vacancies, projectedAbsence }: Pick<AbsenceForm, 'vacancies' | 'projectedAbsence'>,
  { originalAbsence, employee }: AbsenceFormContext,
  days: readonly AbsenceValidatedDay[],
) {
  // A record lists its whole numbers first, in their order: so do the vacancies that are sent.
  const groups: Record<string, AbsenceNeedsReplacementDetailInput[]> = {};
  for (const { positionId, input } of days.flatMap(needsOf)) {
    groups[positionId] ??= [];
    groups[positionId].push(input);
  }
  return Object.entries(groups).map(([positionId, needsReplacementDetails]) => {
    const data = getAbsenceVacancyDataArg(originalAbsence?.vacancies, projectedAbsence?.vacancies, positionId);
    return {
      positionId,
      needsReplacementDetails,
      form: vacancies[positionId],
      vacancyData: data.type === 'none' ? undefined : data,
      defaultPayCodeId: getPositionDefaultPayCodeId(employee, positionId),
    };
  });
}

/** The same for those positions that have a vacancy, with its shifts. */
export const groupDayInfoForMutation = (...args: Parameters<typeof groupDayInfoForProjection>) =>
  groupDayInfoForProjection(...args).flatMap(({ vacancyData, ...group }) => {
    if (!vacancyData) return [];
    const detailInfo = group.form?.detailInfo;
    const rows = rowsOf(vacancyData, detailInfo, group.defaultPayCodeId);
    // A day without any of its shifts needs nobody. Otherwise the server would make them anew.
    const removed = detailInfo ? getRemovedShifts(detailInfo, vacancyData) : [];
    const emptied = new Set(removed.map(({ date }) => date));
    for (const { date } of rows) emptied.delete(date);
    const needsReplacementDetails = group.needsReplacementDetails.map((need) =>
      emptied.has(need.date) ? { date: need.date, needsReplacement: false } : need,
    );
    return { ...group, vacancyData, rows, needsReplacementDetails };
  });
