/*
 * Keeps the settings of the calendar mirror and the records of written events in one Redux slice.
 * The record actions are created here, the settings actions come from the store, and one reducer
 * handles both. Records are merged by day and calendar but removed by assignment, so a removal can
 * take more than its caller means to drop. addCalendarEvents therefore removes first and then
 * saves again the records that should stay.
 */
import {
  type DeviceCalendar,
  SET_AVAILABLE_CALENDARS,
  SET_CALENDAR_ACCESS_GRANTED,
  SET_REMINDER_CALENDAR_VALUE,
  SET_SELECTED_CALENDAR,
  type setAvailableCalendars,
  type setCalendarAccessGranted,
  type setReminderCalendarValue,
  type setSelectedCalendar,
} from '#/core/store/actions';

/**
 * Adds the slice to the store's type by declaration merging. This has no effect at run time: the
 * reducer must be mounted under the same key, `calendar`.
 */
declare module '#/core/store/rootState' {
  interface RootState {
    calendar: CalendarState;
  }
}

/** The assignments' mirror in the phone's calendar: how the person wants it, and what has been written. */
export interface CalendarState {
  savedCalendarEvents: SavedCalendarEvent[];
  /** The person wants it, and the phone allowed it then. */
  isCalendarAccessGranted: boolean;
  availableCalendars: DeviceCalendar[];
  /** Empty until the person has chosen one. */
  selectedCalendarId?: string;
  reminderValue: string;
}

/** An event that the app wrote into the phone's calendar for one day of an assignment. */
export interface SavedCalendarEvent {
  /**
   * The id that saveEvent returned for the event in the phone's calendar.
   */
  eventId: string;
  /**
   * May change while `id` stays the same, when a day is given back under a new assignment.
   */
  assignmentId: string;
  calendarId: string;
  /**
   * The id of the assignment's day, not of the event. Together with `calendarId` it identifies the
   * record.
   */
  id: string;
}

/**
 * Without `as const` the `type` of the created action would widen to string, and the reducer's
 * switch could no longer tell the payloads apart.
 */
export const SAVE_CALENDAR_EVENTS_IDS = 'SAVE_CALENDAR_EVENTS_IDS' as const;
export const saveCalendarEventsIds = (payload: SavedCalendarEvent[]) => ({ type: SAVE_CALENDAR_EVENTS_IDS, payload });

export const REMOVE_CALENDAR_EVENT_ID = 'REMOVE_CALENDAR_EVENT_ID' as const;
export const removeCalendarEventId = (payload: Pick<SavedCalendarEvent, 'assignmentId'>) => ({
  type: REMOVE_CALENDAR_EVENT_ID,
  payload,
});

export const REMOVE_CALENDAR_EVENT_IDS = 'REMOVE_CALENDAR_EVENT_IDS' as const;
/**
 * Whole records fit the payload too, but only their `assignmentId` is read.
 */
export const removeCalendarEventIds = (payload: Pick<SavedCalendarEvent, 'assignmentId'>[]) => ({
  type: REMOVE_CALENDAR_EVENT_IDS,
  payload,
});

type CalendarAction = ReturnType<
  | typeof saveCalendarEventsIds
  | typeof removeCalendarEventId
  | typeof removeCalendarEventIds
  | typeof setCalendarAccessGranted
  | typeof setAvailableCalendars
  | typeof setSelectedCalendar
  | typeof setReminderCalendarValue
>;

const initialState: CalendarState = {
  savedCalendarEvents: [],
  isCalendarAccessGranted: false,
  availableCalendars: [],
  selectedCalendarId: '',
  reminderValue: 'none',
};

export const calendarReducer = (state: CalendarState = initialState, action: CalendarAction): CalendarState => {
  switch (action.type) {
    case SAVE_CALENDAR_EVENTS_IDS:
      return { ...state, savedCalendarEvents: merge(state.savedCalendarEvents, action.payload) };
    case REMOVE_CALENDAR_EVENT_ID:
      return { ...state, savedCalendarEvents: without(state.savedCalendarEvents, [action.payload]) };
    case REMOVE_CALENDAR_EVENT_IDS:
      return { ...state, savedCalendarEvents: without(state.savedCalendarEvents, action.payload) };
    case SET_CALENDAR_ACCESS_GRANTED:
      return { ...state, isCalendarAccessGranted: action.payload };
    case SET_AVAILABLE_CALENDARS: {
      const { calendars, updateSelectedCalendar } = action;
      const selectedCalendarId = state.selectedCalendarId ?? (updateSelectedCalendar ? calendars[0]?.id : undefined);
      return { ...state, availableCalendars: calendars, selectedCalendarId };
    }
    case SET_SELECTED_CALENDAR:
      return { ...state, selectedCalendarId: action.payload };
    case SET_REMINDER_CALENDAR_VALUE:
      return { ...state, reminderValue: action.payload };
    // The same object goes back for a foreign action, so whoever compares references sees no
    // change.
    default:
      return state;
  }
};

/** There is one record for a day in each calendar. */
const keyOf = ({ id, calendarId }: SavedCalendarEvent) => `${id} ${calendarId}`;

/**
 * A saved record replaces the stored one with the same key in its place, and new ones go to the
 * end. Among saved records with equal keys the first wins. addCalendarEvents relies on that: it
 * lists freshly written records before the old ones it keeps, and both may name the same day.
 */
function merge(stored: SavedCalendarEvent[], saved: SavedCalendarEvent[]) {
  const added = new Map<string, SavedCalendarEvent>();
  for (const record of saved) if (!added.has(keyOf(record))) added.set(keyOf(record), record);
  const kept = stored.map((record) => added.get(keyOf(record)) ?? record);
  // Runs after `kept` has taken its replacements; what remains in `added` is new and is appended.
  for (const record of stored) added.delete(keyOf(record));
  return [...kept, ...added.values()];
}

/** A day's record goes with those of its whole assignment, in every calendar. */
function without(stored: SavedCalendarEvent[], removed: Pick<SavedCalendarEvent, 'assignmentId'>[]) {
  const assignmentIds = new Set(removed.map(({ assignmentId }) => assignmentId));
  return stored.filter(({ assignmentId }) => !assignmentIds.has(assignmentId));
}
