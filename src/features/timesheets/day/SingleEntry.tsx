/*
 * Draws one entry of the day as a group of rows, reading it from the store by its id. The entry's
 * editing permissions decide which rows can be pressed. Rows that need a choice open a dialog
 * through the day's modal context, others navigate or dispatch directly. What was saved elsewhere
 * is read by a selector of its own and stands above the editable rows.
 */
import { StyleSheet, Text } from 'react-native';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import { truthy } from '#/core/utils/typing';
import { holdPresses } from '#/ui/PressShield';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { ScreenRow, Separator } from '#/ui/timesheet/Row';
import { capitalize, formatCommentCount } from '../frame/formatters';
import { useTimesheetV2Navigation } from '../frame/useTimesheetV2Navigation';
import {
  type EntryDetails,
  type EntryId,
  type PartialDurationOrSpan,
  selectEntry,
  selectIsEntered,
  selectJobOptions,
  selectPositionOptions,
  selectSavedInstead,
  TimesheetV2Action,
  useFocusedTimesheetV2Selector,
} from '../machine';
import { BreakSection } from './BreakSection';
import { DayModalState, useSetDayScreenModal } from './dayModal';
import { ShiftSection } from './ShiftSection';
import { formatDuration, formatTime } from './times';

/** Everything about one entry of the day. */
export const SingleEntry = ({ entryId }: { entryId: EntryId }) => {
  const dispatch = useAppDispatch();
  const { navigateToEntryComments } = useTimesheetV2Navigation();
  // The hooks stand before the early return below, because React needs the same hooks to run on
  // each render, also once the entry is gone.
  const entry = useFocusedTimesheetV2Selector((state) => selectEntry(state, entryId));
  const isEntered = useFocusedTimesheetV2Selector((state) => selectIsEntered(state, entryId));
  // It may have been removed.
  if (!entry) return null;
  // The kind of `time` matters beyond its own rows: breaks are shown for a span and left out for a
  // duration. Comments can be opened if there are any, even when none may be added.
  const { time, commentCount, status, editingPermissions } = entry;
  return (
    <>
      {entry.attachedTo && <AttachedTo attachedTo={entry.attachedTo} />}
      <SavedInstead entryId={entryId} />
      <PositionRows entryId={entryId} entry={entry} />
      <ShiftSection entryId={entryId} time={time} isEditable={editingPermissions.time} />
      {time.type === 'span' && (
        <BreakSection
          entryId={entryId}
          breaks={entry.breaks}
          allowMultipleBreaks={entry.allowMultipleBreaks}
          isEditable={editingPermissions.breaks}
        />
      )}
      {(commentCount > 0 || editingPermissions.comments) && (
        <ScreenRow
          label="Comments"
          value={formatCommentCount(commentCount)}
          valueStyleOverrides={styles.muted}
          action={() => navigateToEntryComments(entryId)}
        />
      )}
      <ScreenRow label="Status" value={status ? capitalize(status) : 'Not Saved'} />
      {editingPermissions.delete && isEntered && (
        <Touchable
          accessibilityRole="button"
          onPress={() => {
            // The next entry comes under the finger.
            holdPresses();
            dispatch(TimesheetV2Action.removeEntry({ entryId }));
          }}
          style={styles.remove}
        >
          <Text style={styles.removeLabel}>{t('Remove')}</Text>
        </Touchable>
      )}
      <Separator />
    </>
  );
};

/**
 * Passes `false` for editable, since this text can't be pressed: a missing time reads "Not Set"
 * and not "Select". A duration of 455 gives "7h 35m".
 */
const formatShift = (time: PartialDurationOrSpan) =>
  time.type === 'duration'
    ? formatDuration(time.minutes, false)
    : `${formatTime(time.start, false)} - ${formatTime(time.end, false)}`;

