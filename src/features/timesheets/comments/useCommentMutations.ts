import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { shallowEqual } from 'react-redux';
import { findOut, type Outcome } from '#/core/api/findOut';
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

function selectPlace({ timesheetV2: state }: RootState): Place {
  if (state.type !== 'summary' && state.type !== 'entryComments') return { type: 'none' };
  const { timesheetUser, currentPayPeriodId: payPeriodId } = state;
  const sheet = { orgId: timesheetUser.orgId, employeeId: timesheetUser.id, payPeriodId };
  if (state.type === 'summary') {
    const id = state.view.primaryTimeSheet?.id;
    return { type: 'summary', ...sheet, timesheetId: id?.includes('-') ? undefined : id };
  }
  const { entryId, view } = state;
  if (entryId.type !== 'existing') return { type: 'newEntry' };
  const entry = view.day.timeEntries.find(({ id }) => id === entryId.id);
  if (!entry) return { type: 'none' };
  return { type: 'existingEntry', ...sheet, timesheetId: entry.timeEntry?.timeSheetId ?? undefined, entryId: entry.id };
}

const notesOf = ({ weeks, currentTimeSheets }: TimesheetView, entryId: string | undefined) =>
  entryId
    ? (weeks.flatMap(({ days }) => days.flatMap(({ timeEntries }) => timeEntries)).find(({ id }) => id === entryId)
        ?.timeEntry?.notes ?? [])
    : currentTimeSheets.flatMap(({ notes }) => notes ?? []);

const refetchQueries = ['GetTimeSheetView'] as const;
const done: Outcome<unknown> = { type: 'done', done: true };
const gone: Outcome<unknown> = { type: 'failed', reason: CHANGED };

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
    request: Promise<{ data?: Data | null; error?: ErrorLike }>,
    read: (data: Data) => Value | null | undefined | false,
    find: (view: TimesheetView) => Value | undefined,
  ): Promise<Outcome<Value>> => {
    const { data, error } = await request.catch((failure: ErrorLike) => ({ data: undefined, error: failure }));
    const value = !error && data && read(data);
    if (value) return { type: 'done', done: value };
    return findOut(error, async () => {
      const view = await askView();
      return view && find(view);
    });
  };
  const toResult = <Value>(outcome: Outcome<Value>) =>
    outcome.type === 'done' ? MutationResult.success({ value: outcome.done }) : MutationResult.failure();

  const noteOf = ({ contents, adminOnly }: Text) => ({
    note: contents,
    adminOnly,
    date: toISODateString(new Date()),
  });
  const saveNote = (text: Text, id?: string) =>
    saveTimeComment({
      variables: { timeSheetNote: { timeSheetId: timesheetId, timeEntryId: entryId, id, ...noteOf(text) } },
    });

  const handleAddCommentMutation = async (text: Text): Promise<Outcome<unknown>> => {
    const uuid = newLocalId();
    const { timesheetV2: state, user } = store.getState();
    const known = (state.type !== 'loading' && findNotes(state, timesheetId, entryId)) || [];
    const isNew = (note: TimesheetNote) =>
      note.note === text.contents &&
      note.adminOnly === text.adminOnly &&
      note.authorUser?.id === user.user?.id &&
      known.every(({ id }) => id !== note.id);
    dispatch(TimesheetV2Action.addComment({ uuid, ...text }));
    if (timesheetId) {
      const outcome = await settle(
        saveNote(text),
        (data) => data.timeSheet?.saveTimeSheetNote,
        (view) => notesOf(view, entryId).find(isNew),
      );
      dispatch(TimesheetV2Action.addCommentComplete({ uuid, result: toResult(outcome) }));
      return outcome;
    }
    const outcome = await settle(
      saveTimeSheet({ variables: { timeSheet: { ...sheet, withNotes: [noteOf(text)] } } }),
      (data) => data.timeSheet?.saveTimeSheet,
      (view) => (notesOf(view, undefined).some(isNew) ? view : undefined),
    );
    const isLeft = state.type !== 'loading' && !isSameOpening(state, store.getState().timesheetV2);
    if (!isLeft) dispatch(TimesheetV2Action.addCommentCreatedTimesheet({ uuid, result: toResult(outcome) }));
    return outcome;
  };

  const handleEditCommentMutation = async ({
    commentId,
    ...text
  }: Text & { commentId: LocalId }): Promise<Outcome<unknown>> => {
    if (commentId.type === 'new') return done;
    const { id } = commentId;
    dispatch(TimesheetV2Action.editComment({ commentId, ...text }));
    const outcome = await settle(
      saveNote(text, id),
      (data) => data.timeSheet?.saveTimeSheetNote,
      (view) => notesOf(view, entryId).find((note) => note.id === id && note.note === text.contents),
    );
    dispatch(TimesheetV2Action.editCommentComplete({ commentId: id, result: toResult(outcome) }));
    return outcome;
  };

  const handleDeleteCommentMutation = async ({ commentId }: { commentId: LocalId }): Promise<Outcome<unknown>> => {
    if (commentId.type === 'new') return done;
    const { id } = commentId;
    dispatch(TimesheetV2Action.deleteComment({ commentId }));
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
        result: toResult(outcome),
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
