/*
 * Applies edits to a day's planned hours and returns a new state, leaving the given one untouched.
 * An entry edit merges one field into a position's entry, while a toggle changes the entry and the
 * list of removed positions together.
 */
import type {
  AbsencePlannedHours,
  AbsencePlannedHoursAction,
  AbsencePlannedHoursEntry,
  AbsencePlannedHoursEntryAction,
} from './AbsencePlannedHours';

function changeEntry(entry: AbsencePlannedHoursEntry, action: AbsencePlannedHoursEntryAction) {
  switch (action.type) {
    case 'setStartTime':
      return { ...entry, startTime: action.payload };
    case 'setEndTime':
      return { ...entry, endTime: action.payload };
    case 'setLocationId':
      return { ...entry, locationId: action.payload };
  }
}

/** An edit of a day's planned hours. A position that is switched off and on again has to be filled in anew. */
export function absencePlannedHoursReducer(
  { entries, removedPositionIds }: AbsencePlannedHours,
  action: AbsencePlannedHoursAction,
): AbsencePlannedHours {
  const { positionId } = action;
  const entry = entries[positionId];
  // A position without an entry starts from an empty one. The removed list is passed on as it is,
  // so filling in hours never switches a position on.
  if (action.type === 'entryAction') {
    return { entries: { ...entries, [positionId]: changeEntry(entry ?? {}, action.action) }, removedPositionIds };
  }
  // Switching off keeps the key with undefined, and switching on again puts {} there, so the
  // former hours don't return.
  return {
    entries: { ...entries, [positionId]: entry ? undefined : {} },
    removedPositionIds: removedPositionIds.includes(positionId)
      ? removedPositionIds.filter((id) => id !== positionId)
      : [...removedPositionIds, positionId],
  };
}
