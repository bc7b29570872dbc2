import { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import type { DayToVerify } from './DayToVerify';

const { Daily, Hourly } = AbsenceReasonTrackingTypeId;

const inHundredths = (share: number) => Math.round(share * 100);

/** Whether a day is paid by a part of a day that is neither a half nor a whole one. */
export const isOddDailyPortion = ({ payTypeId, dayPortion }: Pick<DayToVerify, 'payTypeId' | 'dayPortion'>) =>
  payTypeId === Daily && dayPortion !== null && ![50, 100].includes(inHundredths(dayPortion));

const oneDecimal = (share: number) => (Math.round(inHundredths(share) / 10) / 10).toFixed(1);

/** How a day is paid: as the server calls it, or else the part that was worked, such as "0.5/1.0 Day". */
export function getPayLabel(
  match: boolean,
  payTypeId: AbsenceReasonTrackingTypeId,
  label: string,
  dayPortion: number,
  totalDayPortion: number,
  translate: (key: string) => string,
) {
  if (match || payTypeId === Hourly || inHundredths(dayPortion) === inHundredths(totalDayPortion)) return label;
  return `${oneDecimal(dayPortion)}/${oneDecimal(totalDayPortion)} ${translate(totalDayPortion > 1 ? 'Days' : 'Day')}`;
}
