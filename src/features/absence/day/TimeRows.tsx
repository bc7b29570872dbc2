/*
 * Draws the rows for the time of a day's absence and opens a picker when one is pressed. The first
 * row names the kind of day. Below it stand either the planned hours of one position or the start
 * and end of the absence, as isPlannedHoursOnly decides. Values come from the day's selectors
 * through useData, and a press only sends a picker request, so the rows hold no state of their
 * own.
 */
import { DayPart } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { type MinutesFromMidnight, minutesFromMidnightToFormatString } from '#/core/time/minutesFromMidnight';
import { AbsenceFormOption } from '#/ui/redesign/AbsenceFormOption';
import { DayDetailsPickerRequest } from './DayDetailsPickerRequest';
import { messageUnderRow, timeOrSelect } from './rowTexts';
import { useData } from './useData';
import { useOpenPicker } from './useOpenPicker';

/**
 * Derived from what the selector returns, so that its shape isn't declared a second time.
 */
type Times = ReturnType<typeof useData<'times'>>;

/** For how much of a day the employee is away, and from when to when. */
export const TimeRows = ({ disableAll }: { disableAll: boolean }) => {
  const times = useData('times');
  // The hook stands to the left of || so that it runs on each render. On the right it would be
  // skipped while disableAll is true, and React needs the same hooks in the same order.
  const disabled = !useData('canEditTimes') || disableAll;
  const isPlannedHoursOnly = useData('isPlannedHoursOnly');
  const openPicker = useOpenPicker();
  return (
    <>
      <AbsenceFormOption
        label={t('Time')}
        value={describeTimes(times)}
        disabled={disabled}
        error={messageUnderRow(times.error.main)}
        onPress={() => openPicker(DayDetailsPickerRequest.dayPart())}
      />
      {isPlannedHoursOnly ? (
        <PlannedHoursRows disabled={disabled} />
      ) : (
        <StartAndEnd times={times} disabled={disabled} />
      )}
    </>
  );
};

export function describeTimes(times: Times) {
  if (times.type === 'invalid') return t('Invalid');
  if (times.type === 'hourly') return t('Hourly');
  if (times.type === 'periodByPeriod') return t('Partial Day');
  switch (times.dayPart) {
    case DayPart.FullDay:
      return t('Full Day');
    case DayPart.HalfDayMorning:
      return t('Half Day AM');
    case DayPart.HalfDayAfternoon:
      return t('Half Day PM');
    // Whatever is neither a full day nor one of the two halves reads as a quarter.
    default:
      return t('Quarter Day');
  }
}

const StartAndEnd = ({ times, disabled }: { times: Times; disabled: boolean }) => {
  const openPicker = useOpenPicker();
  if (times.type === 'hourly') {
    return (
      <>
        <AbsenceFormOption
          label={t('Start time')}
          value={timeOrSelect(times.start)}
          disabled={disabled}
          error={messageUnderRow(times.error.start)}
          onPress={() => openPicker(DayDetailsPickerRequest.startTime())}
        />
        <AbsenceFormOption
          label={t('End time')}
          value={timeOrSelect(times.end)}
          disabled={disabled}
          error={messageUnderRow(times.error.end)}
          onPress={() => openPicker(DayDetailsPickerRequest.endTime())}
        />
      </>
    );
  }
  // A day told by its day part, or an invalid one, has no ends to choose, so the row above is all
  // it gets.
  if (times.type !== 'periodByPeriod') return null;
  return (
    <>
      <AbsenceFormOption
        label={t('From start of')}
        value={describePeriod(times.start)}
        disabled={disabled}
        error={messageUnderRow(times.error.start)}
        onPress={() => openPicker(DayDetailsPickerRequest.startPeriod())}
      />
      <AbsenceFormOption
        label={t('To end of')}
        value={describePeriod(times.end)}
        disabled={disabled}
        error={messageUnderRow(times.error.end)}
        onPress={() => openPicker(DayDetailsPickerRequest.endPeriod())}
      />
    </>
  );
};

function describePeriod(period: { time: MinutesFromMidnight; name?: string } | undefined) {
  // Without a name the row shows the time alone, and without a period 'Select...'. A period named
  // Math at 480 minutes reads 'Math - 8:00 AM'.
  if (!period?.name) return timeOrSelect(period?.time);
  const periodTime = minutesFromMidnightToFormatString(period.time);
  return t('{{periodName}} - {{periodTime}}', { periodName: period.name, periodTime });
}

/** With several positions, each has its hours on the page of positions. */
const PlannedHoursRows = ({ disabled }: { disabled: boolean }) => {
  const entry = useData('onlyPlannedHoursEntry');
  const openPicker = useOpenPicker();
  // There is also no entry when no position is active, or when the lookup doesn't have the only
  // one.
  if (!entry) return null;
  // One error covers both times: the start row is merely marked, and the text stands once, under
  // the end row.
  const { positionId, startTime, endTime, location, error } = entry;
  return (
    <>
      <AbsenceFormOption
        label={t('Start time')}
        value={timeOrSelect(startTime)}
        disabled={disabled}
        error={error ? { type: 'anonymous' } : undefined}
        onPress={() => openPicker(DayDetailsPickerRequest.plannedHoursStartTime({ positionId }))}
      />
      <AbsenceFormOption
        label={t('End time')}
        value={timeOrSelect(endTime)}
        disabled={disabled}
        error={messageUnderRow(error)}
        onPress={() => openPicker(DayDetailsPickerRequest.plannedHoursEndTime({ positionId }))}
      />
      <AbsenceFormOption
        label={t('Location')}
        value={location ?? t('Select...')}
        disabled={disabled}
        onPress={() => openPicker(DayDetailsPickerRequest.plannedHoursLocation({ positionId }))}
      />
    </>
  );
};
