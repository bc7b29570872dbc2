/*
 * Carries out the adding, changing and removing of comments, depending on where they stand. For an
 * entry that isn't saved yet, the change goes to the store alone. Otherwise a handler dispatches
 * the change, sends the request, and then dispatches the result under the same id, so that the
 * reducer can match the two. If the answer leaves doubt, the sheet is read from the network and
 * searched for the change. The caller gets the full outcome, while the store learns only success
 * or failure.
 */
import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { shallowEqual } from 'react-redux';
import { RequestError } from '#/core/api/errors';
import { findOut, type Outcome } from '#/core/api/findOut';
import { refetch } from '#/core/api/refetch';
import { useSureWrite } from '#/core/api/useSureWrite';
import { type RootState, useAppStore } from '#/core/store/rootState';
import { toISODateString } from '#/core/time/dates';
import { CHANGED } from '#/ui/approval/checkSeen';
import {
  findNotes,
  isSameOpening,
  type LocalId,
  MutationResult,
  newLocalId,
  type TimesheetNote,
  TimesheetV2Action,
  type TimesheetV2State,
  type TimesheetView,
  useCommentTimesheetV2Selector,
} from '../machine';
import {
  GetTimeSheetViewDocument,
  useRemoveTimeCommentMutation,
  useSaveTimeCommentMutation,
  useSaveTimeSheetMutation,
} from '../operations.generated';

interface Text {
  contents: string;
  adminOnly: boolean;
}

/** Where the comments stand that a page shows. */
type Place =
  | { type: 'none' }
  | { type: 'newEntry' }
  | {
      type: 'summary' | 'existingEntry';
      orgId: string;
      employeeId: string;
      payPeriodId: string;
      /** Missing while the server hasn't created the sheet. */
      timesheetId?: string;
      entryId?: string;
    };

/**
 * Builds a new object on each call, so it has to be used with `shallowEqual`. That suffices
 * because every field is a plain string or undefined; a nested object would cause needless
 * renders.
 */
function selectPlace({ timesheetV2: state }: RootState): Place {
  if (state.type !== 'summary' && state.type !== 'entryComments') return { type: 'none' };
  const { timesheetUser, currentPayPeriodId: payPeriodId } = state;
  const sheet = { orgId: timesheetUser.orgId, employeeId: timesheetUser.id, payPeriodId };
  if (state.type === 'summary') {
    // An id with a hyphen counts as not yet known to the server: "a-1" gives undefined, "17" is
    // kept. Without an id, adding a comment creates the sheet along with it.
    const id = state.view.primaryTimeSheet?.id;
    return { type: 'summary', ...sheet, timesheetId: id?.includes('-') ? undefined : id };
  }
  const { entryId, view } = state;
  if (entryId.type !== 'existing') return { type: 'newEntry' };
  const entry = view.day.timeEntries.find(({ id }) => id === entryId.id);
  // The entry is no longer in the day, so writes end as `gone` instead of reaching the server.
  if (!entry) return { type: 'none' };
  return { type: 'existingEntry', ...sheet, timesheetId: entry.timeEntry?.timeSheetId ?? undefined, entryId: entry.id };
}

/**
 * With an entry id it searches every day of every week, and an entry that isn't found yields an
 * empty list. Without one it joins the notes of all current sheets.
 */
const notesOf = ({ weeks, currentTimeSheets }: TimesheetView, entryId: string | undefined) =>
  entryId
    ? (weeks.flatMap(({ days }) => days.flatMap(({ timeEntries }) => timeEntries)).find(({ id }) => id === entryId)
        ?.timeEntry?.notes ?? [])
    : currentTimeSheets.flatMap(({ notes }) => notes ?? []);

const refetchQueries = ['GetTimeSheetView'] as const;
const done: Outcome<unknown> = { type: 'done', done: true };
const gone: Outcome<unknown> = { type: 'failed', reason: CHANGED };

/** An added comment as the server has it, and the sheet with it. */
interface Added {
  note: TimesheetNote;
  view: TimesheetView;
}

type Answer<Data> = Promise<{ data?: Data | null; error?: ErrorLike }>;

/**
 * Writes, changes and removes the comments of the sheet or the entry that the page shows. Each change shows at once. What
 * comes of it tells the page whether to give the text back.
 */
