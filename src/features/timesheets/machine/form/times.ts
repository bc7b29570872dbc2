/*
 * Turns the server's times into minutes of the day and into what the form holds: a span with a
 * start and an end, or a bare duration. An entry may lack one part, as when somebody has clocked
 * in and not yet out, while a saved break comes out complete or not at all.
 */
import { minutesOfSpan, minutesSinceMidnight } from '#/core/time/minutesOfSpan';
import type { TimeEntryView } from '../TimesheetV2State';
import { type DurationOrSpan, LocalId, PartialDurationOrSpan } from './DayForm';
import type { EntryTimeSetting } from './timeSetting';

type Time = string | null | undefined;

/**
 * The string is tested, not the number, so midnight stays 0 and isn't taken for a missing time.
 */
const minutesOfDay = (time: Time) => (time ? minutesSinceMidnight(time) : undefined);

export const parsePartialDurationOrSpan = (
  isDurationOnly: boolean,
  start: Time,
  end: Time,
  minutes: number | undefined,
): PartialDurationOrSpan =>
  isDurationOnly
    ? PartialDurationOrSpan.duration({ minutes })
    : PartialDurationOrSpan.span({ start: minutesOfDay(start), end: minutesOfDay(end) });

/** How long it lasts; nothing while a part is missing. */
export function timeFromPartialDurationOrSpan(time: PartialDurationOrSpan): number | undefined {
  if (time.type === 'duration') return time.minutes;
  return time.start === undefined || time.end === undefined ? undefined : minutesOfSpan(time.start, time.end);
}

/** The time that the server keeps of an entry. One without a start and an end may still hold paid time. */
export function getSavedTime(
  { timeEntry, totalPaidTime }: TimeEntryView,
  { allowTimeDurationsOnly }: Pick<EntryTimeSetting, 'allowTimeDurationsOnly'>,
) {
  const { effectiveStart, effectiveEnd } = timeEntry ?? {};
  // With 435 paid minutes and neither time, the entry becomes a duration of 435 even where times
  // are the rule. A single time is enough to keep it a span.
  const isPaidWithoutTimes = !effectiveStart && !effectiveEnd && Boolean(totalPaidTime);
  return parsePartialDurationOrSpan(
    allowTimeDurationsOnly || isPaidWithoutTimes,
    effectiveStart,
    effectiveEnd,
    totalPaidTime ?? undefined,
  );
}

type SavedBreak = NonNullable<NonNullable<TimeEntryView['timeEntry']>['breaks']>[number];

/**
 * An adjustment to 0 counts, since `??` passes over null and undefined alone.
 */
export const savedBreakMinutes = ({ adjustedDuration, effectiveDuration }: SavedBreak) =>
  adjustedDuration ?? effectiveDuration ?? 0;

interface SavedBreakTime {
  id: ReturnType<typeof LocalId.existing>;
  time: DurationOrSpan;
}

interface EntryBreaks {
  allowBreakTimeDurationsOnly: boolean;
  timeEntry: { breaks: readonly SavedBreak[] | null } | null;
}

/** The saved breaks as the form shows them: all that are deducted, also where the contract allows one. */
export const parseGraphQLBreak = ({ allowBreakTimeDurationsOnly, timeEntry }: EntryBreaks): SavedBreakTime[] =>
  (timeEntry?.breaks ?? []).flatMap((saved): SavedBreakTime[] => {
    const id = LocalId.existing({ id: saved.id });
    const start = minutesOfDay(saved.effectiveStart);
    const end = minutesOfDay(saved.effectiveEnd);
    const minutes = savedBreakMinutes(saved);
    const hasNoTimes = start === undefined && end === undefined && minutes > 0;
    if (allowBreakTimeDurationsOnly || hasNoTimes) return [{ id, time: { type: 'duration', minutes } }];
    // Half a span is dropped, and so is a break without times that lasts 0 minutes, unless
    // durations are the rule.
    return start === undefined || end === undefined ? [] : [{ id, time: { type: 'span', start, end } }];
  });
