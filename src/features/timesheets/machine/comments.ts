/*
 * Carries a comment's change from the user's action to the server's answer. On the sheet or a
 * saved entry, a change is only appended to `commentQueue.inFlight`, and the notes in the view
 * stay as they are until the answer arrives. `complete` then settles the queue: a success is also
 * written into the view's notes, while a failure moves the change to `error`. Comments of an entry
 * that isn't saved yet skip the queue and change the day form at once.
 */
import { produce } from 'immer';
import type { KindOf } from '#/core/store/mapStatesToActions';
import type { NewComment, Table } from './form/DayForm';
import { drop, modifyNewEntryComments } from './form/modifyForm';
import { replaceView } from './replaceView';
import { cleanTimesheetView, type TimesheetV2Action } from './TimesheetV2Action';
import {
  CommentMutation,
  type CommentQueue,
  type EntryCommentsState,
  type LoadedState,
  type MutationResult,
  type SummaryState,
  type TimesheetNote,
} from './TimesheetV2State';

type FieldsOf<Type> = Omit<Extract<CommentMutation, { type: Type }>, 'type'>;

/**
 * Appends at the end, so `inFlight` stays in the order in which the changes were made;
 * `mutateQueue` relies on that when two of them match one answer.
 */
const queue = <State extends LoadedState>(state: State, mutation: CommentMutation): State => ({
  ...state,
  commentQueue: { ...state.commentQueue, inFlight: [...state.commentQueue.inFlight, mutation] },
});

export const queueAddComment = <State extends LoadedState>(state: State, given: FieldsOf<'added'>) =>
  queue(state, CommentMutation.added(given));
export const queueEditComment = <State extends LoadedState>(state: State, given: FieldsOf<'edited'>) =>
  queue(state, CommentMutation.edited(given));
export const queueDeleteComment = <State extends LoadedState>(state: State, given: FieldsOf<'deleted'>) =>
  queue(state, CommentMutation.deleted(given));

/** Takes an answered change out of the queue. */
export function mutateQueue(
  queued: CommentQueue,
  matches: (mutation: CommentMutation) => boolean,
  isSuccess: boolean,
): CommentQueue {
  // One answer settles one change. With two edits of comment 7 in flight, the first answer takes
  // out the older edit and leaves the newer one waiting, which is why the filter below compares by
  // identity and not with `matches`.
  const answered = queued.inFlight.find(matches);
  // The same object goes back when nothing matches; `complete` compares by reference to see that
  // the queue hasn't changed.
  if (!answered) return queued;
  return {
    inFlight: queued.inFlight.filter((mutation) => mutation !== answered),
    error: isSuccess ? queued.error : [...queued.error, answered],
  };
}

type CommentActions = {
  [Name in 'addComment' | 'editComment' | 'deleteComment']: KindOf<TimesheetV2Action, `@timesheetV2/${Name}`>;
};

/** Comments on the sheet. */
export const sheetComments = {
  addComment: (state: SummaryState, { uuid, contents, adminOnly }: CommentActions['addComment']) =>
    queueAddComment(state, { uuid, contents, adminOnly }),
  // A comment with a local id has no server id to send, so the state is returned unchanged.
  // Deleting follows the same rule.
  editComment: (state: SummaryState, { commentId, contents, adminOnly }: CommentActions['editComment']) =>
    commentId.type === 'new' ? state : queueEditComment(state, { commentId: commentId.id, contents, adminOnly }),
  deleteComment: (state: SummaryState, { commentId }: CommentActions['deleteComment']) =>
    commentId.type === 'new' ? state : queueDeleteComment(state, { commentId: commentId.id }),
};

/**
 * For entries that aren't saved yet: each caller has dealt with the `existing` kind before it gets
 * here.
 */
const changeOwn = (state: EntryCommentsState, transform: (comments: Table<NewComment>) => Table<NewComment>) =>
  modifyNewEntryComments(state.entryId, state, transform);

/** Comments on one entry. Those of an entry that isn't saved yet wait in the form for the day's save. */
export const entryComments = {
  addComment(state: EntryCommentsState, { uuid, contents, adminOnly }: CommentActions['addComment']) {
    const { entryId } = state;
    if (entryId.type === 'existing') return queueAddComment(state, { entryId: entryId.id, uuid, contents, adminOnly });
    // The uuid is the key in the form's table, and later edits and deletions find the comment by
    // it.
    return changeOwn(state, (comments) => ({ ...comments, [uuid]: { isAdminOnly: adminOnly, contents } }));
  },
  editComment(state: EntryCommentsState, { commentId, contents, adminOnly }: CommentActions['editComment']) {
    const { entryId } = state;
    if (entryId.type === 'existing') {
      // A saved entry's comments are changed by server id only, so a local id has nothing to act
      // on here.
      if (commentId.type === 'new') return state;
      return queueEditComment(state, { entryId: entryId.id, commentId: commentId.id, contents, adminOnly });
    }
    // The reverse of the case above: an unsaved entry holds only comments keyed by uuid, so a
    // saved comment's id can't belong to it.
    if (commentId.type === 'existing') return state;
    // The comment is replaced as a whole under its old key, so it keeps its place in the table.
    return changeOwn(state, (comments) => ({
      ...comments,
      [commentId.uuid]: { isAdminOnly: adminOnly, contents },
    }));
  },
  deleteComment(state: EntryCommentsState, { commentId }: CommentActions['deleteComment']) {
    const { entryId } = state;
    if (entryId.type === 'existing') {
      if (commentId.type === 'new') return state;
      return queueDeleteComment(state, { entryId: entryId.id, commentId: commentId.id });
    }
    return commentId.type === 'existing' ? state : changeOwn(state, (comments) => drop(comments, commentId.uuid));
  },
};

