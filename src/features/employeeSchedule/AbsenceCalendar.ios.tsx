/*
 * Shows an agenda calendar that keeps two things apart: pressing a day sets the selected day at
 * once, while turning to another month reports the shown month alone, as a transition. Leafing
 * through the months therefore leaves selectedDay as it was.
 */
import { startTransition, useDeferredValue } from 'react';
import { t } from '#/core/text';
import { AgendaCalendar } from '#/ui/calendar/AgendaCalendar';
import { AbsenceDay, labelDays } from './AbsenceDay';
import type { AbsenceCalendarProps } from './absenceCalendarProps';

/** The week of the chosen day, or its month. */
export const AbsenceCalendar = ({
  today,
  selectedDay,
  setSelectedDay,
  setShownMonth,
  absencesByDate,
}: AbsenceCalendarProps) => {
  // The list comes first.
  const marked = useDeferredValue(absencesByDate);
  return (
    <AgendaCalendar
      chosen={selectedDay}
      onDayPress={({ dateString }) => setSelectedDay(dateString)}
      onMonthChange={(month) => startTransition(() => setShownMonth(month))}
      marks={labelDays(marked, t('absence'))}
      renderDay={(day) => <AbsenceDay day={day} today={today} absencesByDate={marked} />}
    />
  );
};
