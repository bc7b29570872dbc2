/*
 * Builds what a page shows of one entry of the open day: its time, breaks, position names, comment
 * count and permissions. selectEntry cuts the day form down to the part about that entry and
 * passes it to a selector kept for that entry's id. That selector rebuilds a form holding this
 * entry alone and has it described as new, projected or existing. Values entered in the form come
 * before saved or scheduled ones. The remaining selectors give picker options, what was saved
 * meanwhile, and the days that a span over midnight touches.
 */
import { addDays } from 'date-fns';
import type { RootState } from '#/core/store/rootState';
import { readDate, toISODateString } from '#/core/time/dates';
import { DAY_MINUTES, minutesSinceMidnight } from '#/core/time/minutesOfSpan';
import { rememberLast, rememberRecent } from '#/core/utils/remember';
import { truthy } from '#/core/utils/typing';
import {
  Connection,
  type DayForm,
  type EntryChanges,
  type EntryId,
  emptyDayForm,
  LocalId,
  type NewEntry,
  PartialDurationOrSpan,
  type PositionInformation,
  type ProjectedEntry,
  type Table,
} from '../form/DayForm';
import { placeEntry, placeSpan } from '../form/placeSpan';
import { getDay, getPositionsOfDay } from '../form/positions';
import { getSavedBreaks } from '../form/savedBreaks';
import {
  type EntryTimeSetting,
  findSavedEntry,
  findShift,
  getEffectivePositions,
  getTimeSetting,
} from '../form/timeSetting';
import { getSavedTime } from '../form/times';
import { isWithin } from '../payPeriod';
import type { EditedDay, FocusedState, TimeEntryView, TimesheetShift, TimesheetUser } from '../TimesheetV2State';
import { countComments } from './overview';
import type { EditingPermissions, EntryDetails, PickerOption, PositionInformationNames } from './records';
import { selectCanEditTimeEntry } from './rights';
import { selectFocusedTimesheet } from './states';
import { assignmentKey, makeSnapFunction, selectValidTimes } from './validTimes';

type Id = string | null | undefined;

/**
 * The dates of the job itself are tested against the open day, so a job can be missing here
 * although the entry names it and the position still has it on other days.
 */
const findEffectiveJob = (state: EditedDay, positionId: Id, jobId: Id) =>
  getEffectivePositions(state)[positionId ?? '']?.effectivePositionJobs?.find(
    (one) => one?.job && one.job.id === jobId && isWithin(getDay(state), one),
  );

/** The main job is called like the position. */
function nameJob(state: EditedDay, positionId: Id, jobId: Id, otherwise?: string | null) {
  // The job may be undefined when it isn't effective on the open day; the name passed in then
  // still serves.
  const job = findEffectiveJob(state, positionId, jobId);
  const title = job?.isPrimary ? getEffectivePositions(state)[positionId ?? '']?.title : undefined;
  // The first value that isn't null or undefined wins: the position's title for a primary job,
  // then the name passed in, then the job's own name. A primary job "Grade 4" of a position titled
  // "Teacher" is shown as "Teacher".
  return title ?? otherwise ?? job?.job?.name ?? '';
}

/**
 * Works for the open day only. The key is a position id or, for assignments, the shared
 * assignmentKey; without valid times under it, all three functions are made from undefined.
 */
function snapFunctions({ view }: EditedDay, key: string) {
  const valid = selectValidTimes(view.restOfView).get(view.day.date)?.get(key);
  return {
    snapDuration: makeSnapFunction(valid?.validDurations),
    snapStartTime: makeSnapFunction(valid?.validStartTimeMinutes),
    snapEndTime: makeSnapFunction(valid?.validEndTimeMinutes),
  };
}

/**
 * Names a choice that exists only as ids, so every name is looked up in the effective positions
 * and stays empty where nothing matches. The job id is taken from the job that was found, not from
 * the choice: a job that isn't effective on the open day yields an empty id.
 */
