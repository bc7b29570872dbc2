/*
 * Gathers in one object what the schedule shows and what can be done there. The chosen day and the
 * shown month steer what is asked for, and the rows that come back go both to the lists by day and
 * to the withdrawal, so the two work on the same absences.
 */
import { useState } from 'react';
import { useCanDo } from '#/core/access/useCanDo';
import { PermissionEnum, PositionScheduleMode } from '#/core/api/schema.generated';
import { useRows } from '#/core/api/useRows';
import { useEmployment } from '#/core/session/useEmployment';
import { useToday } from '#/core/time/useToday';
import { useAbsences } from './useAbsences';
import { useShowSelectedDays } from './useShowSelectedDays';
import { useWithdrawal } from './useWithdrawal';

/** An employee's own absences, around the day or the month that is chosen in the calendar. */
export function useSchedule() {
  const today = useToday();
  // Today is only the first value here and for the month: when the date changes later, the choice
  // stays.
  const [selectedDay, setSelectedDay] = useState(today);
  const [shownMonth, setShownMonth] = useState(today);
  const { query, data, onRefresh } = useAbsences({ today, selectedDay, shownMonth });
  const employeeAbsenceSchedule = useRows(data?.employee.employeeAbsenceSchedule);
  const positionsWithSchedulesCount = usePositionsWithSchedulesCount();
  const canDo = useCanDo();
  return {
    query,
    data,
    absenceScheduleLoading: !data && query.type === 'loading',
    onRefresh,
    ...useShowSelectedDays({ employeeAbsenceSchedule, selectedDay }),
    ...useWithdrawal(employeeAbsenceSchedule),
    today,
    selectedDay,
    // Choosing a day also turns the calendar to its month, while setShownMonth alone leaves the
    // chosen day as it is.
    setSelectedDay: (day: string) => {
      setSelectedDay(day);
      setShownMonth(day);
    },
    /** For a month that is only looked at. */
    setShownMonth,
    positionsWithSchedulesCount,
    canCreate: positionsWithSchedulesCount > 0 && canDo([PermissionEnum.AbsVacSave]),
  };
}

export type Schedule = ReturnType<typeof useSchedule>;

/** Nobody is absent from work without a schedule. */
function usePositionsWithSchedulesCount() {
  // While no employment is known the count is 0, and canCreate is false.
  const positions = useEmployment()?.employee?.currentPositions ?? [];
  return positions.filter(
    (position) => position && position.positionScheduleMode !== PositionScheduleMode.FlexibleNoSchedule,
  ).length;
}
