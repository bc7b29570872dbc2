/*
 * Puts together the page of one day: the total, a form for each entry, and the modal and picker
 * that the forms share. useTimesheetDay holds the data and the actions, and this component hands
 * them down. A form asks for a picker or the position list by entry id, and the page looks that
 * entry up anew on each render, so both show its latest state. What is chosen there runs back
 * through edit and then syncTimeentry.
 */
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
import { useAskToLeave } from '#/ui/page/useAskToLeave';
import { colors } from '#/ui/theme/colors';
import { QuickFill } from '#/ui/timesheet/QuickFill';
import { FigureRow } from '../FigureRow';
import { SheetTitles } from '../SheetTitles';
import { EntryPicker } from './EntryPicker';
import { PositionModal } from './PositionModal';
import { ProgressStrip } from './ProgressStrip';
import { TimeEntrySection } from './TimeEntrySection';
import { listEdited, TIMEENTRY_PARAMS } from './timeEntries';
import { useTimesheetDay } from './useTimesheetDay';

/** The time entries of one day, and what can be done with them. */
export const TimesheetsDay = renderOnlyWhenFocused(() => {
  const day = useTimesheetDay();
  // togglePicker serves both ways: a form passes the field and the id to open a picker, and the
  // picker's close calls it with nothing.
  const { title, timeEntries, timesheet, syncTimeentry, edit, togglePicker, pickerParams, modalType } = day;
  // Changes of saved entries are sent by themselves.
  const isNewEdited = timeEntries?.some((entry) => !entry.id && listEdited(entry).length > 0) === true;
  // While the new entry is being created the question is off, as its changes are then on their way
  // to the server.
  useAskToLeave(isNewEdited && !day.createTimeEntryLoading);
  // An undefined id finds the new entry, the one without an id. There may be only one such entry
  // at a time: this lookup would find just the first, and the key "new" in the list would no
  // longer be unique.
  const findEntry = (id?: string) => timeEntries?.find((entry) => entry.id === id);
  // The check of pickerParams matters, because a lookup without it would find the new entry even
  // with no picker asked for. The picker is also keyed by its opening, so a new key mounts it
  // afresh and it works out its starting time again.
  const pickedEntry = pickerParams && findEntry(pickerParams.id);
  const scroll = useRef<ScrollView>(null);
  const addEntry = async () => {
    day.onAdd();
    // Its form stands below the others, where nobody would see that it has come.
    await nextFrame();
    // Has to wait for the frame above, or it would scroll to the end of the page as it was before
    // the form came.
    scroll.current?.scrollToEnd();
  };
  // Only isOpen changes and the id stays, so the modal keeps marking the position of the same
  // entry as it closes.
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
                {timeEntries?.map((entry) => (
                  <TimeEntrySection
                    key={entry.id ?? 'new'}
                    data={entry}
                    timesheet={timesheet}
                    viewOnly={day.viewOnly}
                    togglePicker={togglePicker}
                    choosePosition={(id) => day.setModalType({ id, isOpen: true })}
                    createTimeentry={day.createTimeentry}
                    createTimeEntryLoading={day.createTimeEntryLoading}
                    syncTimeentry={syncTimeentry}
                    saveChanges={day.saveChanges}
                  />
                ))}
              </View>
            )}
          </QueryContent>
        )}
      </PageFrame>
      <PositionModal
        isOpen={modalType.isOpen}
        close={closePosition}
        entry={findEntry(modalType.id)}
        timesheet={timesheet}
        onChange={(chosen) => {
          // Position, location and job change in one edit, ahead of the sync that names only the
          // position. An undefined id means the new entry here too.
          edit(modalType.id, chosen);
          syncTimeentry({ type: TIMEENTRY_PARAMS.position, id: modalType.id });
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
          edit={(changes) => edit(pickedEntry.id, changes)}
          syncTimeentry={syncTimeentry}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({ page: { flex: 1 } });
