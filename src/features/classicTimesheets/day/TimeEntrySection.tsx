/*
 * Lays out the form of one time entry, saved or new, and leads each press to whoever handles it.
 * useTimeEntry turns the raw entry into the texts to show, the rights to edit and the handlers for
 * typing. Times, job and position are chosen in pickers that the parent opens; break and note are
 * typed here and synced when their field is left. An entry without an id is new and gets a button
 * to save it as a whole, while a saved one can be compared with the server's copy in the
 * timesheet.
 */
import { Alert, StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { Section } from '#/ui/timesheet/Section';
import type { TimeEntry, Timesheet } from '../timeEntry';
import { Break } from './Break';
import { EntryRow } from './EntryRow';
import { NotesSection } from './NotesSection';
import { PositionSection } from './PositionSection';
import type { Change } from './saving/useUpdateTimentry';
import { type EditedEntry, listEdited, TIMEENTRY_PARAMS } from './timeEntries';
import { UnsavedChanges } from './UnsavedChanges';
import { useTimeEntry } from './useTimeEntry';
import type { PickerParams } from './useTimesheetDay';

type Props = {
  data: EditedEntry;
  timesheet?: Timesheet;
  viewOnly: boolean;
  togglePicker: (params: PickerParams) => void;
  /**
   * Called without an id for a new entry, which is how the parent tells it from the saved ones.
   */
  choosePosition: (entryId?: string) => void;
  createTimeentry: (entry: EditedEntry) => void;
  createTimeEntryLoading: boolean;
  syncTimeentry: (change: Change) => void;
  /**
   * Takes the server's copy as its second argument, next to the id of the entry to save.
   */
  saveChanges: (id: string, shown?: TimeEntry) => void;
};

/**
 * These are names of fields, not their values: data[position] reads the entry's own position,
 * whereas entry.position is the text that the hook has made of it. The same names tell the picker
 * and the sync which field is meant.
 */
const { position, startTime, endTime, breakDuration, job, notes } = TIMEENTRY_PARAMS;

/**
 * Stands in for the job picker while the entry has no position, since that picker would then show
 * nothing.
 */
const askForPosition = () =>
  Alert.alert(t('Please select Position'), t('Position must be selected before choosing a Job'), [{ text: t('OK') }]);

/** The form of one time entry. */
export const TimeEntrySection = ({
  data,
  timesheet,
  viewOnly,
  togglePicker,
  choosePosition,
  createTimeentry,
  createTimeEntryLoading,
  syncTimeentry,
  saveChanges,
}: Props) => {
  const entry = useTimeEntry({ data, createTimeEntryLoading, timesheet, viewOnly });
  // A press that opens a picker or the list of positions passes through handleSectionPress. Break
  // and note don't, as they take the focus themselves.
  const { start, end, canEditStart, canEditEnd, saveDisabled, timeEntryDeleting, handleSectionPress } = entry;
  const { id } = data;
  // The fields that differ decide two things below. The notice of unsaved changes needs at least
  // one of them along with the unsaved mark and a server copy; the note's own button needs only
  // the note among them and an id.
  const edited = listEdited(data);
  // For a new entry the id is undefined, which a null item in the list would match as well. The
  // fallback turns such a hit into "not found", so a new entry has no server copy.
  const saved = timesheet?.timeEntries?.find((one) => one?.id === id) ?? undefined;
  // Does nothing without an id. The notice is given this function only while the position can be
  // edited; otherwise it offers nothing but to discard.
  const save = () => id && saveChanges(id, saved);
  // The heading with the total needs both start and end; until then a plain line marks the top of
  // the entry. At the bottom, the button to save belongs to an entry without an id and the one to
  // delete to an entry with one, so they never show together. Deleting also requires that both
  // times can still be edited.
  return (
    <View style={styles.entry}>
      {start && end ? (
        <Section label={entry.formattedTime} value={entry.totalHours} backgroundColor={colors.grey6} />
      ) : (
        <View style={styles.edge} />
      )}
      {Boolean(entry.errors) && <Said label={t('Exceptions')} text={entry.errors} isWarning />}
      {data.unsaved && saved && edited.length > 0 && (
        <UnsavedChanges
          saved={saved}
          fields={edited}
          save={entry.canEditPosition ? save : undefined}
          discard={() => entry.discard(saved)}
        />
      )}
      <PositionSection
        position={entry.position}
        location={entry.location}
        noValueLabel={t('Select a position')}
        disabled={!entry.canEditPosition}
        onPress={() => handleSectionPress(() => choosePosition(id))}
      />
      <EntryRow
        label={t('Start')}
        disabled={!canEditStart}
        onPress={() => handleSectionPress(() => togglePicker({ type: startTime, id }))}
      >
        {start || (canEditStart ? t('Select a start time') : '--')}
      </EntryRow>
      <EntryRow
        label={t('End')}
        disabled={!canEditEnd}
        onPress={() => handleSectionPress(() => togglePicker({ type: endTime, id }))}
      >
        {end || (canEditEnd ? t('Select an end time') : '--')}
      </EntryRow>
      <Break
        canEditBreak={entry.canEditBreak}
        duration={entry.breakDuration}
        onChange={entry.handleBreakChange}
        onBlur={() => syncTimeentry({ type: breakDuration, id })}
      />
      <EntryRow
        label={t('Job')}
        disabled={!entry.canEditJob}
        onPress={() => handleSectionPress(() => (data[position] ? togglePicker({ type: job, id }) : askForPosition()))}
      >
        {entry.job || t('Select a job')}
      </EntryRow>
      {Boolean(entry.clockInComment) && <Said label={t('Clock In comments')} text={entry.clockInComment} />}
      {Boolean(entry.clockOutComment) && <Said label={t('Clock Out comments')} text={entry.clockOutComment} />}
      <NotesSection
        notes={entry.notes}
        isUnsent={Boolean(id) && edited.includes(notes)}
        handleNoteChange={entry.handleNoteChange}
        onBlur={() => syncTimeentry({ type: notes, id })}
        save={save}
        canEditNotes={entry.canEditNotes}
      />
      {!id && (
        <Button
          label={t('Save entry')}
          onPress={() => createTimeentry(data)}
          disabled={saveDisabled}
          loading={createTimeEntryLoading}
          backgroundColor={saveDisabled ? 'rgba(5, 0, 57, 0.5)' : colors.deepBlue}
          borderColor={colors.tranparent}
          width="auto"
          style={styles.button}
        />
      )}
      {id && !viewOnly && canEditStart && canEditEnd && (
        <Button
          label={t('Delete entry')}
          onPress={() => entry.onDeleteTimeEntry(id)}
          disabled={timeEntryDeleting}
          loading={timeEntryDeleting}
          backgroundColor={colors.deepBlue}
          width="auto"
          style={styles.button}
        />
      )}
    </View>
  );
};

/** What the system or the person has said about the entry. */
const Said = ({ label, text, isWarning = false }: { label: string; text?: string | null; isWarning?: boolean }) => (
  <View style={styles.said}>
    <Text style={[styles.label, isWarning && styles.warning]}>{label}</Text>
    <Text style={styles.text}>{text}</Text>
  </View>
);

/**
 * The edge has only a top border, as it takes the place of the heading above an entry that lacks a
 * start or an end.
 */
const styles = StyleSheet.create({
  entry: { marginBottom: getResponsiveValue(24) },
  edge: { borderTopWidth: 1, borderTopColor: colors.grey5 },
  said: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    borderBottomWidth: 0.5,
    borderBottomColor: 'rgba(0, 0, 0, 0.2)',
  },
  label: {
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: '600',
    color: colors.black,
  },
  warning: { color: colors.red },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black },
  button: { marginHorizontal: SIDE_PADDING_IOS, marginTop: getResponsiveValue(12) },
});
