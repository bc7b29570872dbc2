/*
 * Shows the days of a vacancy in a sheet with a month calendar, where a tap adds or takes off a
 * day. The marks are put together from the contract's closed days and the vacancy's own. A tap
 * doesn't change anything here: it is passed to onCalendarDayPress along with the store's present
 * state, and the new days come back through the vacancy prop.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useAbsenceCreateDateMonthsBounds } from '#/core/organisation/schoolYearDays';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { toISODateString } from '#/core/time/dates';
import { CalendarSheet } from '#/ui/calendar/CalendarSheet';
import { closedDay } from '#/ui/calendar/closedDay';
import { MonthCalendar } from '#/ui/calendar/MonthCalendar';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { VacancyForm } from '../record/VacancyForm';
import type { useContractSchedule } from '../server/useContractSchedule';
import type { InitialParams } from '../server/useInitialParamsCreateVacancy';
import { type MarkedDate, onCalendarDayPress } from './onCalendarDayPress';

type CalendarProps = {
  /**
   * Used for drawing the marks and for the first month; a tap reads the vacancy from the store
   * instead.
   */
  vacancy: VacancyForm;
  /** Days on which the contract has no work. */
  disabledDates: ReturnType<typeof useContractSchedule>['nonWorkingDates'];
  initialParams: Pick<InitialParams, 'REASON' | 'TIME'>;
  earliestDateToAdd?: Date;
  /** Settled days that the person may not take off. */
  keptDates: readonly string[];
};

/**
 * The sheet keeps the two visibility props for itself and hands the rest on to the calendar.
 */
type Props = CalendarProps & {
  isCalendarVisible: boolean;
  toggleCalendar: (isVisible: boolean) => void;
};

/** The days of a vacancy, added and taken off by a tap. */
export const CalendarPicker = ({ isCalendarVisible, toggleCalendar, ...calendar }: Props) => (
  <CalendarSheet label={t('Select Dates')} isVisible={isCalendarVisible} onClose={() => toggleCalendar(false)}>
    <Touchable accessibilityRole="button" onPress={() => toggleCalendar(false)} style={styles.caption}>
      <Text style={styles.word}>{t('Select Dates')}</Text>
    </Touchable>
    <Calendar {...calendar} />
  </CalendarSheet>
);

const Calendar = ({ vacancy, disabledDates, initialParams, earliestDateToAdd, keptDates }: CalendarProps) => {
  const store = useAppStore();
  const [pastMonths, futureMonths] = useAbsenceCreateDateMonthsBounds();
  // Fixed when the calendar mounts: the month of the first date in DATES, or undefined without
  // one. Were it worked out anew on each render, adding or removing a day could move the calendar
  // under the finger.
  const [month] = useState(() => Object.keys(vacancy.DATES ?? {})[0]);
  // Pairs of date and mark, ready for Object.fromEntries. A missing date becomes the key '', which
  // matches no day of the calendar.
  const closedDates = disabledDates.map(({ date, calendarDayTypeId: type }): [string, MarkedDate] => [
    date ?? '',
    { ...closedDay, type, selectedByAdmin: false },
  ]);
  // A day of the vacancy can be taken off, also when nobody works on it.
  const markedDates = { ...Object.fromEntries(closedDates), ...vacancy.DATES };
  return (
    <MonthCalendar
      month={month}
      pastMonths={pastMonths}
      futureMonths={futureMonths}
      minDate={earliestDateToAdd && toISODateString(earliestDateToAdd)}
      marks={markedDates}
      onDayPress={(day) => {
        // A tap on a settled day ends here, before anything is dispatched.
        if (keptDates.includes(day.dateString)) return;
        // Read at the moment of the tap, so that a change made since the last render is included.
        const { creatingVacancy, initialVacancy } = store.getState().vacancy;
        // The saved days count only when both vacancies have the same id; otherwise they would
        // belong to another vacancy, and undefined is passed.
        onCalendarDayPress({
          markedDates,
          day,
          dispatch: store.dispatch,
          vacancy: creatingVacancy,
          savedDates: initialVacancy.id === creatingVacancy.id ? initialVacancy.DATES : undefined,
          initialParams,
          earliestDateToAdd,
        });
      }}
    />
  );
};

const styles = StyleSheet.create({
  caption: { alignSelf: 'flex-end', minHeight: 44, justifyContent: 'center', paddingHorizontal: getResponsiveValue(8) },
  word: { color: colors.red, fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), fontWeight: 'bold' },
});
