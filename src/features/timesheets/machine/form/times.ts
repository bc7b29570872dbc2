import { minutesOfSpan, minutesSinceMidnight } from '#/core/time/minutesOfSpan';
import type { TimeEntryView } from '../TimesheetV2State';
import { type DurationOrSpan, LocalId, PartialDurationOrSpan } from './DayForm';
import type { EntryTimeSetting } from './timeSetting';

type Time = string | null | undefined;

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
  const isPaidWithoutTimes = !effectiveStart && !effectiveEnd && Boolean(totalPaidTime);
  return parsePartialDurationOrSpan(
    allowTimeDurationsOnly || isPaidWithoutTimes,
    effectiveStart,
    effectiveEnd,
    totalPaidTime ?? undefined,
  );
}

type SavedBreak = NonNullable<NonNullable<TimeEntryView['timeEntry']>['breaks']>[number];

export const savedBreakMinutes = ({ adjustedDuration, effectiveDuration }: SavedBreak) =>
  adjustedDuration ?? effectiveDuration ?? 0;

interface SavedBreakTime {
  id: LocalId;
  time: DurationOrSpan;
}

interface EntryBreaks {
  allowBreakTimeDurationsOnly: boolean;
  allowMultipleBreaks: boolean;
  timeEntry: { breaks: readonly SavedBreak[] | null } | null;
}

/** The saved breaks as the form shows them. */
export function parseGraphQLBreak({
  allowBreakTimeDurationsOnly,
  allowMultipleBreaks,
  timeEntry,
}: EntryBreaks): SavedBreakTime[] {
  const breaks = timeEntry?.breaks ?? [];
  const shown: SavedBreakTime[] = [];
  for (const saved of breaks) {
    const id = LocalId.existing({ id: saved.id });
    if (allowBreakTimeDurationsOnly) return [{ id, time: { type: 'duration', minutes: savedBreakMinutes(saved) } }];
    const start = minutesOfDay(saved.effectiveStart);
    const end = minutesOfDay(saved.effectiveEnd);
    if (start === undefined || end === undefined) continue;
    shown.push({ id, time: { type: 'span', start, end } });
    if (!allowMultipleBreaks) break;
  }
  return shown;
}
