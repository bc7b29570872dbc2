import { isOverlapping } from '#/core/time/isOverlapping';
import { DAY_MINUTES, minutesOfSpan } from '#/core/time/minutesOfSpan';
import { LocalId, type PartialDurationOrSpan, type Span } from '../form/DayForm';
import { LONGEST_SHIFT } from '../form/placeSpan';
import { getSavedBreaks } from '../form/savedBreaks';
import { findShift, getEffectivePositions, getTimeSetting } from '../form/timeSetting';
import { getSavedTime, timeFromPartialDurationOrSpan } from '../form/times';
import { type DayFormState, TimeLabel, type ValidationIssue, type ValidationReason } from '../TimesheetV2State';

export function checkTimeBounds(minutes: number | undefined): ValidationReason[] {
  if (minutes === undefined) return [];
  if (minutes > LONGEST_SHIFT) return ['shiftLongerThanTwelve'];
  return minutes < 0 ? ['negativeShift'] : [];
}

const isSpan = (time: PartialDurationOrSpan): time is Span => time.type === 'span';
const isIncomplete = ({ start, end }: Span) => (start === undefined) !== (end === undefined);

/** An entry of which a part is missing may last a day. */
function isOutside(one: PartialDurationOrSpan, entry: Span) {
  const minutes = timeFromPartialDurationOrSpan(one);
  const earliest = entry.start ?? entry.end;
  if (minutes === undefined || earliest === undefined) return false;
  const begin = one.type === 'span' ? minutesOfSpan(earliest, one.start ?? earliest) : 0;
  return begin + minutes > (timeFromPartialDurationOrSpan(entry) ?? DAY_MINUTES);
}

const hasOverlap = (breaks: readonly PartialDurationOrSpan[]) =>
  breaks
    .filter(isSpan)
    .filter((one) => timeFromPartialDurationOrSpan(one) !== undefined)
    .some((one, index, complete) => complete.slice(index + 1).some((other) => isOverlapping(one, other)));

export function validateTimeEntry(
  time: PartialDurationOrSpan | undefined,
  breaks: readonly PartialDurationOrSpan[],
): ValidationReason[] {
  if (!time) return [];
  if (time.type === 'duration') return checkTimeBounds(time.minutes);
  const minutes = timeFromPartialDurationOrSpan(time);
  const spans = minutes === undefined ? [] : breaks.filter(isSpan);
  const fillsShift = spans.some(({ start, end }) => start === time.start && end === time.end);
  const isAnyOutside = breaks.some((one) => isOutside(one, time));
  const reasons: [ValidationReason, boolean][] = [
    ['incompleteShift', isIncomplete(time)],
    ['incompleteBreak', spans.some(isIncomplete)],
    ['breakFillsShift', fillsShift],
    ['breakIsOutsideOfShift', isAnyOutside],
    // What is wrong with a single break comes first.
    ['breaksOverlap', !fillsShift && !isAnyOutside && hasOverlap(breaks)],
  ];
  return [...checkTimeBounds(minutes), ...reasons.filter(([, isFound]) => isFound).map(([reason]) => reason)];
}

function labelTime(time: PartialDurationOrSpan | undefined) {
  if (time?.type !== 'span') return undefined;
  if (time.start !== undefined) return TimeLabel.startsAt({ time: time.start });
  return time.end === undefined ? undefined : TimeLabel.endsAt({ time: time.end });
}

/** What would take pay for hours that were worked. */
const costly: readonly ValidationReason[] = ['breakIsOutsideOfShift', 'breaksOverlap'];

/**
 * What is odd about the whole day. It is said once for each position. What costs somebody pay has to be mended; what
 * somebody else has saved so stops nobody from saving the rest.
 */
export function validate(state: DayFormState): ValidationIssue[] {
  const { dayForm, view } = state;
  const positions = getEffectivePositions(state);
  const nameOf = (positionId: string | null | undefined) => positions[positionId ?? '']?.positionType?.name;

  const check = (
    time: PartialDurationOrSpan | undefined,
    breaks: readonly PartialDurationOrSpan[],
    positionName: string | null | undefined,
    isEdited = true,
  ): ValidationIssue[] =>
    validateTimeEntry(time, breaks).map((reason) => ({
      reason,
      positionName: positionName ?? undefined,
      timeLabel: labelTime(time),
      ...(isEdited && costly.includes(reason) && { forbidsSave: true }),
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
          Boolean(changes),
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
  const keyOf = ({ reason, forbidsSave = false, positionName = '' }: ValidationIssue) =>
    `${reason} ${forbidsSave} ${positionName}`;
  const seen = new Set<string>();
  return issues.filter((issue) => !seen.has(keyOf(issue)) && seen.add(keyOf(issue)));
}
