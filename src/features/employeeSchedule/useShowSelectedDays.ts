import { useMemo } from 'react';
import { ApprovalStatus } from '#/core/api/schema.generated';
import { isIos } from '#/core/platform';
import { getCalendarWeekBySelectedDay, getMonthDays } from '#/core/time/listDays';
import type { ServerAbsence } from './knownAbsences';

export type ScheduleAbsence = Omit<ServerAbsence, 'approvalStatus'> & { approvalStatus: ApprovalStatus };

/** The days whose absences are listed with a day: on iOS those of its week, on Android those of its month. */
export const getListedDays = (day: string) =>
  isIos ? getCalendarWeekBySelectedDay({ dateString: day }) : getMonthDays(day);

export const getEmployeeScheduleDetails = (absences: readonly ServerAbsence[]): ScheduleAbsence[] =>
  absences.map((absence) => ({ ...absence, approvalStatus: absence.approvalStatus || ApprovalStatus.Unknown }));

type Given = { employeeAbsenceSchedule: readonly ServerAbsence[]; selectedDay: string };

/** The absences by day, for the calendar, and those that are listed under it: each once, at its first day there. */
export function useShowSelectedDays({ employeeAbsenceSchedule, selectedDay }: Given) {
  // As long as it is the same, the calendar draws none of its days again.
  const absencesByDate = useMemo(
    () => groupByDate(getEmployeeScheduleDetails(employeeAbsenceSchedule)),
    [employeeAbsenceSchedule],
  );
  const listed = getListedDays(selectedDay).flatMap((day) => absencesByDate.get(day) ?? []);
  return { dates: [...new Map(listed.map((absence) => [absence.id, absence])).values()], absencesByDate };
}

function groupByDate(absences: readonly ScheduleAbsence[]): ReadonlyMap<string, readonly ScheduleAbsence[]> {
  const groups = new Map<string, Set<ScheduleAbsence>>();
  for (const absence of absences) {
    for (const day of absence.details ?? []) {
      if (!day?.startDate) continue;
      const group = groups.get(day.startDate) ?? new Set();
      groups.set(day.startDate, group.add(absence));
    }
  }
  return new Map([...groups].map(([day, group]) => [day, [...group]]));
}