export function useCommentMutations() {
  const client = useApolloClient();
  const store = useAppStore();
  const { dispatch } = store;
  const place = useCommentTimesheetV2Selector(selectPlace, shallowEqual);
  const [saveTimeSheet] = useSaveTimeSheetMutation({ refetchQueries });
  const [saveTimeComment] = useSaveTimeCommentMutation({ refetchQueries });
  const [removeTimeComment] = useRemoveTimeCommentMutation({ refetchQueries });
  const writeOnce = useSureWrite<readonly TimesheetNote[], Added>();

  // The hooks all stand above this return, because the place can change between renders and their
  // order must not.
  if (place.type === 'none' || place.type === 'newEntry') {
    const send = async (action: Parameters<typeof dispatch>[0]) => {
      if (place.type === 'none') return gone;
      dispatch(action);
      return done;
    };
    return {
      addComment: (text: Text) => send(TimesheetV2Action.addComment({ ...text, uuid: newLocalId() })),
      editComment: (change: Text & { commentId: LocalId }) => send(TimesheetV2Action.editComment(change)),
      deleteComment: (change: { commentId: LocalId }) => send(TimesheetV2Action.deleteComment(change)),
    };
  }

  const { orgId, employeeId, payPeriodId, timesheetId, entryId } = place;
  const sheet = { orgId, employeeId, payPeriodId };

  // Bypasses the cache, which could still hold the sheet as it was before the write.
  const askView = async () => {
    const { data } = await client.query({
      query: GetTimeSheetViewDocument,
      variables: sheet,
      fetchPolicy: 'network-only',
    });
    return data?.timeSheet?.timeSheetViewForEmployee ?? undefined;
  };
  /** An answer that got lost is no refusal: `find` looks in the sheet for what was sent. */
  const settle = async <Data, Value>(
    request: Answer<Data>,
    read: (data: Data) => Value | null | undefined | false,
    find: (view: TimesheetView) => Value | undefined,
  ): Promise<Outcome<Value>> => {
    // A rejected request is brought into the same shape as one that resolves with an error, so
    // both take the path below.
    const { data, error } = await request.catch((failure: ErrorLike) => ({ data: undefined, error: failure }));
    // An answer without an error but without usable data isn't taken as success either; it goes on
    // to the lookup.
    const value = !error && data && read(data);
    if (value) return { type: 'done', done: value };
    return findOut(error, async () => {
      const view = await askView();
      return view && find(view);
    });
  };
  // The store can't tell unknown from failed: both become a failure there. Only the returned
  // outcome keeps the difference.
  const conclude = <Value>(outcome: Outcome<Value>) => {
    // As soon as the sheet can be read again, it tells.
    if (outcome.type === 'unknown') void refetch(client, refetchQueries);
    return outcome.type === 'done' ? MutationResult.success({ value: outcome.done }) : MutationResult.failure();
  };

  const listKnown = (state: TimesheetV2State) =>
    state.type === 'summary'
      ? notesOf(state.view, undefined)
      : (state.type !== 'loading' && findNotes(state, timesheetId, entryId)) || [];
  const noteOf = ({ contents, adminOnly }: Text) => ({
    note: contents,
    adminOnly,
    date: toISODateString(new Date()),
  });
  // Without an id the server gets a new note, with one it gets a change to that note.
  const saveNote = (text: Text, id?: string) =>
    saveTimeComment({
      variables: { timeSheetNote: { timeSheetId: timesheetId, timeEntryId: entryId, id, ...noteOf(text) } },
    });

  const handleAddCommentMutation = async (text: Text): Promise<Outcome<unknown>> => {
    const uuid = newLocalId();
    // Read before the new comment is dispatched below. The known notes must not include it, and
    // the state also serves later to tell whether the page has moved on.
    const { timesheetV2: state, user } = store.getState();
    // The server's id for the new note isn't known when an answer is lost, so it is recognised by
    // text, visibility and author.
    const isSent = (note: TimesheetNote) =>
      note.note === text.contents && note.adminOnly === text.adminOnly && note.authorUser?.id === user.user?.id;
    // Skips notes that were there before, since the same text may have been written earlier. If
    // notes 1 and 2 were known and both 1 and 3 read "Late", 1 is passed over and 3 is taken.
    const look = async (before: readonly TimesheetNote[]): Promise<Added | undefined> => {
      const view = await askView();
      const note =
        view && notesOf(view, entryId).find((one) => isSent(one) && before.every((earlier) => earlier.id !== one.id));
      return note && { note, view };
    };
    // Success can come two ways: `send` leaves the server's reply in `answer`, or `look` finds the
    // note in the sheet. `read` and `find` bring both to the same kind of value, a note or a view.
    const add = async <Data, Value>(
      request: () => Answer<Data>,
      read: (data: Data) => Value | null | undefined,
      find: (added: Added) => Value,
    ): Promise<Outcome<Value>> => {
      let answer: Value | null | undefined;
      const send = async () => {
        const { data, error } = await request();
        answer = data && read(data);
        // A reply that can't be read is reported as an error, so that it doesn't pass for a
        // success.
        return { error: error ?? (answer ? undefined : new RequestError('unreadable')) };
      };
      const outcome = await writeOnce({ known: listKnown(state), send, look });
      if (outcome.type !== 'done') return outcome;
      const added = outcome.done ? find(outcome.done) : answer;
      return added ? { type: 'done', done: added } : { type: 'failed' };
    };
    dispatch(TimesheetV2Action.addComment({ uuid, ...text }));
    if (timesheetId) {
      const outcome = await add(
        () => saveNote(text),
        (data) => data.timeSheet?.saveTimeSheetNote,
        ({ note }) => note,
      );
      dispatch(TimesheetV2Action.addCommentComplete({ uuid, result: conclude(outcome) }));
      return outcome;
    }
    const outcome = await add(
      () => saveTimeSheet({ variables: { timeSheet: { ...sheet, withNotes: [noteOf(text)] } } }),
      (data) => data.timeSheet?.saveTimeSheet,
      ({ view }) => view,
    );
    // Creating the sheet returns a whole view. If another opening has taken the place of the first
    // meanwhile, the result isn't dispatched, as it would land in the wrong state.
    const isLeft = state.type !== 'loading' && !isSameOpening(state, store.getState().timesheetV2);
    if (!isLeft) dispatch(TimesheetV2Action.addCommentCreatedTimesheet({ uuid, result: conclude(outcome) }));
    return outcome;
  };

  const handleEditCommentMutation = async ({
    commentId,
    ...text
  }: Text & { commentId: LocalId }): Promise<Outcome<unknown>> => {
    if (commentId.type === 'new') return done;
    const { id } = commentId;
    dispatch(TimesheetV2Action.editComment({ commentId, ...text }));
    // The id alone proves nothing here, since the note existed before; the new text has to be
    // there too.
    const outcome = await settle(
      saveNote(text, id),
      (data) => data.timeSheet?.saveTimeSheetNote,
      (view) => notesOf(view, entryId).find((note) => note.id === id && note.note === text.contents),
    );
    dispatch(TimesheetV2Action.editCommentComplete({ commentId: id, result: conclude(outcome) }));
    return outcome;
  };

  const handleDeleteCommentMutation = async ({ commentId }: { commentId: LocalId }): Promise<Outcome<unknown>> => {
    if (commentId.type === 'new') return done;
    const { id } = commentId;
    dispatch(TimesheetV2Action.deleteComment({ commentId }));
    // For a removal, absence is the proof. `find` must then give `true`, and undefined while the
    // note is still there, because undefined means that nothing was found.
    const outcome = await settle(
      removeTimeComment({ variables: { timeSheetNoteId: id } }),
      (data) => data.timeSheet?.removeTimeSheetNote,
      (view) => (notesOf(view, entryId).every((note) => note.id !== id) ? true : undefined),
    );
    dispatch(
      TimesheetV2Action.deleteCommentComplete({
        commentId: id,
        timeSheetId: timesheetId,
        timeEntryId: entryId,
        result: conclude(outcome),
      }),
    );
    return outcome;
  };
  return {
    addComment: handleAddCommentMutation,
    editComment: handleEditCommentMutation,
    deleteComment: handleDeleteCommentMutation,
  };
}