const nameChosenPosition = (
  state: EditedDay,
  { positionId, locationId, jobId }: PositionInformation,
  isAssignment: boolean,
): PositionInformationNames => {
  const position = getEffectivePositions(state)[positionId ?? ''];
  return {
    positionId: positionId ?? '',
    positionName: position?.positionType?.name ?? '',
    locationName: position?.locations?.find((location) => location?.id === locationId)?.name ?? '',
    job: {
      id: findEffectiveJob(state, positionId, jobId)?.job?.id ?? '',
      name: nameJob(state, positionId, jobId),
    },
    ...snapFunctions(state, isAssignment ? assignmentKey : (positionId ?? '')),
  };
};

/**
 * A choice made in the form comes before the saved position. Undefined means that there is
 * neither, as for a new entry without a position.
 */
export function getPositionInformationNames(
  state: EditedDay,
  saved: TimeEntryView['timeEntry'] | undefined,
  changes: PositionInformation | undefined,
): PositionInformationNames | undefined {
  // Read from the saved entry even when the form has changes, because it decides under which key
  // the valid times are found.
  const isAssignment = Boolean(saved?.vacancyDetailId);
  if (changes) return nameChosenPosition(state, changes, isAssignment);
  if (!saved) return undefined;
  // The saved entry brings its own names for position and location, so they show even when the
  // position isn't among the effective ones. Only a primary job's title is looked up.
  const { positionId, position, locationName, jobId, jobName } = saved;
  return {
    positionId: positionId ?? '',
    positionName: position?.positionType?.name ?? '',
    locationName: locationName ?? '',
    job: { id: jobId ?? '', name: nameJob(state, positionId, jobId, jobName ?? '') },
    ...snapFunctions(state, isAssignment ? assignmentKey : (positionId ?? '')),
  };
}

/**
 * An entry without a time still gets an empty value of the kind its setting asks for, so that the
 * page knows whether to ask for a duration or for start and end.
 */
const emptyTime = ({ allowTimeDurationsOnly }: EntryTimeSetting) =>
  allowTimeDurationsOnly ? PartialDurationOrSpan.duration() : PartialDurationOrSpan.span();

/**
 * The table's keys are the uuids of breaks entered here, and each becomes the id of its break.
 */
const listNewBreaks = (breaks: Table<PartialDurationOrSpan> = {}) =>
  Object.entries(breaks).map(([uuid, time]) => ({ id: LocalId.new({ uuid }), time }));
const countNewComments = (entry: NewEntry | ProjectedEntry | undefined) => Object.keys(entry?.comments ?? {}).length;
/**
 * A missing time gives undefined and not 0, which would mean midnight.
 */
const minutesOf = (time: Id) => (time ? minutesSinceMidnight(time) : undefined);
const scheduledTimes = (shift: TimesheetShift | undefined) => ({
  defaultStart: minutesOf(shift?.startTimeLocal),
  defaultEnd: minutesOf(shift?.endTimeLocal),
});

/**
 * The starting point for the describers, which spread it first and then overwrite what is closed.
 * A new entry keeps it unchanged.
 */
const everything: EditingPermissions = { time: true, breaks: true, positionInfo: true, comments: true, delete: true };

type Of<Type> = Extract<EntryId, { type: Type }>;

/**
 * Takes no right to edit, unlike the two other describers, since canEditTimeEntry answers true for
 * each new entry. Undefined means that the form no longer holds the uuid.
 */
function describeNew(state: EditedDay, id: Of<'new'>): EntryDetails | undefined {
  const entry = state.dayForm.added[id.uuid];
  if (!entry) return undefined;
  const setting = getTimeSetting(state, id);
  return {
    id,
    time: entry.time ?? emptyTime(setting),
    positionInformation: getPositionInformationNames(state, undefined, entry.positionInformation),
    breaks: listNewBreaks(entry.breaks),
    allowMultipleBreaks: setting.allowMultipleBreaks,
    commentCount: countNewComments(entry),
    editingPermissions: everything,
  };
}

/**
 * The names come from the shift itself. For an assignment the job is left out altogether, not
 * given as an empty one, because spreading false adds no property.
 */
function nameShiftPosition(state: EditedDay, shift: TimesheetShift): PositionInformationNames {
  const { positionId, positionTypeName, locationName, jobId, vacancyDetailId } = shift;
  return {
    positionId: positionId ?? '',
    positionName: positionTypeName ?? '',
    locationName: locationName ?? '',
    ...(!vacancyDetailId && { job: { id: jobId ?? '', name: nameJob(state, positionId, jobId) } }),
    ...snapFunctions(state, vacancyDetailId ? assignmentKey : (positionId ?? '')),
  };
}

