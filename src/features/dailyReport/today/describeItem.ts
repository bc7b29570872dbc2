import { formatIsoDateIfPossible } from '#/core/time/dates';
import { type ReportItem, setReason } from '../mapDailyReportDetails';

/** What a row says first: who is away or what is vacant, and then why and when. */
export function describeItem(item: ReportItem) {
  const { isVacancy, absentEmployee, position, eventStartDate, eventEndDate, isEventMultiDay } = item;
  const start = formatIsoDateIfPossible(eventStartDate, 'MMM d');
  const end = isEventMultiDay && formatIsoDateIfPossible(eventEndDate, 'd');
  return {
    title: isVacancy ? position?.positionName : `${absentEmployee?.firstName} ${absentEmployee?.lastName}`,
    reasonAndDate: [setReason(item), end ? `${start} - ${end}` : start].filter(Boolean).join(' • '),
  };
}
