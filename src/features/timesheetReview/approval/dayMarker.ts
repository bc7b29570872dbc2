import { CalendarDayType } from '#/core/api/schema.generated';

interface EntryFacts {
  hasWarnings: boolean;
  absenceId?: string | null;
  calendarDayTypeId?: CalendarDayType | null;
}

export type DayMarker = 'warning' | 'absence' | 'cancelled' | 'fine';

/** What stands beside a day's hours: the first of these that any of its entries has. */
export function getDayMarker(entries: readonly EntryFacts[]): DayMarker {
  if (entries.some(({ hasWarnings }) => hasWarnings)) return 'warning';
  if (entries.some(({ absenceId }) => absenceId)) return 'absence';
  if (entries.some(({ calendarDayTypeId }) => calendarDayTypeId === CalendarDayType.CancelledDay)) return 'cancelled';
  return 'fine';
}
