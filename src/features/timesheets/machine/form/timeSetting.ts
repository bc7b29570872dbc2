import { TimeTrackingAutoFillTimesheet } from '#/core/api/schema.generated';
import { rememberEach } from '#/core/utils/remember';
import type { EditedDay, FocusedState, TimesheetUser } from '../TimesheetV2State';
import type { EntryId, LocalId, Table } from './DayForm';

type Present<Value> = NonNullable<Value>;
export type EffectivePosition = Present<Present<Present<TimesheetUser['employee']>['effectivePositions']>[number]>;

/** The positions whose time is tracked, by id. */
export const getEffectivePositions = ({ timesheetUser }: { timesheetUser: TimesheetUser }) =>
  trackedPositions(timesheetUser);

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

export const noRules: EntryTimeSetting = {
  allowMultipleBreaks: false,
  allowBreakTimeDurationsOnly: false,
  allowTimeDurationsOnly: false,
  autoFillTimesheet: TimeTrackingAutoFillTimesheet.None,
};

interface Work {
  positionId?: string | null;
  /** Set for a substitute's assignment. */
  vacancyDetailId?: string | null;
}

/** The rules of the substitute's setting for an assignment, else those of the position's contract. */
export const getWorkSetting = (state: Pick<FocusedState, 'timesheetUser'>, { positionId, vacancyDetailId }: Work) =>
  vacancyDetailId
    ? state.timesheetUser.substitute?.substituteSetting?.timeSetting
    : getEffectivePositions(state)[positionId ?? '']?.contract;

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
      const { positionId } = own?.type === 'editable' ? own : (findShift(state, entryId.shiftId) ?? {});
      return positionId ?? undefined;
    }
    case 'new':
      return added[entryId.uuid]?.positionInformation?.positionId ?? undefined;
  }
}

function findWork(state: EditedDay, entryId: EntryId | LocalId): Pick<Work, 'vacancyDetailId'> | undefined {
  switch (entryId.type) {
    case 'existing': {
      const saved = findSavedEntry(state, entryId.id);
      return saved && { vacancyDetailId: saved.timeEntry?.vacancyDetailId };
    }
    case 'projected':
      return findShift(state, entryId.shiftId);
    case 'new':
      return {};
  }
}

export function getTimeSetting(state: EditedDay, entryId: EntryId | LocalId): EntryTimeSetting {
  const work = findWork(state, entryId);
  const setting =
    work &&
    getWorkSetting(state, {
      positionId: getCurrentPositionId(state, entryId),
      vacancyDetailId: work.vacancyDetailId,
    });
  return setting ? { ...setting, autoFillTimesheet: TimeTrackingAutoFillTimesheet.None } : noRules;
}
