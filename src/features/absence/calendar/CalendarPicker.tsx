/*
 * Shows a month calendar in a bottom sheet, where a tap on a day toggles it in the absence's form.
 * Nothing chosen is kept in the component: taps and turned months go to the store as actions, and
 * the marks and arrow limits come back through selectors. Opening, turning a month and trying
 * again all go through showMonth.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { getMonth } from '#/ui/calendar/days';
import { MonthCalendar } from '#/ui/calendar/MonthCalendar';
import { HeaderValue } from '#/ui/redesign/HeaderValue';
import { UniversalBottomModal } from '#/ui/redesign/UniversalBottomModal';
import { AbsenceV2Action, AbsenceV2FormAction, AbsenceV2UIAction } from '../machine';
import { absenceV2SelectorsMolecule } from '../screen/absenceV2Selectors';
import { useLoadedAbsenceV2Selector } from '../screen/LoadedAbsenceV2Provider';
import { calendarPickerMolecule } from './calendarPickerMolecule';
import { ScheduleStatus } from './ScheduleStatus';

type Props = { isOpen: boolean; onClose: () => void };

/** The days of the absence, added and removed by a tap. */
export const CalendarPicker = ({ isOpen, onClose }: Props) => (
  <UniversalBottomModal
    isVisible={isOpen}
    closeModal={onClose}
    baseHeight={460}
    label={t('Date')}
    headerRight={HeaderValue.done({ onDone: () => {} })}
  >
    {() => <Calendar />}
  </UniversalBottomModal>
);

const Calendar = () => {
  const dispatch = useAppDispatch();
  const currentDate = useLoadedAbsenceV2Selector(calendarPickerMolecule.currentDate);
  const earliestDateToAdd = useLoadedAbsenceV2Selector(calendarPickerMolecule.earliestDateToAdd);
  // Fixed at mount. currentDate follows the absence's first day, so without this a tap that adds
  // or removes an earlier day could change the month handed to the calendar.
  const [month] = useState(() => getMonth(currentDate));
  const { viewingMonths, scheduleError } = useLoadedAbsenceV2Selector(absenceV2SelectorsMolecule.ui);

  const showMonth = (shown: string) => dispatch(AbsenceV2Action.uiAction(AbsenceV2UIAction.changeMonths([shown])));
  // As an effect event it reads the current values without being a dependency, so the effect runs
  // at mount and not after each turn. With viewingMonths at ['2026-03-05'] and a first day of
  // '2026-03-12', both fall in the same month, and nothing is dispatched unless the last load left
  // an error.
  const onOpen = useEffectEvent(() => {
    // It opens on the absence's first day, wherever it was left the last time.
    if (scheduleError || !viewingMonths.some((date) => getMonth(date) === month)) showMonth(month);
  });
  useEffect(() => onOpen(), []);

  return (
    <View style={styles.panel}>
      <MonthCalendar
        disabledByDefault
        month={month}
        // The marks say which of the absence's own days can still be taken out.
        minDate={earliestDateToAdd && currentDate < earliestDateToAdd ? currentDate : earliestDateToAdd}
        marks={useLoadedAbsenceV2Selector(calendarPickerMolecule.shownDays)}
        disableArrowLeft={useLoadedAbsenceV2Selector(calendarPickerMolecule.disableArrowLeft)}
        disableArrowRight={useLoadedAbsenceV2Selector(calendarPickerMolecule.disableArrowRight)}
        onMonthChange={showMonth}
        onDayPress={({ dateString }) =>
          dispatch(AbsenceV2Action.formAction(AbsenceV2FormAction.toggleDates([dateString])))
        }
      />
      <ScheduleStatus onRetry={() => showMonth(viewingMonths[0] ?? month)} />
    </View>
  );
};

const styles = StyleSheet.create({ panel: { flex: 1 } });
