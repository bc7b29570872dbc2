/*
 * Turns a day from the server into the texts and flags that its row and its page show. `useVerify`
 * also hands these descriptions to `checkSeen`, less the reason and the verified state, so a field
 * added here becomes part of that comparison too.
 */
import { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { fullName } from '#/core/utils/fullName';
import type { DayToVerify } from './DayToVerify';
import { getPayLabel, isOddDailyPortion } from './getPayLabel';

function getPay(day: DayToVerify) {
  const { payInfo, dayPortion, totalDayPortion } = day;
  // Keeps the server's label for an odd part of a day: 0.75 of 1 labelled "x" stays "x", where
  // `getPayLabel` could round it to "0.8/1.0 Day".
  if (isOddDailyPortion(day) && payInfo?.label) return payInfo.label;
  return getPayLabel(
    payInfo?.match ?? false,
    payInfo?.payTypeId ?? AbsenceReasonTrackingTypeId.Daily,
    payInfo?.label ?? '',
    dayPortion ?? 0,
    totalDayPortion ?? 0,
    t,
  );
}

function getAccountingCode({ accountingCodeAllocations }: DayToVerify) {
  const codes = accountingCodeAllocations ?? [];
  // With `||` an empty name also becomes "N/A".
  return codes.length > 1 ? t('(Multiple)') : codes[0]?.accountingCode?.name || t('N/A');
}

/** What the list and the page of a day say of it. */
export function describeDay(day: DayToVerify) {
  const { vacancy, vacancyReason, startTimeLocal, endTimeLocal } = day;
  const title = vacancy?.position?.title ?? '';
  // A reason of the vacancy's own outranks the absence, which then counts as missing in all that
  // follows.
  const absence = vacancyReason ? null : vacancy?.absence;
  // Falls back on the first detail if none starts on this day.
  const away = absence?.details?.find((one) => one?.startDate === day.startDate) ?? absence?.details?.[0];
  return {
    substitute: fullName(day.assignment?.employee),
    title,
    dayPortion: day.dayPortion ?? 0,
    /** Without an absence the work stands for itself. */
    isVacancy: !absence,
    standsInFor: absence ? fullName(absence.employee) : `${t('vacancy')}: ${title}`,
    reason: absence ? away?.reasonUsages?.[0]?.absenceReason?.name : vacancyReason?.name,
    assignment: day.assignment ? `#C${day.assignment.id}` : '',
    hours: [startTimeLocal, endTimeLocal].map((time) => formatIsoDateIfPossible(time, 'h:mm aaa')).join(' - '),
    pay: getPay(day),
    payCode: day.payCode?.name || t('N/A'),
    accountingCode: getAccountingCode(day),
    school: day.location?.name ?? '',
    isVerified: Boolean(day.verifiedAtLocal),
  };
}

export type DayDescription = ReturnType<typeof describeDay>;
