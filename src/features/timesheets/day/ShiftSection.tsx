/*
 * Draws an entry's time as one row for a duration or two rows for a span, each opening the time
 * dialog for its own part. A row hands its `triggerFlash` over in the modal state as `onChange`.
 * The dialog calls it when the kept value differs from the typed one, so the row that was edited
 * is the one to flash.
 */
import { shallowEqual } from 'react-redux';
import { truthy } from '#/core/utils/typing';
import { useFontColorFlashAnimation } from '#/ui/redesign/useFontColorFlashAnimation';
import { colorsV2 } from '#/ui/theme/colors';
import { ScreenRow } from '#/ui/timesheet/Row';
import { weekdayFormat } from '../frame/formatters';
import { type EntryId, type PartialDurationOrSpan, selectNight, useFocusedTimesheetV2Selector } from '../machine';
import { DayModalState, useSetDayScreenModal } from './dayModal';
import { formatDuration, formatTime } from './times';

type Props = { entryId: EntryId; time: PartialDurationOrSpan; isEditable: boolean };

/** When an entry was worked, or how long. A time that the organisation has moved flashes. */
export const ShiftSection = ({ entryId, time, isEditable }: Props) =>
  time.type === 'duration' ? (
    <DurationShift entryId={entryId} minutes={time.minutes} isEditable={isEditable} />
  ) : (
    <>
      <SpanShift entryId={entryId} target="start" minutes={time.start} isEditable={isEditable} />
      <SpanShift entryId={entryId} target="end" minutes={time.end} isEditable={isEditable} />
    </>
  );

/**
 * `minutes` is undefined as long as this part hasn't been set.
 */
type RowProps = Omit<Props, 'time'> & { minutes: number | undefined };

const flash = { startColor: colorsV2.deepBlue40, endColor: colorsV2.yellow20 };

const DurationShift = ({ entryId, minutes, isEditable }: RowProps) => {
  const setModal = useSetDayScreenModal();
  const { animatedFontColor, triggerFlash } = useFontColorFlashAnimation(flash);
  return (
    <ScreenRow
      label="Shift Duration"
      value={formatDuration(minutes, isEditable)}
      valueStyleOverrides={minutes === undefined && animatedFontColor}
      action={isEditable ? () => setModal(DayModalState.duration({ entryId, onChange: triggerFlash })) : undefined}
    />
  );
};

const SpanShift = ({ entryId, target, minutes, isEditable }: RowProps & { target: 'start' | 'end' }) => {
  const setModal = useSetDayScreenModal();
  // `shallowEqual` compares the fields, so a new object with the same contents doesn't draw the
  // row again.
  const night = useFocusedTimesheetV2Selector((state) => selectNight(state, entryId), shallowEqual);
  const otherDay = target === 'start' ? night.startsOn : night.endsOn;
  // The subtext under the end may hold both facts, the weekday and then the length: 480 minutes
  // add "8h 0m". Under the start there is at most the weekday. Facts that don't apply are filtered
  // out before joining, so no stray comma is left.
  const facts = [
    otherDay && weekdayFormat(otherDay),
    target === 'end' && night.minutes !== undefined && formatDuration(night.minutes, isEditable),
  ];
  const { animatedFontColor, triggerFlash } = useFontColorFlashAnimation(flash);
  return (
    <ScreenRow
      label={target === 'start' ? 'Start' : 'End'}
      value={formatTime(minutes, isEditable)}
      subtext={{ contents: facts.filter(truthy).join(', '), alignment: 'right' }}
      valueStyleOverrides={animatedFontColor}
      action={isEditable ? () => setModal(DayModalState.span({ entryId, target, onChange: triggerFlash })) : undefined}
    />
  );
};
