import { useRef } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { nextFrame } from '#/core/utils/nextFrame';
import { Button } from '#/ui/Button';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { colors } from '#/ui/theme/colors';
import { QuickFill } from '#/ui/timesheet/QuickFill';
import { FigureRow } from '../FigureRow';
import { SheetTitles } from '../SheetTitles';
import { EntryPicker } from './EntryPicker';
import { PositionModal } from './PositionModal';
import { ProgressStrip } from './ProgressStrip';
import { TimeEntrySection } from './TimeEntrySection';
import { useTimesheetDay } from './useTimesheetDay';

/** The time entries of one day, and what can be done with them. */
export const TimesheetsDay = renderOnlyWhenFocused(() => {
  const day = useTimesheetDay();
  const { title, timeEntries, timesheet, syncTimeentry, edit, togglePicker, pickerParams, modalType } = day;
  const pickedEntry = pickerParams && timeEntries?.[pickerParams.index];
  const scroll = useRef<ScrollView>(null);
  const addEntry = async () => {
    day.onAdd();
    // Its form stands below the others, where nobody would see that it has come.
    await nextFrame();
    scroll.current?.scrollToEnd();
  };
  const closePosition = () => day.setModalType((last) => ({ ...last, isOpen: false }));
  return (
    <View style={styles.page}>
      <PageFrame
        title={`${t('Time sheet')}: ${title}`}
        hasOwnTitle
        // The date needs the room on a narrow phone.
        hidesBell
        scrollRef={scroll}
        notice={<ProgressStrip isRunning={day.loaderLoading} />}
        footer={
          day.isAddEntryVisible && (
            <Button label={t('Add entry')} onPress={addEntry} width="100%" backgroundColor={colors.deepBlue} />
          )
        }
      >
        {isIos && <SheetTitles title={title} />}
        {day.quickFillLoading ? (
          <PageLoading />
        ) : (
          <QueryContent query={day.queries}>
            {() => (
              <View>
                {day.isQuickFillVisible && <QuickFill onPress={day.onQuickFill} />}
                <FigureRow
                  label={t('Total')}
                  total={day.total}
                  hasErrors={day.hasErrors}
                  hasAbsence={day.hasAbsence}
                  hasOvertime={day.hasOvertime}
                />
                {timeEntries?.map((entry, index) => (
                  <TimeEntrySection
                    key={entry.id ?? 'new'}
                    data={entry}
                    index={index}
                    timesheet={timesheet}
                    viewOnly={day.viewOnly}
                    togglePicker={togglePicker}
                    choosePosition={(place) => day.setModalType({ index: place, isOpen: true })}
                    createTimeentry={day.createTimeentry}
                    createTimeEntryLoading={day.createTimeEntryLoading}
                    syncTimeentry={syncTimeentry}
                  />
                ))}
              </View>
            )}
          </QueryContent>
        )}
      </PageFrame>
      <PositionModal
        {...modalType}
        close={closePosition}
        entry={timeEntries?.[modalType.index]}
        timesheet={timesheet}
        change={(change) => {
          const { position: chosen, location, job } = change;
          edit(change.index, { position: chosen, location, job });
          syncTimeentry(change);
        }}
      />
      {pickerParams && pickedEntry && (
        <EntryPicker
          key={pickerParams.opening}
          picker={pickerParams}
          close={() => togglePicker()}
          entry={pickedEntry}
          date={day.date}
          timesheet={timesheet}
          edit={edit}
          syncTimeentry={syncTimeentry}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ page: { flex: 1 } });
