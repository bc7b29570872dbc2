interface Details {
  location: string;
  /** UTC, as `toISOString` writes it. */
  startDate: string;
  endDate: string;
  alarms: { date: string }[];
  /** The event's text in the iOS look, and in the Android look. */
  notes?: string;
  description?: string;
}

export interface CalendarEvent {
  title: string;
  settings: Details & { calendarId: string };
}

export type StoredEvent = Details & { id: string; title: string; calendar: { id: string } };

/** What the event says below its title. */
export const textOf = ({ notes, description }: Pick<Details, 'notes' | 'description'>) => notes ?? description ?? '';
