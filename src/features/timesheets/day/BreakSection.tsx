/*
 * Draws the breaks of an entry as rows: one for a break kept as a duration, two for one with start
 * and end. Tapping a row only sets the day's modal state, with the break's id, so the dialog knows
 * what to change. Deleting and adding dispatch to the store directly, and the rows follow from the
 * new `breaks`.
 */
import { StyleSheet } from 'react-native';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { SwipeableRow } from '#/ui/lists/SwipeableRow';
import { colorsV2 } from '#/ui/theme/colors';
import { ScreenRow } from '#/ui/timesheet/Row';
import {
  type EntryDetails,
  type EntryId,
  type LocalId,
  PartialDurationOrSpan,
  selectTimeSetting,
  TimesheetV2Action,
  useFocusedTimesheetV2Selector,
} from '../machine';
import { DayModalState, NEW_BREAK, useSetDayScreenModal } from './dayModal';
import { formatDuration, formatTime } from './times';

type Props = Pick<EntryDetails, 'breaks' | 'allowMultipleBreaks'> & { entryId: EntryId; isEditable: boolean };

/** The breaks of an entry. Where there is none, rows for the first stand ready. */
export const BreakSection = ({ entryId, breaks, allowMultipleBreaks, isEditable }: Props) => {
  const dispatch = useAppDispatch();
  // Decides the kind of the placeholder rows and whether another break can be added. Breaks that
  // exist are drawn by the type of their own time, whatever this setting says.
  const isDurationOnly = useFocusedTimesheetV2Selector(
    (state) => selectTimeSetting(state, entryId).allowBreakTimeDurationsOnly,
  );
  return (
    <>
      {breaks.length === 0 && (
        <BreakRows
          entryId={entryId}
          breakId={NEW_BREAK}
          time={isDurationOnly ? PartialDurationOrSpan.duration() : PartialDurationOrSpan.span()}
          isEditable={isEditable}
        />
      )}
      {breaks.map(({ id, time }, index) => (
        <SwipeableRow
          // biome-ignore lint/suspicious/noArrayIndexKey: a new break gets another id once it is saved
          key={index}
          items={
            isEditable
              ? [
                  {
                    text: t('Delete'),
                    backgroundColor: colorsV2.red100,
                    action: () => void dispatch(TimesheetV2Action.removeBreak({ entryId, breakId: id })),
                  },
                ]
              : []
          }
        >
          <BreakRows entryId={entryId} breakId={id} time={time} isEditable={isEditable} />
        </SwipeableRow>
      ))}
      {allowMultipleBreaks && !isDurationOnly && isEditable && (
        <ScreenRow
          hideArrow
          label="+ Add another break"
          labelStyleOverrides={styles.muted}
          action={() => void dispatch(TimesheetV2Action.addBreak({ entryId }))}
        />
      )}
    </>
  );
};

type BreakProps = {
  entryId: EntryId;
  /**
   * `NEW_BREAK` takes the place of an id while the entry has no break.
   */
  breakId: LocalId | typeof NEW_BREAK;
  time: PartialDurationOrSpan;
  isEditable: boolean;
};

const BreakRows = ({ entryId, breakId, time, isEditable }: BreakProps) => {
  const setModal = useSetDayScreenModal();
  if (time.type === 'duration') {
    // Only a missing duration hides the row from readers. A break of 0 minutes isn't undefined, so
    // it is still shown.
    if (time.minutes === undefined && !isEditable) return null;
    return (
      <ScreenRow
        label="Break Duration"
        value={formatDuration(time.minutes, isEditable)}
        valueStyleOverrides={time.minutes === undefined && styles.muted}
        action={isEditable ? () => setModal(DayModalState.duration({ entryId, breakId })) : undefined}
      />
    );
  }
  // Readers lose the rows only if both times are missing. With a start alone, both rows appear,
  // the end going to `formatTime` as undefined.
  if (time.start === undefined && time.end === undefined && !isEditable) return null;
  // Each target is at once the key, the field read from `time` and what the dialog is told to set.
  return (['start', 'end'] as const).map((target) => (
    <ScreenRow
      key={target}
      label={target === 'start' ? 'Break Start' : 'Break End'}
      value={formatTime(time[target], isEditable)}
      valueStyleOverrides={styles.muted}
      action={isEditable ? () => setModal(DayModalState.span({ entryId, breakId, target })) : undefined}
    />
  ));
};

const styles = StyleSheet.create({ muted: { color: colorsV2.deepBlue40 } });
