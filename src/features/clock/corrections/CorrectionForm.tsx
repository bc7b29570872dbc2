/*
 * Lets somebody fill in the clock-in or clock-out that is missing beside a known one, and follows
 * the correction through sending, refusal and completion. The picked time is held as minutes from
 * midnight; place joins it with the known time into a full date and time, which is what gets
 * displayed, checked against the clock and submitted. The status of the correction then decides
 * whether the rows can be edited, which error stands at which row, and whether the submit button
 * is there at all. Local state holds the typing, while the correction's own state holds what was
 * last sent.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { minutesToLabeledHoursAndMinutes } from '#/core/time/durations';
import { dateToMinutesFromMidnight, localIsoDateTimeToMinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import { useAskToLeave } from '#/ui/page/useAskToLeave';
import { TimeInputModal } from '#/ui/redesign/TimeInputModal';
import { minutesToSpanInputTime } from '#/ui/redesign/timeInput';
import { useFontColorFlashAnimation } from '#/ui/redesign/useFontColorFlashAnimation';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useLiveRegion } from '#/ui/useLiveRegion';
import type { IrrecoverableError, RecoverableError } from '../machine';
import { useClockTime } from '../useNow';
import {
  describeEntered,
  formatIsoDay,
  formatIsoTime,
  minutesBetween,
  placeClockIn,
  placeClockOut,
} from './correctedTime';
import type { CorrectionStatus } from './correctionStatuses';
import { Comment, DisplayRow, Divided, InputRow } from './rows';
import { SubmitButton } from './SubmitButton';
import { useSubmitCorrection } from './useSubmitCorrection';

const finalErrors: { readonly [Kind in IrrecoverableError]: string } = {
  timesheetLocked: t('Timesheet locked.'),
  employeeCannotCorrectTimeEntries: t('You cannot correct time entries.'),
};

/**
 * The wording depends on which side is missing, as the same error means opposite things for the
 * two. Errors without an entry, such as notArrived or missingRequiredComment, put no text at the
 * time row; the latter is shown at the comment instead.
 */
const timeErrors: {
  readonly [Kind in CorrectionStatus['type']]: { readonly [Error in RecoverableError]?: string };
} = {
  missedClockIn: {
    timeMissing: t('Required'),
    timeNotWithinTimesheet: t('Clock in before timesheet start'),
    startTimeAfterEndTime: t('Clock in after clock out'),
  },
  missedClockOut: {
    timeMissing: t('Required'),
    timeNotWithinTimesheet: t('Clock out after timesheet end'),
    startTimeAfterEndTime: t('Clock out before clock in'),
  },
};

/** The time that the server knows, and the one that is missing. */
const readTimes = ({ availableCorrection: entry }: CorrectionStatus) =>
  entry.__typename === 'MissedClockIn'
    ? { known: entry.clockOut, expected: entry.expectedClockIn, place: placeClockIn }
    : { known: entry.clockIn, expected: entry.expectedClockOut, place: placeClockOut };

/**
 * Undefined until something has been sent. Afterwards it picks the time that was missing, not the
 * known one.
 */
function readSent(state: CorrectionStatus['state']) {
  if (!state) return undefined;
  return state.type === 'missedClockIn' ? state.info.clockIn : state.info.clockOut;
}

/** Why the time that was sent doesn't count, where nobody can mend that here. */
function describeOutcome(status?: NonNullable<CorrectionStatus['state']>['status'], sent = '') {
  // An overtaken correction is described by the time in its status next to the one sent from here.
  // A missing status falls through to the next line and gives undefined, so no message is drawn.
  if (status?.type === 'overtaken') return describeEntered(status.time, sent);
  if (status?.type !== 'irrecoverableError') return undefined;
  return status.payload ? finalErrors[status.payload] : t('Oops, something went wrong.');
}

/**
 * Drops the day and keeps the time of day: 08:30 becomes 510. No time gives undefined, which is
 * kept apart from 0, a valid midnight.
 */
const readMinutes = (time?: string) =>
  time ? localIsoDateTimeToMinutesFromMidnight(time).minutesFromMidnight : undefined;

