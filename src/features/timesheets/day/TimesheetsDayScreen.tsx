/*
 * Lays out one day for editing: totals, entries, the buttons that add entries, and the dialogs.
 * What the day contains comes from the store, while the open dialog is local state whose setter
 * reaches the rows through context. Saving, from the header or from a dialog, goes through the
 * same `sendFresh`, so `isSending` covers both.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { numberFormat } from '#/core/time/durations';
import { holdPresses } from '#/ui/PressShield';
import { UniversalButton } from '#/ui/redesign/UniversalButton';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { QuickFill } from '#/ui/timesheet/QuickFill';
import { ScreenRow, Separator } from '#/ui/timesheet/Row';
import { TagVariant } from '#/ui/timesheet/Tag';
import { weekdayFormat } from '../frame/formatters';
import { TimesheetPage } from '../frame/TimesheetPage';
import { useTimesheetV2Navigation } from '../frame/useTimesheetV2Navigation';
import { useSendFresh } from '../loading/useSendFresh';
import {
  type EntryId,
  selectDay,
  selectHasUnsavedDay,
  TimesheetV2Action,
  useFocusedTimesheetV2Selector,
} from '../machine';
import { DayScreenModals } from './DayScreenModals';
import { DayModalContext, DayModalState } from './dayModal';
import { SingleEntry } from './SingleEntry';

/**
 * The letter keeps the kinds apart: shift 12 and existing entry 12 give "p12" and "e12", which
 * would otherwise clash as React keys. An entry whose id changes its kind gets a new key and is
 * mounted anew.
 */
const keyOf = (id: EntryId) => {
  switch (id.type) {
    case 'new':
      return `n${id.uuid}`;
    case 'projected':
      return `p${id.shiftId}`;
    case 'existing':
      return `e${id.id}`;
  }
};

/** The editor of one day. */
export const TimesheetsDayScreen = () => {
  const dispatch = useAppDispatch();
  const { navigateToWarnings } = useTimesheetV2Navigation();
  const { sendFresh, isSending } = useSendFresh();
  // One value for all dialogs, so opening one replaces another.
  const [modal, setModal] = useState<DayModalState>(DayModalState.none());
  const day = useFocusedTimesheetV2Selector(selectDay);
  // Decides three things below: the notice of unsaved changes, the question before leaving, and
  // whether the header offers "Save".
  const hasChanges = useFocusedTimesheetV2Selector(selectHasUnsavedDay);
  // Used by the header and by the button below the entries. The hold comes before the dispatch, so
  // it is in place when the layout changes.
  const addEntry = () => {
    // "Save" takes the place of the button in the header.
    holdPresses();
    dispatch(TimesheetV2Action.addEntry());
  };
  const quickFill = () => {
    // The button goes, and the entries move up.
    holdPresses();
    dispatch(TimesheetV2Action.quickFill());
  };

  // Disabled while a send is under way, so a second press can't start another.
  const save = { label: t('Save'), action: () => void sendFresh(TimesheetV2Action.saveDay()), disabled: isSending };
  const add = { label: t('Add Entry'), action: addEntry };
  // The header offers "Save" as soon as there are changes. Otherwise it offers "Add Entry", but
  // just for an empty day that accepts entries, and in the remaining cases nothing. The page
  // learns of both phases of a save: `isSending` from the hook and `isSaving` from the store.
  return (
    <DayModalContext value={setModal}>
      <TimesheetPage
        title={weekdayFormat(day.day)}
        period={day.period}
        hasUnsavedChanges={hasChanges}
        write={{ isSubmitting: day.isSaving, isPreparing: isSending }}
        forwardAction={hasChanges ? save : day.entryIds.length === 0 && day.canAddEntries ? add : undefined}
      >
        <ScreenRow label="Total" value={numberFormat(day.totalPaidTime)} />
        <ScreenRow label="Scheduled" value={numberFormat(day.scheduledTime)} />
        {day.exceptionCount > 0 && (
          <ScreenRow
            label="Warnings"
            tags={[TagVariant.warnings({ count: day.exceptionCount })]}
            action={navigateToWarnings}
          />
        )}
        <Separator />
        {day.showQuickFill && <QuickFill onPress={quickFill} />}
        {day.entryIds.map((entryId) => (
          <SingleEntry key={keyOf(entryId)} entryId={entryId} />
        ))}
        {day.canAddEntries && (
          <UniversalButton variant="confirm" title={t('+ Add Entry')} onPress={addEntry} style={styles.add} />
        )}
        <DayScreenModals
          modal={modal}
          close={() => setModal(DayModalState.none())}
          sendFresh={sendFresh}
          isSending={isSending}
        />
      </TimesheetPage>
    </DayModalContext>
  );
};

const styles = StyleSheet.create({
  add: { marginHorizontal: SIDE_PADDING_IOS, marginVertical: getResponsiveValue(16) },
});