/**
 * Describes a scheduled shift, whether or not something is entered for it. Without a record in the
 * form the time is empty and the scheduled times are only offered as defaults; undefined is
 * returned only when the shift isn't found.
 */
function describeProjected(state: EditedDay, id: Of<'projected'>, mayEdit: boolean): EntryDetails | undefined {
  const shift = findShift(state, id.shiftId);
  if (!shift) return undefined;
  const entry = state.dayForm.projected[id.shiftId];
  const setting = getTimeSetting(state, id);
  const { assignmentId, vacancyDetailId } = shift;
  // Only a choice of the type "editable" replaces the position of the shift; with any other type,
  // or none, the shift names it.
  const chosen = entry?.positionInformation;
  // Without the right to edit, time, breaks and position close but comments and delete stay open.
  // With it, the position still can't be changed when the shift belongs to an assignment.
  return {
    id,
    attachedTo: assignmentId ? Connection.assignment({ id: assignmentId, detailId: vacancyDetailId ?? '' }) : undefined,
    time: entry?.time ?? emptyTime(setting),
    ...scheduledTimes(shift),
    positionInformation:
      chosen?.type === 'editable'
        ? nameChosenPosition(state, chosen, Boolean(vacancyDetailId))
        : nameShiftPosition(state, shift),
    breaks: listNewBreaks(entry?.breaks),
    allowMultipleBreaks: setting.allowMultipleBreaks,
    commentCount: countNewComments(entry),
    editingPermissions: {
      ...everything,
      ...(mayEdit ? { positionInfo: !vacancyDetailId } : { time: false, breaks: false, positionInfo: false }),
    },
  };
}

/**
 * The assignment is tested first, so an entry with both a vacancy detail and an absence is
 * attached to the assignment.
 */
function getExistingAttachedTo({ timeEntry }: TimeEntryView) {
  const { vacancyDetailId, assignmentId, absenceId, absenceReasonUsages } = timeEntry ?? {};
  if (vacancyDetailId) return Connection.assignment({ id: assignmentId ?? '', detailId: vacancyDetailId });
  if (!absenceId) return undefined;
  // The empty array makes flatMap drop a usage without a reason name: "Sick" and null become just
  // "Sick".
  const reasons = (absenceReasonUsages ?? []).flatMap((usage) => usage.absenceReason?.name || []);
  return Connection.absence({ id: absenceId, reasons });
}

/**
 * Breaks added in the form come first, then the saved ones, which getSavedBreaks reads together
 * with the same changes.
 */
const changeBreaks = (
  saved: TimeEntryView,
  setting: EntryTimeSetting,
  changes: EntryChanges['breaks'],
): EntryDetails['breaks'] => [...Object.values(changes?.added ?? {}), ...getSavedBreaks(saved, setting, changes)];

/**
 * An entry marked as deleted in the form is treated like one that isn't there, although it is
 * still saved.
 */
function describeExisting(state: EditedDay, id: Of<'existing'>, mayEdit: boolean): EntryDetails | undefined {
  const saved = findSavedEntry(state, id.id);
  if (!saved || state.dayForm.deletedIds.includes(id.id)) return undefined;
  const { timeEntry } = saved;
  // Only the first shift counts, both for the default times and for closing the position.
  const shift = saved.shifts?.[0];
  const setting = getTimeSetting(state, id);
  const attachedTo = getExistingAttachedTo(saved);
  // Fixed means that neither time nor breaks can be edited. This holds for absences, and for
  // entries saved as a plain duration where the setting now asks for start and end: 120 specified
  // minutes can't be turned into a span, but stay editable where only durations are allowed.
  const isTimeFixed =
    attachedTo?.type === 'absence' || (!setting.allowTimeDurationsOnly && Boolean(timeEntry?.userSpecifiedDuration));
  // An entry that may not be changed shows no changes either.
  const changes = mayEdit ? state.dayForm.changed[id.id] : undefined;
  // Changes win field by field, so an entry with only new breaks keeps its saved time. The status
  // is left out as soon as there are changes. Without the right to edit, commenting is all that
  // stays open.
  return {
    id,
    attachedTo,
    time: changes?.time ?? getSavedTime(saved, setting),
    ...scheduledTimes(shift),
    positionInformation: getPositionInformationNames(state, timeEntry, changes?.positionInformation),
    breaks: changeBreaks(saved, setting, changes?.breaks),
    allowMultipleBreaks: setting.allowMultipleBreaks,
    commentCount: countComments(timeEntry?.notes ?? [], state.commentQueue, id.id),
    ...(!changes && { status: timeEntry?.status ?? undefined }),
    editingPermissions: mayEdit
      ? { ...everything, time: !isTimeFixed, breaks: !isTimeFixed, positionInfo: !shift?.vacancyDetailId }
      : { time: false, breaks: false, positionInfo: false, comments: true, delete: false },
  };
}

