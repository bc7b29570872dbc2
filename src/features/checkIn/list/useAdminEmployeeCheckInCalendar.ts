/*
 * Gives the day that the check-in list shows and changes it, on a press in the calendar or when
 * today moves on. Both ways set the date first and then reset the list.
 */
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { useToday } from '#/core/time/useToday';
import type { CalendarDay } from '#/ui/calendar/days';
import { AdminEmployeeCheckInListActions, findCurrentDay } from '../adminEmployeeCheckInList';
import { selectListInfo } from './selectListInfo';

/** The day that the list shows, and the calendar to choose another. */
export function useAdminEmployeeCheckInCalendar() {
  const dispatch = useAppDispatch();
  const today = useToday();
  const info = useAppSelector(selectListInfo);
  const [isCalendarVisible, toggleCalendar] = useState(false);

  const show = (day: string) => {
    dispatch(AdminEmployeeCheckInListActions.updateDate(day));
    dispatch(AdminEmployeeCheckInListActions.resetList());
  };
  // Sees the info of the latest render, so the effect below can depend on today alone and doesn't
  // run again when another day is picked. Without info nothing is dispatched.
  const goOnWithToday = useEffectEvent(() => {
    const day = info && findCurrentDay(info);
    if (day && day !== info.date) show(day);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts
  useLayoutEffect(() => goOnWithToday(), [today]);

  return {
    date: info?.date ?? today,
    isCalendarVisible,
    toggleCalendar,
    onDayPress({ dateString }: CalendarDay) {
      show(dateString);
      toggleCalendar(false);
    },
  };
}
