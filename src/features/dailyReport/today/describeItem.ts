import { formatIsoDateIfPossible } from '#/core/time/dates';
import { fullName } from '#/core/utils/fullName';
import { type ReportItem, setReason } from '../mapDailyReportDetails';

/** What a row says: who is away or what is vacant, why and when, and who stands in. */
export function describeItem(item: ReportItem) {
  const { isVacancy, absentEmployee, position, assignment, eventStartDate, eventEndDate, isEventMultiDay } = item;
  const start = formatIsoDateIfPossible(eventStartDate, 'MMM d');
  const end = isEventMultiDay && formatIsoDateIfPossible(eventEndDate, 'd');
  return {
    title: isVacancy ? position?.positionName : fullName(absentEmployee),
    reasonAndDate: [setReason(item), end ? `${start} - ${end}` : start].filter(Boolean).join(' • '),
    substitute: fullName(assignment?.substituteEmployee),
  };
}
