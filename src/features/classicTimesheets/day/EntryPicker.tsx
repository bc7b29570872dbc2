/*
 * Lets one choose an entry's start, end or job, in a wheel panel on iOS and in a dialog elsewhere.
 * A choice first goes to edit, which changes what the form shows, and then syncTimeentry is told
 * which field of which entry to send. On iOS each turn of the wheel only edits, and closing the
 * panel sends; in the dialogs the answer does both at once. The parent owns the entry and the open
 * state, so the pickers keep little more than their first value.
 */
import { formatISO, isValid } from 'date-fns';
import { useState } from 'react';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { minutesFromMidnightToDate } from '#/core/time/minutesFromMidnight';
import { minutesSinceMidnight } from '#/core/time/minutesOfSpan';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import { DateTimeDialog } from '#/ui/pickers/DateTimeDialog';
import { DateTimeWheel } from '#/ui/pickers/DateTimeWheel';
import { PanelWindow } from '#/ui/pickers/PanelWindow';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import type { Timesheet } from '../timeEntry';
import type { Change } from './saving/useUpdateTimentry';
import { type Changes, type EditedEntry, TIMEENTRY_PARAMS } from './timeEntries';
import type { OpenedPicker, PickerParams } from './useTimesheetDay';

type Props = {
  picker: OpenedPicker;
  close: () => void;
  entry: EditedEntry;
  date: string;
  timesheet?: Timesheet;
  /** Shows a choice. */
  edit: (changes: Changes) => void;
  /** Sends it, if the entry is a saved one. */
  syncTimeentry: (change: Change) => void;
};

/**
 * Chooses a time or the job: in the iOS look it is sent when the panel closes, in the Android look as it is chosen. A
 * panel that was only looked at sends nothing, unless "Done" fills in a missing time.
 */
export const EntryPicker = (props: Props) =>
  props.picker.type === TIMEENTRY_PARAMS.job ? (
    <JobPicker {...props} />
  ) : (
    <TimePicker {...props} type={props.picker.type} />
  );

type TimeType = Exclude<PickerParams['type'], 'job'>;

/** The entry's time, or else that of its schedule, or else the present one. */
function getStartingValue({ scheduledStart, scheduledEnd, ...entry }: EditedEntry, type: TimeType, date: string) {
  // The schedule is read for the same end of the shift as the picker: the scheduled start for a
  // start, the scheduled end for an end.
  const scheduled = type === TIMEENTRY_PARAMS.startTime ? scheduledStart : scheduledEnd;
  // The first valid date wins, so the entry's own time goes before the scheduled one. A missing
  // time becomes an empty text, which must read as an invalid date for the search to move on.
  const time = [entry[type], scheduled].map((text) => readDate(text ?? '')).find(isValid);
  // The present time of day is put on the entry's date, not on today: at 14:30 that is minute 870
  // of the given day. The whole date is stored with the time, so today's would put an older entry
  // on the wrong day.
  return time ?? minutesFromMidnightToDate(minutesSinceMidnight(new Date()), readDate(date));
}

const TimePicker = ({ picker, type, close, entry, date, edit, syncTimeentry }: Props & { type: TimeType }) => {
  const { id, isOpen } = picker;
  // The wheel keeps showing the minute at which it opened.
  const [startingValue] = useState(() => getStartingValue(entry, type, date));
  const label = t(type === TIMEENTRY_PARAMS.startTime ? 'Start' : 'End');
  if (!isIos) {
    return (
      isOpen && (
        <DateTimeDialog
          mode="time"
          value={startingValue}
          onAnswer={(answer) => {
            close();
            // A dismissed dialog has been closed already, and neither edits nor sends.
            if (answer.type === 'dismissed') return;
            edit({ [type]: formatISO(answer.date) });
            syncTimeentry({ type, id });
          }}
        />
      )
    );
  }
  // While the entry has no time of its own, the wheel shows the starting value without storing it.
  // Turning the wheel stores a value, and from then on the entry's own is shown.
  const time = entry[type] ?? formatISO(startingValue);
  const finish = () => {
    close();
    syncTimeentry({ type, id });
  };
  // "Done" stores the shown time if the entry has none, because a wheel that was never turned has
  // edited nothing. The edit has to come before finish, which sends.
  const takeShown = () => {
    if (!entry[type]) edit({ [type]: time });
    finish();
  };
  return (
    <PanelWindow isOpen={isOpen} onClose={finish} onDone={takeShown}>
      <DateTimeWheel
        mode="time"
        label={label}
        value={readDate(time)}
        onChange={(value) => edit({ [type]: formatISO(value) })}
      />
    </PanelWindow>
  );
};

const listJobs = (timesheet: Timesheet | undefined, positionId?: string) => {
  const position = timesheet?.employee?.currentPositions?.find((one) => one?.id === positionId);
  // A null link, or a link without a job, becomes an empty array, which flatMap drops.
  const jobs = position?.effectivePositionJobs?.flatMap((one) => one?.job ?? []) ?? [];
  // Keeps the first job of each id, so ids 4, 7, 4 give 4, 7.
  return jobs.filter((job, index) => jobs.findIndex(({ id }) => id === job.id) === index);
};

const JobPicker = ({ picker, close, entry, timesheet, edit, syncTimeentry }: Props) => {
  const { id, isOpen } = picker;
  const type = TIMEENTRY_PARAMS.job;
  // The jobs offered belong to the entry's position, so without one there is nothing to choose
  // from.
  if (!entry.position) return null;
  const jobs = listJobs(timesheet, entry.position.id);
  const options = jobs.map((job) => ({ value: job.id, label: job.name }));
  // An id that isn't among the jobs sets the job to null. So does undefined, the value of the
  // empty option that the iOS wheel has only while no job is chosen.
  const choose = (jobId?: string) => edit({ job: jobs.find((job) => job.id === jobId) ?? null });
  return isIos ? (
    <WheelPanel
      label={t('Job')}
      isOpen={isOpen}
      onClose={() => {
        close();
        syncTimeentry({ type, id });
      }}
      options={entry.job ? options : [{ value: undefined, label: '' }, ...options]}
      value={entry.job?.id}
      onChange={choose}
    />
  ) : (
    <ChoiceDialog
      label={t('Job')}
      isOpen={isOpen}
      setIsOpen={close}
      options={options}
      value={entry.job?.id}
      onChange={(jobId) => {
        choose(jobId);
        syncTimeentry({ type, id });
      }}
    />
  );
};
