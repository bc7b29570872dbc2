import type { Schedule } from './useSchedule';

/** Of both looks of `AbsenceCalendar`. */
export type AbsenceCalendarProps = Pick<
  Schedule,
  'today' | 'absencesByDate' | 'selectedDay' | 'setSelectedDay' | 'setShownMonth'
>;
