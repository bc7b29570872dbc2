import { DAY_MINUTES } from '#/core/time/minutesOfSpan';
import { LocalId, type PartialDurationOrSpan } from '../form/DayForm';
import { getSavedBreaks } from '../form/savedBreaks';
import { findShift, getEffectivePositions, getTimeSetting } from '../form/timeSetting';
import { getSavedTime, timeFromPartialDurationOrSpan } from '../form/times';
import { type DayFormState, TimeLabel, type ValidationIssue, type ValidationReason } from '../TimesheetV2State';

const longestMinutes = 720;

export function checkTimeBounds(minutes: number | undefined): ValidationReason[] {
  if (minutes === undefined) return [];
  if (minutes > longestMinutes) return ['shiftLongerThanTwelve'];
  return minutes < 0 ? ['negativeShift'] : [];
}

type Span = Extract<PartialDurationOrSpan, { type: 'span' }>;
const isSpan = (time: PartialDurationOrSpan): time is Span => time.type === 'span';
const isIncomplete = ({ start, end }: Span) => (start === undefined) !== (end === undefined);

export function validateTimeEntry(
  time: PartialDurationOrSpan | undefined,
  breaks: readonly Span[],
): ValidationReason[] {
  if (!time) return [];
  if (time.type === 'duration') return checkTimeBounds(time.minutes);
  const { start, end } = time;
  if (start === undefined || end === undefined) return isIncomplete(time) ? ['incompleteShift'] : [];

  // Times before the start lie on the next day.
  const inEntry = (minutes: number) => (minutes < start ? minutes + DAY_MINUTES : minutes);
  const reasons: [ValidationReason, (one: Span) => boolean][] = [
    ['incompleteBreak', isIncomplete],
    ['breakFillsShift', (one) => one.start === start && one.end === end],
    [
      'breakIsOutsideOfShift',
      (one) => one.start !== undefined && one.end !== undefined && inEntry(one.end) > inEntry(end),
    ],
  ];
  return [
    ...checkTimeBounds(timeFromPartialDurationOrSpan(time)),
    ...reasons.filter(([, isFound]) => breaks.some(isFound)).map(([reason]) => reason),
  ];
}

function labelTime(time: PartialDurationOrSpan | undefined) {
  if (time?.type !== 'span') return undefined;
  if (time.start !== undefined) return TimeLabel.startsAt({ time: time.start });
  return time.end === undefined ? undefined : TimeLabel.endsAt({ time: time.end });
}

/** What is odd about the whole day. It is said once for each position. */
export function validate(state: DayFormState): ValidationIssue[] {
  const { dayForm, view } = state;
  const positions = getEffectivePositions(state);
  const nameOf = (positionId: string | null | undefined) => positions[positionId ?? '']?.positionType?.name;

  const check = (
    time: PartialDurationOrSpan | undefined,
    breaks: readonly PartialDurationOrSpan[],
    positionName: string | null | undefined,
  ): ValidationIssue[] =>
    validateTimeEntry(time, breaks.filter(isSpan)).map((reason) => ({
      reason,
      positionName: positionName ?? undefined,
      timeLabel: labelTime(time),
    }));

  const issues = [
    ...view.day.timeEntries
      .filter(({ id }) => !dayForm.deletedIds.includes(id))
      .flatMap((saved) => {
        const changes = dayForm.changed[saved.id];
        const setting = getTimeSetting(state, LocalId.existing({ id: saved.id }));
        return check(
          changes?.time ?? getSavedTime(saved, setting),
          [...getSavedBreaks(saved, setting, changes?.breaks), ...Object.values(changes?.breaks?.added ?? {})].map(
            (one) => one.time,
          ),
          nameOf(changes?.positionInformation?.positionId ?? saved.timeEntry?.positionId),
        );
      }),
    ...Object.entries(dayForm.projected).flatMap(([shiftId, { time, breaks, positionInformation }]) =>
      check(
        time,
        Object.values(breaks),
        positionInformation.type === 'editable'
          ? nameOf(positionInformation.positionId)
          : findShift(state, shiftId)?.positionTypeName,
      ),
    ),
    ...Object.values(dayForm.added).flatMap(({ time, breaks, positionInformation }) =>
      check(time, Object.values(breaks), nameOf(positionInformation?.positionId)),
    ),
  ];
  const keyOf = ({ reason, positionName }: ValidationIssue) => `${reason} ${positionName ?? ''}`;
  const seen = new Set<string>();
  return issues.filter((issue) => !seen.has(keyOf(issue)) && seen.add(keyOf(issue)));
}
