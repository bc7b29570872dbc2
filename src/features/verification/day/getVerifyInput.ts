import { AbsenceReasonTrackingTypeId, type VacancyDetailVerifyInput } from '#/core/api/schema.generated';
import { hoursToMinutes, minutesToHours } from '#/core/time/durations';
import type { DayToVerify } from './DayToVerify';

const { Daily, Hourly } = AbsenceReasonTrackingTypeId;

/** A part of a day for which the organisation has a name and a pay of its own. */
export interface DayConversion {
  name: string | null;
  dayEquivalent: number | null;
}

/** The name of the conversion by which a day is paid. Without one it is paid by its own part of a day, or by the minute. */
export const choosePayOption = ({ dayPortion, payTypeId, payInfo }: DayToVerify) =>
  dayPortion && payTypeId !== Hourly && payInfo?.match ? payInfo.dayConversion?.name : undefined;

/** What verifies a day with its pay, or takes the verification back. */
export function getVerifyInput(
  dayConversions: readonly DayConversion[],
  payOption: string | null | undefined,
  isOddDailyPortion: boolean,
  day: DayToVerify,
): VacancyDetailVerifyInput {
  const conversion = payOption ? dayConversions.find(({ name }) => name === payOption) : undefined;
  const isDaily = conversion !== undefined || isOddDailyPortion;
  // What was worked is no override, or hours that are corrected later wouldn't be paid.
  const override = day.payDurationOverride === day.actualDuration ? null : day.payDurationOverride;
  // Paid by hundredths of an hour.
  const minutes = isDaily ? null : hoursToMinutes(minutesToHours(override));
  return {
    vacancyDetailId: day.id,
    payCodeId: day.payCodeId,
    verifyComments: day.verifyComments,
    accountingCodeAllocations: (day.accountingCodeAllocations ?? []).flatMap((one) =>
      one ? { accountingCodeId: one.accountingCodeId, allocation: one.allocation } : [],
    ),
    dayPortion: conversion?.dayEquivalent ?? day.dayPortion,
    payTypeId: isDaily ? Daily : Hourly,
    payDurationOverride: minutes === null ? null : Number(minutes),
    doVerify: !day.verifiedAtLocal,
  };
}
