import { useEffect, useState } from 'react';
import type { SchoolYearDays } from '#/core/organisation/schoolYearDays';
import type { LabelledPayPeriod } from '#/core/organisation/useGetPayPeriods';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { TimesheetV2ListActions } from './adminTimesheetsV2List';

interface Offer {
  /** Missing until they are known, as the periods are. */
  schoolYears?: readonly SchoolYearDays[];
  schoolYearId?: string;
  /** Those of that school year. */
  periods?: readonly LabelledPayPeriod[];
}

/**
 * Chooses the newest pay period that has begun, as long as none is chosen. In summer the current school year may have
 * none yet, or there is no current one: then it is the last period of the year before. Says when there is none at all.
 */
export function useFirstChoice({ schoolYears, schoolYearId, periods }: Offer) {
  const dispatch = useAppDispatch();
  const isNeeded = useAppSelector(({ adminTimesheetsV2List: { type } }) => type.startsWith('needs'));
  const [place, setPlace] = useState(0);
  const years = orderYears(schoolYears ?? []);
  const yearId = years[place]?.id;
  const offered = schoolYearId === yearId ? periods : undefined;
  const newest = offered?.find(({ payCycleId }) => payCycleId);
  const isEmpty = isNeeded && offered !== undefined && !newest;
  if (isEmpty && years[place + 1]) setPlace(place + 1);

  useEffect(() => {
    if (!isNeeded || !yearId) return;
    if (schoolYearId !== yearId) {
      dispatch(TimesheetV2ListActions.updateSchoolYearId(yearId));
    } else if (newest?.payCycleId) {
      dispatch(TimesheetV2ListActions.updatePayInfo({ payCycleId: newest.payCycleId, payPeriodId: newest.id }));
    }
  }, [isNeeded, yearId, schoolYearId, newest, dispatch]);
  return { hasNone: isEmpty || (isNeeded && schoolYears !== undefined && !yearId) };
}

/** The current one first, then those that have begun, the newest first. */
export function orderYears(schoolYears: readonly SchoolYearDays[]) {
  const now = new Date();
  return schoolYears
    .filter(({ isCurrentSchoolYear, startDate }) => isCurrentSchoolYear || startDate <= now)
    .sort(
      (a, b) =>
        Number(b.isCurrentSchoolYear) - Number(a.isCurrentSchoolYear) || b.startDate.getTime() - a.startDate.getTime(),
    );
}
