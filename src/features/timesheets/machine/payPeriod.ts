/*
 * Turns the date strings of the current pay period into dates, and answers whether a status locks
 * a timesheet and whether a day falls within given limits.
 */
import { TimeSheetStatus } from '#/core/api/schema.generated';
import { readDate } from '#/core/time/dates';
import type { PayPeriodsById } from './TimesheetV2State';

export interface CurrentPayPeriod {
  payCycleId: string | null;
  startDate: Date;
  endDate: Date;
  submitDate?: Date;
  payDate?: Date;
}

interface WithPeriods {
  currentPayPeriodId: string;
  payPeriodsById: PayPeriodsById;
}

const readGiven = (date: string | null | undefined) => (date ? readDate(date) : undefined);
/**
 * Fills in for a missing start or end, so both stay of type Date. Its time is NaN, so any < or >
 * against it is false. One instance is shared, so it must not be mutated.
 */
const unknownDay = new Date(Number.NaN);

export function getCurrentPayPeriod({ currentPayPeriodId, payPeriodsById }: WithPeriods): CurrentPayPeriod {
  // An id without a period does not throw: payCycleId becomes null, start and end become
  // unknownDay, and the optional dates stay undefined.
  const period = payPeriodsById[currentPayPeriodId];
  return {
    payCycleId: period?.payCycleId ?? null,
    startDate: readGiven(period?.startDate) ?? unknownDay,
    endDate: readGiven(period?.endDate) ?? unknownDay,
    submitDate: readGiven(period?.submitByLocal),
    payDate: readGiven(period?.payDate),
  };
}

/**
 * A missing status counts as not locked.
 */
export const isLockedStatus = (status: TimeSheetStatus | null | undefined) =>
  status === TimeSheetStatus.Processing || status === TimeSheetStatus.Processed;

/** Whether a day lies between two others, both included. A missing limit excludes nothing. */
export const isWithin = (day: Date, { startDate, endDate }: { startDate?: string | null; endDate?: string | null }) =>
  !(startDate && day < readDate(startDate)) && !(endDate && day > readDate(endDate));
