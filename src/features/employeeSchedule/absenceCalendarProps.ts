import type { Schedule } from './useSchedule';

/** Of both looks of `AbsenceCalendar`. */
export type AbsenceCalendarProps = Pick<
  Schedule,
  'absencesByDate' | 'selectedDay' | 'setSelectedDay' | 'setShownMonth'
> & { today: string };