type Id = string | null | undefined;

/** The notes of an entry, else those of a sheet. Of an open day, only its own entries are looked at. */
export function findNotes(state: LoadedState, timeSheetId: Id, timeEntryId: Id): TimesheetNote[] | undefined {
  // Brings both shapes of the view into one. An opened view keeps its sheets in `restOfView`,
  // because only `weeks` was taken out of it.
  const [sheets, days] =
    state.type === 'summary'
      ? [state.view.currentTimeSheets, state.view.weeks.flatMap((week) => week.days)]
      : [state.view.restOfView.currentTimeSheets, [state.view.day]];
  // A given entry id decides alone: if that entry isn't found, the result is undefined and not the
  // sheet's notes. An answer for Monday's entry while Tuesday lies open therefore changes no
  // notes.
  const notes = timeEntryId
    ? days.flatMap((day) => day.timeEntries).find(({ id }) => id === timeEntryId)?.timeEntry?.notes
    : sheets.find(({ id }) => id === timeSheetId)?.notes;
  return notes ?? undefined;
}

type Changed = CommentMutation['type'];
type Matches<Type> = (mutation: Extract<CommentMutation, { type: Type }>) => boolean;

/** The state without the answered change in its queue; what it made of the notes is written into the draft. */
const complete = <State extends LoadedState, Type extends Changed>(
  state: State,
  type: Type,
  matches: Matches<Type>,
  result: MutationResult<unknown>,
  write: (draft: LoadedState) => void,
): State => {
  // The type is compared first, since an edit and a deletion of the same comment can be in flight
  // together. That comparison also makes the cast hold.
  const isAnswered = (mutation: CommentMutation) =>
    mutation.type === type && matches(mutation as Extract<CommentMutation, { type: Type }>);
  const commentQueue = mutateQueue(state.commentQueue, isAnswered, result.type === 'success');
  // Keeps the state's identity when no queued change was answered.
  const next = commentQueue === state.commentQueue ? state : { ...state, commentQueue };
  // A success is written even if its change was no longer in the queue. Immer hands back the same
  // state when `write` touches nothing.
  return result.type === 'success' ? produce(next, write) : next;
};

type Payload<Name extends string> = Omit<KindOf<TimesheetV2Action, `@timesheetV2/${Name}`>, 'type'>;

export const handleAddCommentComplete = <State extends LoadedState>(
  state: State,
  { uuid, result }: Payload<'addCommentComplete'>,
) =>
  complete(
    state,
    'added',
    (one) => one.uuid === uuid,
    result,
    (draft) => {
      // `complete` calls this for a success only; the check is there so that TypeScript knows
      // `value` exists.
      if (result.type !== 'success') return;
      const { value } = result;
      // The place is taken from the note the server returned, so the queued change isn't needed to
      // find it.
      const notes = findNotes(draft, value.timeSheetId, value.timeEntryId);
      // A newer view may have brought it already.
      if (notes?.every(({ id }) => id !== value.id)) notes.push(value);
    },
  );

/**
 * Here the answer brings a whole view instead of one note. Nothing is written into the old notes;
 * the queue is settled first, and `replaceView` then receives the state without the answered
 * change.
 */
export function handleAddCommentCreatedTimesheet<State extends LoadedState>(
  state: State,
  { uuid, result }: Payload<'addCommentCreatedTimesheet'>,
): State {
  const next = complete(
    state,
    'added',
    (one) => one.uuid === uuid,
    result,
    () => {},
  );
  return result.type === 'success' ? replaceView(next, cleanTimesheetView(result.value)) : next;
}

export const handleEditCommentComplete = <State extends LoadedState>(
  state: State,
  { commentId, result }: Payload<'editCommentComplete'>,
) =>
  complete(
    state,
    'edited',
    (one) => one.commentId === commentId,
    result,
    (draft) => {
      if (result.type !== 'success') return;
      const { value } = result;
      const notes = findNotes(draft, value.timeSheetId, value.timeEntryId);
      // Missing notes and an unknown note both give -1, and then nothing is written. A note that
      // is found is replaced at its index, so the order stays.
      const index = notes?.findIndex(({ id }) => id === value.id) ?? -1;
      if (notes && index >= 0) notes[index] = value;
    },
  );

export const handleDeleteCommentComplete = <State extends LoadedState>(
  state: State,
  { commentId, timeSheetId, timeEntryId, result }: Payload<'deleteCommentComplete'>,
) =>
  complete(
    state,
    'deleted',
    (one) => one.commentId === commentId,
    result,
    (draft) => {
      // The answer's value is untyped for a deletion, so the action itself has to say which sheet
      // or entry the comment stood on.
      const notes = findNotes(draft, timeSheetId, timeEntryId);
      const index = notes?.findIndex(({ id }) => id === commentId) ?? -1;
      if (notes && index >= 0) notes.splice(index, 1);
    },
  );