/** Stands beside what is entered here, so that nobody replaces unseen what somebody else has saved meanwhile. */
const SavedInstead = ({ entryId }: { entryId: EntryId }) => {
  // The result holds a list of breaks, so a comparison of the top level alone could take equal
  // contents for a change.
  const saved = useFocusedTimesheetV2Selector((state) => selectSavedInstead(state, entryId), isDeepEqual);
  if (!saved) return null;
  const { position, time, breaks } = saved;
  // A missing list and an empty one differ: without a list the line is left out, while an empty
  // list reads "--". A single break of 30 minutes given as a duration ends in "0h 30m".
  const pauses = breaks && `${t('Break')}: ${breaks.map(formatShift).join(', ') || '--'}`;
  return (
    <ScreenRow
      label={t('Currently saved')}
      labelStyleOverrides={styles.saved}
      value={[position, time && formatShift(time), pauses].filter(truthy).join('\n')}
    />
  );
};

/**
 * An absence can be opened in any case, an assignment only where `navigateToAssignment` is
 * provided. Without it the row has no action.
 */
const AttachedTo = ({ attachedTo }: Required<Pick<EntryDetails, 'attachedTo'>>) => {
  const { navigateToAbsence, navigateToAssignment } = useTimesheetV2Navigation();
  if (attachedTo.type === 'absence') {
    return (
      <ScreenRow
        hasBorderTop
        label="Absence"
        value={`#${attachedTo.id}`}
        subtext={{ contents: attachedTo.reasons.map(capitalizeFirst).join(', '), alignment: 'right' }}
        action={() => navigateToAbsence(attachedTo.id)}
      />
    );
  }
  const { id, detailId } = attachedTo;
  return (
    <ScreenRow
      hasBorderTop
      label="Assignment"
      value={`#C${id}`}
      action={navigateToAssignment && (() => navigateToAssignment(id, detailId))}
    />
  );
};

/**
 * Lowers everything after the first letter, so "SICK LEAVE" becomes "Sick leave". An empty text
 * stays empty.
 */
const capitalizeFirst = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/**
 * The two rows have different thresholds. The position can be pressed from two options on, as a
 * single one leaves nothing to choose, whereas one job is enough, because a job may still be
 * unset. The job row also appears without options if a name is stored, so a job already set stays
 * visible.
 */
const PositionRows = ({ entryId, entry }: { entryId: EntryId; entry: EntryDetails }) => {
  const setModal = useSetDayScreenModal();
  const { positionInformation, editingPermissions } = entry;
  // The empty object stands in for an entry without a position, whose fields then read as
  // undefined and whose location is an empty text.
  const { positionName, locationName = '', job } = positionInformation ?? {};
  const positions = useFocusedTimesheetV2Selector(selectPositionOptions);
  // The jobs depend on the entry's current position. The fallback list is made outside the
  // selector: a new array returned from inside would count as a change each time.
  const jobs = useFocusedTimesheetV2Selector((state) => selectJobOptions(state, positionInformation?.positionId)) ?? [];
  return (
    <>
      <ScreenRow
        label="Position"
        value={positionInformation ? positionName : 'Select'}
        valueStyleOverrides={!positionName && styles.muted}
        subtext={{ contents: locationName, alignment: 'right' }}
        action={
          editingPermissions.positionInfo && positions.length > 1
            ? () => setModal(DayModalState.position({ entryId }))
            : undefined
        }
      />
      {(jobs.length > 0 || job?.name) && (
        <ScreenRow
          label="Job"
          value={job?.name || 'Select'}
          valueStyleOverrides={!job?.name && styles.muted}
          action={
            editingPermissions.positionInfo && jobs.length > 0
              ? () => setModal(DayModalState.job({ entryId }))
              : undefined
          }
        />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  muted: { color: colorsV2.deepBlue40 },
  saved: { color: colorsV2.red100 },
  remove: { minHeight: getResponsiveValue(48), alignItems: 'center', justifyContent: 'center' },
  removeLabel: {
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colorsV2.red100,
  },
});