/** Asks for a missed time, and for a comment. What was typed stays until the server has taken it. */
export const CorrectionForm = (correction: CorrectionStatus) => {
  const { requiresComment, snapFn, state } = correction;
  // Who has left while it was being sent finds it again.
  const [minutes, setMinutes] = useState(() => readMinutes(readSent(state)));
  // Read on the first render only, so later changes of state don't overwrite what is being typed.
  const [comment, setComment] = useState(state?.info.comment);
  const [isAsking, setIsAsking] = useState(false);
  const submit = useSubmitCorrection(correction);
  const { animatedFontColor, triggerFlash } = useFontColorFlashAnimation({
    startColor: colorsV2.deepBlue100,
    endColor: colorsV2.yellow20,
  });

  const { known, expected, place } = readTimes(correction);
  const now = useClockTime();
  const sent = readSent(state);
  const status = state?.status;
  const isSending = status?.type === 'sending';
  // Holds for each status other than sending and recoverableError, so also for overtaken and
  // irrecoverableError. The form is then read-only and has no submit button.
  const isDone = status !== undefined && !isSending && status.type !== 'recoverableError';
  const error = status?.type === 'recoverableError' ? status.payload : undefined;
  // What the server has refused is no loss.
  const refused = error && error !== 'notArrived' ? { minutes: readMinutes(sent), comment: state?.info.comment } : {};
  // Compares the form with what was refused. If 08:30 (510) was refused and still stands, nothing
  // counts as typed; changing it to 08:35 (515) does. After notArrived, refused is empty, so the
  // unsent entry still counts. An undefined comment equals an empty one.
  const isTyped = minutes !== refused.minutes || (comment || '') !== (refused.comment || '');
  useAskToLeave(!isDone && !isSending && isTyped);
  const outcome = describeOutcome(status, sent);
  const liveRegion = useLiveRegion(outcome);
  const isClockIn = correction.type === 'missedClockIn';
  const label = t(isClockIn ? 'Clock In' : 'Clock Out');
  // Compared with undefined, not by truthiness, because 0 minutes is midnight and must still be
  // placed.
  const chosen = minutes === undefined ? undefined : place(known, minutes);
  const isToCome = !isDone && chosen !== undefined && readDate(chosen).getTime() > now;
  // Once done, the chosen time no longer matters: an overtaken correction shows the time from its
  // status, any other finished one shows what was sent. Before that it follows the picker, and
  // stays undefined until a time is picked, which hides the length and disables the button.
  const missed = status?.type === 'overtaken' ? status.time : isDone ? sent : chosen;
  const value = missed && formatIsoTime(missed);
  const day = missed && formatIsoDay(missed);

  const missedRow = isDone ? (
    <DisplayRow label={label} value={value} subValue={day} />
  ) : (
    <InputRow
      label={label}
      value={value}
      subValue={day}
      placeholder={t('Select')}
      textStyle={animatedFontColor}
      required
      disabled={isSending}
      onPress={() => setIsAsking(true)}
      error={isToCome ? t('Clock out is in the future') : error && timeErrors[correction.type][error]}
    />
  );
  const knownRow = (
    <DisplayRow
      label={t(isClockIn ? 'Clock Out' : 'Clock In')}
      value={formatIsoTime(known)}
      subValue={formatIsoDay(known)}
    />
  );

  // Clock-in stands above clock-out whichever of them is missing, so the editable row changes its
  // place.
  return (
    <>
      {outcome && (
        <Divided>
          <Text {...liveRegion} style={styles.failure}>
            {outcome}
          </Text>
        </Divided>
      )}
      <Divided>{isClockIn ? missedRow : knownRow}</Divided>
      <Divided>{isClockIn ? knownRow : missedRow}</Divided>
      {missed && (
        <Divided>
          <DisplayRow label={t('Length')} value={minutesToLabeledHoursAndMinutes(minutesBetween(known, missed))} />
        </Divided>
      )}
      <Divided>
        <Comment
          value={isDone ? state?.info.comment : comment}
          setValue={setComment}
          required={requiresComment}
          disabled={isDone || isSending}
          error={error === 'missingRequiredComment' ? t('Required') : undefined}
        />
      </Divided>
      {!isDone && (
        <View style={styles.submit}>
          <SubmitButton
            disabled={!missed || isToCome || (requiresComment && !comment)}
            loading={isSending}
            onPress={() => missed && submit(missed, comment)}
          />
        </View>
      )}
      <TimeInputModal
        header={isAsking ? label : undefined}
        isDuration={false}
        snap={snapFn}
        defaultTime={minutes === undefined ? undefined : minutesToSpanInputTime({ minutesFromMidnight: minutes })}
        placeholderTime={expected ? minutesToSpanInputTime(dateToMinutesFromMidnight(readDate(expected))) : undefined}
        distance={(time) => minutesBetween(known, place(known, time))}
        setTime={(kept, typed) => {
          // kept is the time that gets stored, typed the one entered. When they differ, say 485
          // for a typed 487, the flash draws the eye to the changed value.
          setMinutes(kept);
          if (kept !== typed) triggerFlash();
        }}
        onClose={() => setIsAsking(false)}
      />
    </>
  );
};

const styles = StyleSheet.create({
  failure: {
    paddingVertical: getResponsiveValue(10),
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    color: colorsV2.deepRed100,
  },
  submit: { paddingBottom: getResponsiveValue(16) },
});
