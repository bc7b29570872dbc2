/*
 * Turns an absence into the two phrases a list shows: when it is and why. The title has a short
 * form for one day and an interval form for several, and the reasons come from the first day
 * alone. Missing data leads to empty strings, so callers can print both without checks. Despite
 * its name `useItem` calls no React hook and may be used anywhere.
 */
import { format } from 'date-fns';
import type { ApprovalStatus, DayPart } from '#/core/api/schema.generated';
import { readDate } from '#/core/time/dates';
import { getContiguousDateIntervals, getIntervalDisplayText } from '#/core/time/intervals';
import type { getPeriodRange } from '#/core/time/periods';

type Maybe<Value> = Value | null | undefined;
type List<Row> = Maybe<readonly (Row | null)[]>;
/**
 * Taken from the parameter of `getPeriodRange`, so that shifts listed here can be handed to it and
 * a change there shows up as a type error.
 */
type Shift = NonNullable<Parameters<typeof getPeriodRange>[0]>[number];

/** What a list shows of an absence. */
export interface ListedAbsence {
  id: string;
  numDays?: Maybe<number>;
  startDate?: Maybe<string>;
  startTimeLocal?: Maybe<string>;
  endTimeLocal?: Maybe<string>;
  approvalStatus?: Maybe<ApprovalStatus>;
  totalDayPortion?: Maybe<number>;
  details?: List<{
    startDate?: Maybe<string>;
    dayPartId?: Maybe<DayPart>;
    dayPortion?: Maybe<number>;
    /** In minutes. */
    effectiveAbsenceReasonDuration?: Maybe<number>;
    reasonUsages?: List<{ absenceReason?: Maybe<{ name: string }> }>;
  }>;
  locations?: List<{ name: string }>;
  vacancies?: List<{ details?: List<Shift> }>;
}

/** "Thursday, Mar 2" or "March 2-4,9, 2023" */
function setDateTitle({ numDays, startDate, details }: ListedAbsence) {
  // A missing `numDays` counts as 0 and so takes the one-day form, which reads `startDate` and
  // ignores `details`.
  if ((numDays ?? 0) <= 1) return startDate ? format(readDate(startDate), 'EEEE, MMM d') : '';
  // `flatMap` drops null days and days without a date in the same pass, since an empty array adds
  // nothing.
  const days = (details ?? []).flatMap((day) => (day?.startDate ? [readDate(day.startDate)] : []));
  return getIntervalDisplayText(getContiguousDateIntervals(days)) ?? '';
}

/** "Sick (+2)": the reasons of the first day. */
function setReasons({ details }: ListedAbsence) {
  // With Sick, Personal and Jury, `first` is Sick and `others` has two entries, which gives "Sick
  // (+2)".
  const [first, ...others] = details?.[0]?.reasonUsages ?? [];
  const name = first?.absenceReason?.name ?? '';
  return others.length > 0 ? `${name} (+${others.length})` : name;
}

/** What an absence is called. */
export const useItem = ({ absence }: { absence: ListedAbsence }) => ({
  dateTitle: setDateTitle(absence),
  reasons: setReasons(absence),
});
