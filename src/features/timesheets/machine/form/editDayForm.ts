import { Option } from '../Option';
import type { DayFormState } from '../TimesheetV2State';
import { addBreak, removeBreak } from './breaks';
import {
  type DayForm,
  type EntryId,
  type LocalId,
  newLocalId,
  PartialDurationOrSpan,
  type ProjectedEntry,
} from './DayForm';
import { showShiftEntries } from './getEntryIds';
import { drop, modifyBreak, modifyForm, modifyFormTime, projectShift } from './modifyForm';
import { getDay, getDefaultPositionInformation, getPositionsOfDay, selectJob, selectPosition } from './positions';
import { quickFill } from './quickFill';

type Part = 'start' | 'end';

const setPart =
  (part: Part, minutes: number) =>
  (time = PartialDurationOrSpan.span() as PartialDurationOrSpan): Option<PartialDurationOrSpan> =>
    time.type === 'duration' || time[part] === minutes
      ? Option.none()
      : Option.some({ value: { ...time, [part]: minutes } });

const setMinutes =
  (minutes: number | undefined) =>
  (time?: PartialDurationOrSpan): Option<PartialDurationOrSpan> =>
    time?.type === 'span' || time?.minutes === minutes
      ? Option.none()
      : Option.some({ value: PartialDurationOrSpan.duration({ minutes }) });

function addEntry(state: DayFormState): DayFormState {
  const { dayForm, view } = state;
  const [position] = getPositionsOfDay(state);
  // Beside a new entry, the day lists only those shifts that the form holds.
  const shifts = showShiftEntries(state) ? (view.day.scheduleDate?.shifts ?? []) : [];
  const taken = shifts
    .filter(({ id }) => !dayForm.projected[id])
    .map(({ id }): [string, ProjectedEntry] => [id, projectShift(state, id)]);
  const entry = { positionInformation: getDefaultPositionInformation(getDay(state), position), breaks: {} };
  return withForm(state, {
    projected: taken.length > 0 ? { ...dayForm.projected, ...Object.fromEntries(taken) } : dayForm.projected,
    added: { ...dayForm.added, [newLocalId()]: entry },
  });
}

const withForm = (state: DayFormState, edited: Partial<DayForm>): DayFormState => ({
  ...state,
  dayForm: { ...state.dayForm, ...edited },
});

function removeEntry(state: DayFormState, entryId: EntryId): DayFormState {
  const { projected } = state.dayForm;
  if (entryId.type === 'projected') {
    const { shiftId } = entryId;
    return projected[shiftId] ? withForm(state, { projected: drop(projected, shiftId) }) : state;
  }
  return modifyForm(state, entryId, {
    changedFn: ({ deletedIds, changed, id }) =>
      deletedIds.includes(id)
        ? Option.none()
        : Option.some({ value: { deletedIds: [...deletedIds, id], changed: drop(changed, id) } }),
    projectedFn: Option.none,
    addedFn: ({ added, uuid }) => Option.some({ value: drop(added, uuid) }),
  });
}

type OfEntry = { entryId: EntryId };
type OfBreak = OfEntry & { breakId: LocalId };

/** What each edit makes of the form. One that doesn't apply leaves the very same state. */
export const editDayForm = {
  quickFill,
  addEntry,
  removeEntry: (state: DayFormState, { entryId }: OfEntry) => removeEntry(state, entryId),
  setStartTime: (state: DayFormState, { entryId, startTime }: OfEntry & { startTime: number }) =>
    modifyFormTime(state, entryId, setPart('start', startTime)),
  setEndTime: (state: DayFormState, { entryId, endTime }: OfEntry & { endTime: number }) =>
    modifyFormTime(state, entryId, setPart('end', endTime)),
  setTimeDuration: (state: DayFormState, { entryId, duration }: OfEntry & { duration: number | undefined }) =>
    modifyFormTime(state, entryId, setMinutes(duration)),
  selectPosition: (state: DayFormState, given: OfEntry & { positionId: string }) => selectPosition(state, given),
  selectJob: (state: DayFormState, given: OfEntry & { jobId: string }) => selectJob(state, given),
  addBreak,
  removeBreak,
  setBreakStartTime: (state: DayFormState, { entryId, breakId, startTime }: OfBreak & { startTime: number }) =>
    modifyBreak(state, entryId, breakId, setPart('start', startTime)),
  setBreakEndTime: (state: DayFormState, { entryId, breakId, endTime }: OfBreak & { endTime: number }) =>
    modifyBreak(state, entryId, breakId, setPart('end', endTime)),
  setBreakTimeDuration: (
    state: DayFormState,
    { entryId, breakId, duration }: OfBreak & { duration: number | undefined },
  ) =>
    modifyBreak(state, entryId, breakId, (time) =>
      time.type === 'span'
        ? Option.none()
        : Option.some({ value: PartialDurationOrSpan.duration({ minutes: duration }) }),
    ),
};
