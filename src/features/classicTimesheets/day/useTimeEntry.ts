/*
 * Turns one entry into the texts, flags and handlers of its form. Typing only rewrites the entry
 * list in the store, and the changed entry comes back through `data`; nothing here sends an edit
 * to the server. Deleting does reach the server, after a question, and then leaves the page. What
 * can be edited depends on the permissions together with `viewOnly` and on whether the entry
 * belongs to an absence.
 */
import { Alert, Keyboard } from 'react-native';
import { UserInterfaceType } from '#/core/constants/interface';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppSelector, useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { sumHours } from '#/core/time/timeEntryTotals';
import { getListOfErrorsForTimeEntries } from '../period/dayFigures';
import type { TimeEntry, Timesheet } from '../timeEntry';
import { useTimeEntryPermissions } from './permissions';
import { useDeleteTimeEntry } from './saving/useDeleteTimeEntry';
import { type Changes, type EditedEntry, editEntry, TIMEENTRY_PARAMS, updateTimeentriesAction } from './timeEntries';

interface Props {
  /**
   * Without an id this is the new entry, and edits go to the list's entry that has none.
   */
  data: EditedEntry;
  createTimeEntryLoading: boolean;
  timesheet?: Timesheet;
  /**
   * Closes every field, whatever the permissions say.
   */
  viewOnly: boolean;
}

/**
 * The result also serves as the test for a missing time: an empty one shows as N/A and keeps
 * saving disabled.
 */
const formatTime = (time?: string | null) => formatIsoDateIfPossible(time, 'h:mm a');

/**
 * Ends the question about deleting, so each text brings its own leading space and question mark.
 * An entry without times adds only the mark.
 */
function nameTimes({ effectiveStart, effectiveEnd }: EditedEntry) {
  const times = { startTime: formatTime(effectiveStart), endTime: formatTime(effectiveEnd) };
  if (effectiveStart && effectiveEnd) return t(' from {{startTime}} to {{endTime}}?', times);
  if (effectiveStart) return t(' starting at {{startTime}}?', times);
  return effectiveEnd ? t(' ending at {{endTime}}?', times) : '?';
}

/** What the form of one entry shows and does. */
export function useTimeEntry({ data, createTimeEntryLoading, timesheet, viewOnly }: Props) {
  const store = useAppStore();
  const navigation = useTypedNavigation();
  const actingAsEmployee = useAppSelector(({ user }) => user.interfaceType) === UserInterfaceType.EMPLOYEE_TYPE;
  const { removeEntry, timeEntryDeleting } = useDeleteTimeEntry();
  const { canEditTimes, canEditPosition } = useTimeEntryPermissions({
    actingAsEmployee,
    employee: timesheet?.employee,
    positionId: data.position?.id,
    approvalStatus: data.approvalStatus,
    approvalStateId: data.approvalStateId,
    lockedWithPayPeriodId: data.lockedWithPayPeriodId,
    extracted: data.extracted,
    absenceId: data.absenceDetail?.absenceId,
  });
  // An entry with an absence stays closed even to somebody who may edit times and positions.
  const isOpen = !viewOnly && !data.absenceDetail;
  const [start, end] = [formatTime(data.effectiveStart), formatTime(data.effectiveEnd)];

  // Reads the list when called, not when rendered, so that two quick edits build on each other
  // instead of the second undoing the first.
  const edit = (changes: Changes) =>
    void store.dispatch(updateTimeentriesAction(editEntry(store.getState().timesheet.timeEntries, data.id, changes)));
  // Puts the saved entry in place of the whole local one, so its `edited` and `unsaved` marks go
  // along with the typed values.
  const discard = (saved: TimeEntry) => {
    const entries = store.getState().timesheet.timeEntries ?? [];
    store.dispatch(updateTimeentriesAction(entries.map((entry) => (entry.id === saved.id ? saved : entry))));
  };

  // Leaves only after a successful removal, and only if this page is still in front; otherwise
  // going back would close a page that was opened meanwhile.
  const deleteAndLeave = async (id: string) => {
    if ((await removeEntry(id)) && navigation.isFocused()) navigation.goBack();
  };
  return {
    start,
    end,
    formattedTime: `${start || t('N/A')} - ${end || t('N/A')}`,
    totalHours: sumHours([data], 'effectivePaidTime').toFixed(2),
    position: data.position?.title,
    location: data.location?.name,
    job: data.job?.name,
    breakDuration: data.effectiveBreakDuration,
    notes: data.notes,
    errors: getListOfErrorsForTimeEntries([data]),
    clockInComment: data.clockInEvent?.comment,
    clockOutComment: data.clockOutEvent?.comment,
    saveDisabled: !data.position || !data.location || !start || !end || !data.job || createTimeEntryLoading,
    canEditStart: isOpen && canEditTimes,
    canEditEnd: isOpen && canEditTimes,
    canEditBreak: isOpen && canEditTimes,
    canEditPosition: isOpen && canEditPosition,
    canEditJob: isOpen && canEditPosition,
    canEditNotes: isOpen && canEditPosition,
    timeEntryDeleting,
    /** While one types, the first tap only closes the keyboard. */
    handleSectionPress(action: () => void) {
      if (Keyboard.isVisible()) Keyboard.dismiss();
      else action();
    },
    /** Shows an entry as it is saved. */
    discard,
    handleNoteChange: (notes: string) => edit({ [TIMEENTRY_PARAMS.notes]: notes }),
    // Keeps digits only and at most four of them: '90 min' becomes 90 and '12345' becomes 1234. A
    // cleared field gives 0, not null.
    handleBreakChange: (text: string) =>
      edit({ [TIMEENTRY_PARAMS.breakDuration]: Number(text.replace(/\D/g, '').slice(0, 4)) }),
    onDeleteTimeEntry(id: string) {
      const question = t('Are you sure you want to delete the time entry for {{startDate}}', {
        startDate: formatIsoDateIfPossible(data.startDate, 'EEEE, MMMM d'),
      });
      // Cancel has no handler, since closing the alert is all it does.
      const buttons = [
        { text: t('Cancel'), style: 'cancel' as const },
        { text: t('Delete'), onPress: () => void deleteAndLeave(id) },
      ];
      // On Android this keeps a tap beside the alert from closing it, so one of the buttons has to
      // be chosen.
      Alert.alert(t('Delete entry'), `${question}${nameTimes(data)}`, buttons, { cancelable: false });
    },
  };
}
