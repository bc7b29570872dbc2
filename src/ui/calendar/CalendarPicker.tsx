import { t } from '#/core/text';
import { CalendarSheet } from './CalendarSheet';
import type { CalendarDay } from './days';
import { MonthCalendar } from './MonthCalendar';

type Props = {
  isCalendarVisible: boolean;
  toggleCalendar: (isVisible: boolean) => void;
  /** "yyyy-MM-dd" */
  currentDay: string;
  /** Any day of the month to open on; without it, that of today. */
  month?: string;
  onDayPress: (day: CalendarDay) => void;
};

/** A sheet with the months around today. Whoever opens it closes it when a day was chosen. */
export const CalendarPicker = ({ isCalendarVisible, toggleCalendar, currentDay, month, onDayPress }: Props) => (
  <CalendarSheet label={t('Date')} isVisible={isCalendarVisible} onClose={() => toggleCalendar(false)}>
    <MonthCalendar
      month={month}
      pastMonths={6}
      futureMonths={6}
      marks={{ [currentDay]: { selected: true } }}
      onDayPress={onDayPress}
    />
  </CalendarSheet>
);
