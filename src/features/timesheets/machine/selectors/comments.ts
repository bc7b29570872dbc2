/*
 * Gathers the comments to show, either for the whole sheet or for a single entry. Saved notes are
 * merged with the queue of writes under way, so that a change shows before the server has
 * answered. An entry that isn't saved yet has its comments in the form instead, where they can
 * still be changed freely. Both kinds become the same sort of item and are sorted by time at the
 * end.
 */
import { PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import type { UserState } from '#/core/session/user';
import type { RootState } from '#/core/store/rootState';
import { readDate } from '#/core/time/dates';
import { fullName } from '#/core/utils/fullName';
import { rememberLast } from '#/core/utils/remember';
import { LocalId, type NewComment, type Table } from '../form/DayForm';
import { findSavedEntry } from '../form/timeSetting';
import type { EntryCommentsState, SummaryState, TimesheetNote } from '../TimesheetV2State';
import type { CommentItem } from './records';
import { periodOf, selectCanEditTimeEntry, selectUserPermissions } from './rights';
import { selectActingUser, selectCommentTimesheet } from './states';

interface Person {
  firstName: string | null;
  lastName: string | null;
}

/**
 * Gives undefined for a missing person, so that callers can fall back to another name with `??`.
 */
const nameOf = (person: Person | null | undefined) => (person ? fullName(person) : undefined);

type CommentState = SummaryState | EntryCommentsState;

/** Notes of the server, under what is on its way there. */
function formatExistingNotes(
  notes: readonly TimesheetNote[],
  { commentQueue }: CommentState,
  entryId: string | undefined,
  { user, interfaceType }: UserState,
  permissions: readonly PermissionEnum[],
): CommentItem[] {
  // For the sheet's own comments `entryId` is undefined, which picks the queued writes that belong
  // to no entry.
  const queued = commentQueue.inFlight.filter((mutation) => mutation.entryId === entryId);
  // Lets an administrator delete the notes of others. Editing stays with the author.
  const mayDelete =
    interfaceType === UserInterfaceType.ADMIN_TYPE && permissions.includes(PermissionEnum.TimeEntryEdit);
  // These have no id of the server yet, so they can't be edited or deleted. They take the current
  // time as their timestamp, which sorts them to the top.
  const added = queued.flatMap((mutation): CommentItem[] =>
    mutation.type === 'added'
      ? [
          {
            commentId: LocalId.new({ uuid: mutation.uuid }),
            name: nameOf(user) ?? '',
            contents: mutation.contents,
            timestamp: new Date(),
            canBeEdited: false,
            canBeDeleted: false,
            adminOnly: mutation.adminOnly,
          },
        ]
      : [],
  );
  const saved = notes.flatMap((note): CommentItem[] => {
    const changes = queued.filter((mutation) => mutation.type !== 'added' && mutation.commentId === note.id);
    // A queued deletion hides the note at once, whatever edits are queued beside it.
    if (changes.some(({ type }) => type === 'deleted')) return [];
    // With several edits in the queue, the last one holds the text to show.
    const edited = changes.findLast((mutation) => mutation.type === 'edited');
    // The check for an id matters: without it, a missing user and a note without an author would
    // both give undefined and count as equal.
    const isAuthor = Boolean(user?.id) && note.authorUser?.id === user?.id;
    return [
      {
        commentId: LocalId.existing({ id: note.id }),
        name: nameOf(note.authorOrgUser ?? note.authorUser) ?? 'unknown',
        contents: edited?.contents ?? note.note ?? '',
        timestamp: note.createdUtc ? readDate(note.createdUtc) : undefined,
        canBeEdited: isAuthor && !edited,
        canBeDeleted: !edited && (isAuthor || mayDelete),
        adminOnly: note.adminOnly,
      },
    ];
  });
  // Until this point the queue is applied by type: additions become items of their own, while
  // edits and deletions alter saved notes.
  return [...added, ...saved];
}

/** Comments that wait in the form for the day's save. */
const formatNewComments = (comments: Table<NewComment>, name: string): CommentItem[] =>
  Object.entries(comments).map(([uuid, { contents, isAdminOnly }]) => ({
    commentId: LocalId.new({ uuid }),
    name,
    contents,
    timestamp: undefined,
    canBeEdited: true,
    canBeDeleted: true,
    adminOnly: isAdminOnly,
  }));

function listItems(state: CommentState, user: UserState, permissions: readonly PermissionEnum[]) {
  if (state.type === 'summary') {
    // The view can hold several current sheets, and their notes are shown as one list.
    const notes = state.view.currentTimeSheets.flatMap((sheet) => sheet.notes ?? []);
    return formatExistingNotes(notes, state, undefined, user, permissions);
  }
  const { entryId, dayForm } = state;
  // Only a saved entry has notes on the server, and a queue that can refer to them by its id.
  if (entryId.type === 'existing') {
    const notes = findSavedEntry(state, entryId.id)?.timeEntry?.notes ?? [];
    return formatExistingNotes(notes, state, entryId.id, user, permissions);
  }
  // The entry may be missing from the form, which gives an empty list. The name is that of the
  // user, as these comments are still being written.
  const entry = entryId.type === 'new' ? dayForm.added[entryId.uuid] : dayForm.projected[entryId.shiftId];
  return formatNewComments(
    entry?.comments ?? {},
    nameOf(user.selectedOrgUser?.employee) ?? nameOf(user.user) ?? 'unknown',
  );
}

const listComments = rememberLast(
  (state: CommentState, user: UserState, permissions: readonly PermissionEnum[], canAdd: boolean) => {
    // Comments without a timestamp count as 0 and sink to the end. Those of an unsaved entry all
    // lack one, so the stable sort leaves them in the order of the form.
    const timeOf = ({ timestamp }: CommentItem) => timestamp?.getTime() ?? 0;
    return {
      period: periodOf(state),
      comments: listItems(state, user, permissions).sort((a, b) => timeOf(b) - timeOf(a)),
      canAdd,
    };
  },
);

/**
 * The sheet itself takes comments without a further check; those of an entry depend on the right
 * to edit it.
 */
export function selectCanAddComment(root: RootState) {
  const state = selectCommentTimesheet(root);
  return state.type === 'summary' || selectCanEditTimeEntry(root)(state.entryId);
}

/** The comments of the sheet or of one entry, newest first. */
export const selectComments = (root: RootState) =>
  listComments(
    selectCommentTimesheet(root),
    selectActingUser(root),
    selectUserPermissions(root),
    selectCanAddComment(root),
  );