function describeEntry(day: EditedDay, id: EntryId, mayEdit: boolean) {
  switch (id.type) {
    case 'new':
      return describeNew(day, id);
    case 'projected':
      return describeProjected(day, id, mayEdit);
    case 'existing':
      return describeExisting(day, id, mayEdit);
  }
}

/** The form as far as it is about one entry: its tables hold nothing else. */
function formOf({ deletedIds, changed, projected, added }: DayForm, entryId: EntryId) {
  // Only saved entries can stand in deletedIds, so the other two kinds answer false. The table's
  // name is returned so that the record can be put back in the same place of another form.
  switch (entryId.type) {
    case 'existing':
      return {
        table: 'changed',
        id: entryId.id,
        record: changed[entryId.id],
        isDeleted: deletedIds.includes(entryId.id),
      };
    case 'projected':
      return { table: 'projected', id: entryId.shiftId, record: projected[entryId.shiftId], isDeleted: false };
    case 'new':
      return { table: 'added', id: entryId.uuid, record: added[entryId.uuid], isDeleted: false };
  }
}

/** Each entry stays the very same record while others are edited, however many a day has. */
const entrySelector = rememberRecent(200, (key: string) => {
  // The id travels as JSON because the selectors are kept by a string: two equal ids built
  // separately lead to the same one, which two objects would not.
  const entryId: EntryId = JSON.parse(key);
  // The arguments are just the parts of the state that a description reads. The whole day form is
  // kept out, since editing any other entry would replace it.
  return rememberLast(
    (
      view: FocusedState['view'],
      timesheetUser: FocusedState['timesheetUser'],
      commentQueue: FocusedState['commentQueue'],
      canEdit: (entryId: EntryId) => boolean,
      record: ReturnType<typeof formOf>['record'],
      isDeleted: boolean,
    ) => {
      // The empty form is enough here, as only the table's name and the id are wanted.
      const { table, id } = formOf(emptyDayForm, entryId);
      // Puts the record back where the describers look for it. For the changed entry "a" this
      // gives changed: { a: record } and no deletedIds; without a record the tables stay empty.
      const dayForm = {
        ...emptyDayForm,
        ...(record && { [table]: { [id]: record } }),
        deletedIds: isDeleted ? [id] : [],
      };
      return describeEntry({ view, timesheetUser, commentQueue, dayForm }, entryId, canEdit(entryId));
    },
  );
});

/** Nothing when the entry is no longer there. */
export function selectEntry(root: RootState, entryId: EntryId): EntryDetails | undefined {
  const { view, timesheetUser, commentQueue, dayForm } = selectFocusedTimesheet(root);
  const { record, isDeleted } = formOf(dayForm, entryId);
  const select = entrySelector(JSON.stringify(entryId));
  return select(view, timesheetUser, commentQueue, selectCanEditTimeEntry(root), record, isDeleted);
}

/** What somebody else has saved of an entry, as far as something else is entered here. */
export function selectSavedInstead(root: RootState, entryId: EntryId) {
  const state = selectFocusedTimesheet(root);
  // Only saved entries can be overtaken, and only those listed in the state are compared.
  if (entryId.type !== 'existing' || !state.overtaken?.includes(entryId.id)) return undefined;
  const changes = state.dayForm.changed[entryId.id];
  // Describing the entry with an empty form makes the saved values come out in place of the local
  // changes. Without local changes there is nothing to compare, and the result is undefined.
  const saved = changes && describeExisting({ ...state, dayForm: emptyDayForm }, entryId, true);
  if (!saved) return undefined;
  const { positionName = '', job } = saved.positionInformation ?? {};
  // Each field is filled only where the form changes that same field. Position "Teacher" with job
  // "Math" reads "Teacher, Math", and without a job name just "Teacher".
  return {
    position: changes.positionInformation && [positionName, job?.name].filter(truthy).join(', '),
    time: changes.time && saved.time,
    breaks: changes.breaks && saved.breaks.map(({ time }) => time),
  };
}

