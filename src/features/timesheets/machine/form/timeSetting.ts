/*
 * Finds the rules for entering the time of one entry. It first settles whether the entry is a
 * substitute's assignment, then takes the substitute's setting or the contract of the position
 * that the entry has now. Edits in the day form come before what is saved or scheduled, so
 * choosing another position can switch the rules as well.
 */
import { TimeTrackingAutoFillTimesheet } from '#/core/api/schema.generated';
import { rememberEach } from '#/core/utils/remember';
import type { EditedDay, FocusedState, TimesheetUser } from '../TimesheetV2State';
import type { EntryId, LocalId, Table } from './DayForm';

type Present<Value> = NonNullable<Value>;
export type EffectivePosition = Present<Present<Present<TimesheetUser['employee']>['effectivePositions']>[number]>;

/** The positions whose time is tracked, by id. */
export const getEffectivePositions = ({ timesheetUser }: { timesheetUser: TimesheetUser }) =>
  trackedPositions(timesheetUser);

/**
 * A null position or one without tracked time is left out, and a user without an employee gives an
 * empty table. Keys that are whole numbers are listed in ascending order, whatever order the
 * server sends.
 */
const trackedPositions = rememberEach(
  ({ employee }: TimesheetUser): Table<EffectivePosition> =>
    Object.fromEntries(
      (employee?.effectivePositions ?? []).flatMap((position) =>
        position?.timeIsTracked ? [[position.id, position]] : [],
      ),
    ),
);

/** How the time of an entry is entered. */
export interface EntryTimeSetting {
  allowMultipleBreaks: boolean;
  /** Breaks are entered as durations. */
  allowBreakTimeDurationsOnly: boolean;
  /** The time is entered as a duration. */
  allowTimeDurationsOnly: boolean;
  autoFillTimesheet: TimeTrackingAutoFillTimesheet | null;
}

const noRules: EntryTimeSetting = {
  allowMultipleBreaks: false,
  allowBreakTimeDurationsOnly: false,
  allowTimeDurationsOnly: false,
  autoFillTimesheet: TimeTrackingAutoFillTimesheet.None,
};

export const findShift = ({ view }: Pick<FocusedState, 'view'>, shiftId: string) =>
  view.day.scheduleDate?.shifts?.find(({ id }) => id === shiftId);
export const findSavedEntry = ({ view }: Pick<FocusedState, 'view'>, entryId: string) =>
  view.day.timeEntries.find(({ id }) => id === entryId);

export function getCurrentPositionId(state: EditedDay, entryId: EntryId | LocalId): string | undefined {
  const { changed, projected, added } = state.dayForm;
  switch (entryId.type) {
    case 'existing': {
      const own = changed[entryId.id]?.positionInformation?.positionId;
      return own ?? findSavedEntry(state, entryId.id)?.timeEntry?.positionId ?? undefined;
    }
    case 'projected': {
      const own = projected[entryId.shiftId]?.positionInformation;
      // An `editable` edit decides even while it holds no position, and the shift isn't asked
      // then. Without one, the scheduled position counts.
      const { positionId } = own?.type === 'editable' ? own : (findShift(state, entryId.shiftId) ?? {});
      return positionId ?? undefined;
    }
    case 'new':
      return added[entryId.uuid]?.positionInformation?.positionId ?? undefined;
  }
}

/** Whether it is a substitute's assignment; nothing when the day doesn't hold it. */
function isAssignment(state: EditedDay, entryId: EntryId | LocalId) {
  switch (entryId.type) {
    case 'existing': {
      const saved = findSavedEntry(state, entryId.id);
      // `undefined` means that the entry wasn't found, `false` that it was and is no assignment.
      // `getTimeSetting` stops at the first and goes on to the contract with the second.
      return saved && Boolean(saved.timeEntry?.vacancyDetailId);
    }
    case 'projected': {
      const shift = findShift(state, entryId.shiftId);
      return shift && Boolean(shift.vacancyDetailId);
    }
    case 'new':
      return false;
  }
}

/** The rules of the substitute's setting for an assignment, else those of the position's contract. */
export function getTimeSetting(state: EditedDay, entryId: EntryId | LocalId): EntryTimeSetting {
  const isOfSubstitute = isAssignment(state, entryId);
  if (isOfSubstitute === undefined) return noRules;
  const setting = isOfSubstitute
    ? state.timesheetUser.substitute?.substituteSetting?.timeSetting
    : getEffectivePositions(state)[getCurrentPositionId(state, entryId) ?? '']?.contract;
  // Auto-fill is overwritten here, so a contract with FULL_AUTO comes back as None. Whoever needs
  // the real level has to read the contract itself.
  return setting ? { ...setting, autoFillTimesheet: TimeTrackingAutoFillTimesheet.None } : noRules;
}
