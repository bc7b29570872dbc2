/** A time of day, or a duration, as somebody types it. */
export interface SpanInputTime {
  /** 1 to 12 for a time of day, 0 and up for a duration. */
  hours?: string;
  minutes?: string;
  /** Not for durations. */
  tod?: 'AM' | 'PM';
}

/** In minutes, from midnight for a time of day; nothing until all is typed. */
export function readTimeInput({ hours, minutes, tod }: SpanInputTime, isDuration: boolean): number | undefined {
  if (!hours || !minutes || !tod) return undefined;
  const [hour, minute] = [Number.parseInt(hours, 10), Number.parseInt(minutes, 10)];
  // From 13 on, the hour is that of a clock with 24, whichever half of the day is chosen.
  if (isDuration || hour > 12) return hour * 60 + minute;
  return ((hour % 12) + (tod === 'PM' ? 12 : 0)) * 60 + minute;
}

/** In which half of the day a time lies nearer; while no hour is typed, the half stays. */
export function findNearerHalf({ hours, minutes, tod }: SpanInputTime, distance: (minutes: number) => number) {
  const read = (half: 'AM' | 'PM') => readTimeInput({ hours, minutes: minutes || '0', tod: half }, false);
  const [morning, afternoon] = [read('AM'), read('PM')];
  if (morning === undefined || afternoon === undefined) return tod;
  return distance(afternoon) < distance(morning) ? 'PM' : 'AM';
}

/** Whether a field for numbers below `limit` takes what was typed. Some numeric keyboards have a minus and a point. */
export const isTimePart = (text: string, limit: number) => /^\d*$/.test(text) && Number(text) < limit;

/** What the fields show for a time of day. */
export const minutesToSpanInputTime = ({ minutesFromMidnight }: { minutesFromMidnight: number }): SpanInputTime => {
  const hour = Math.floor(minutesFromMidnight / 60);
  return {
    hours: String(hour % 12 || 12),
    minutes: String(minutesFromMidnight % 60).padStart(2, '0'),
    tod: hour % 24 >= 12 ? 'PM' : 'AM',
  };
};