/** Whether somebody has entered it: a shift that is only scheduled can't be removed. */
export const selectIsEntered = (root: RootState, entryId: EntryId) =>
  entryId.type === 'existing' || formOf(selectFocusedTimesheet(root).dayForm, entryId).record !== undefined;

/** On which days an entry begins and ends, where that isn't the open one alone, and how many minutes it lasts. */
export function selectNight(root: RootState, entryId: EntryId) {
  const state = selectFocusedTimesheet(root);
  const day = getDay(state);
  const time = formOf(state.dayForm, entryId).record?.time;
  const saved = entryId.type === 'existing' ? findSavedEntry(state, entryId.id) : undefined;
  // A saved entry is placed with its own data and the time from the form, if any. Otherwise only a
  // span can be placed, so a duration or a missing time is replaced by an empty span.
  const { start, end } = saved
    ? placeEntry(day, saved, time)
    : placeSpan(time?.type === 'span' ? time : PartialDurationOrSpan.span());
  // Minutes count from midnight of the open day, and rounding down also handles those before it.
  // With 1440 minutes a day, 600 is the open day, 1500 the next and -30 the one before. Exactly
  // 1440 already belongs to the next day.
  const otherDay = (minutes = 0) => {
    const days = Math.floor(minutes / DAY_MINUTES);
    return days === 0 ? undefined : toISODateString(addDays(day, days));
  };
  const [startsOn, endsOn] = [otherDay(start), otherDay(end)];
  // The length is given only when an end lies on another day and both are known. From 22:00 to
  // 06:00 the minutes are 1320 and 1800, so it lasts 480.
  const isNight = (startsOn || endsOn) && start !== undefined && end !== undefined;
  return { startsOn, endsOn, minutes: isNight ? end - start : undefined };
}

export const selectTimeSetting = (root: RootState, entryId: EntryId) =>
  getTimeSetting(selectFocusedTimesheet(root), entryId);

/**
 * Makes one option for each pair of position and location: "p" with locations "x" and "y" gives
 * "p,x" and "p,y". A position without locations can't be picked.
 */
const listPositions = rememberLast((timesheetUser: TimesheetUser, view: FocusedState['view']): PickerOption[] =>
  getPositionsOfDay({ timesheetUser, view }).flatMap(({ id, positionType, locations }) =>
    (locations ?? []).flatMap((location) =>
      location ? [{ id: `${id},${location.id}`, title: positionType?.name ?? '', text: location.name }] : [],
    ),
  ),
);

export function selectPositionOptions(root: RootState) {
  // Only these two parts go into the list, so edits in the day form don't touch it.
  const { timesheetUser, view } = selectFocusedTimesheet(root);
  return listPositions(timesheetUser, view);
}

/**
 * The day is passed as a string because equal strings compare as the same, while a Date read anew
 * would be another object on each call.
 */
const listJobs = rememberLast((timesheetUser: TimesheetUser, date: string, positionId: string) => {
  const position = getEffectivePositions({ timesheetUser })[positionId];
  // An unknown position gives undefined, whereas a position whose jobs are all filtered out gives
  // an empty list.
  return position?.effectivePositionJobs?.flatMap((one): PickerOption[] => {
    const title = one?.isPrimary ? position.title : one?.job?.name;
    return one?.job?.id && title && isWithin(readDate(date), one) ? [{ id: one.job.id, title, text: '' }] : [];
  });
});

/** The jobs of a position on the open day. */
export function selectJobOptions(root: RootState, positionId: string | null | undefined): PickerOption[] | undefined {
  // Without a position there is no list at all, which differs from a list without jobs.
  const { timesheetUser, view } = selectFocusedTimesheet(root);
  return positionId ? listJobs(timesheetUser, view.day.date, positionId) : undefined;
}
