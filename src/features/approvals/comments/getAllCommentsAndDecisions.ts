/*
 * Brings the comments and decisions of a request into one list and words the heading of each
 * entry. getAllCommentsAndDecisions maps both kinds to the shape of Entry and sorts them by
 * createdLocal. Callers then give an entry's fields to getApprovalActionText and getApproverName
 * and put the two results one after the other. No state is kept between calls.
 */
import { ApprovalAction } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { fullName } from '#/core/utils/fullName';
import { compareTexts } from '#/core/utils/lists';

interface Person {
  id: string;
  firstName: string;
  lastName: string;
}

interface Said {
  createdLocal: string | null;
  /** In whose name. */
  actingUser: Person | null;
  /** Who it was. */
  actualUser: Person | null;
  stepId?: string | null;
}

export interface ApprovalComment extends Said {
  id: string;
  comment: string | null;
  commentIsPublic: boolean;
}

export interface ApprovalDecision extends Said {
  id: string;
  approvalActionId: ApprovalAction | null;
  approverGroupHeader: { name: string } | null;
}

/**
 * Common shape of both kinds: a decision has no comment, and a comment has neither action nor
 * group name. The id is not carried over, so an entry cannot be identified by one.
 */
export interface Entry extends Said {
  comment?: string | null;
  approvalActionId?: ApprovalAction | null;
  commentIsPublic: boolean;
  approverGroupHeaderName?: string;
}

const present = <Row>(rows: readonly (Row | null)[]) => rows.filter((row) => row !== null);

/** Everything that was said and decided, the newest first. At the same time a comment comes before a decision. */
export function getAllCommentsAndDecisions(
  comments: readonly (ApprovalComment | null)[],
  decisions: readonly (ApprovalDecision | null)[],
): Entry[] {
  // Comments have to be spread in first: sort is stable, so entries with equal times keep this
  // order. Decisions have no visibility of their own and are entered as public.
  const entries = [
    ...present(comments).map(({ comment, actingUser, actualUser, commentIsPublic, createdLocal, stepId }) => ({
      comment,
      actingUser,
      actualUser,
      commentIsPublic,
      createdLocal,
      stepId,
    })),
    ...present(decisions).map(
      ({ approvalActionId, actingUser, actualUser, createdLocal, stepId, approverGroupHeader }) => ({
        approvalActionId,
        actingUser,
        actualUser,
        commentIsPublic: true,
        createdLocal,
        stepId,
        approverGroupHeaderName: approverGroupHeader?.name,
      }),
    ),
  ];
  // Sorts in place, which touches only the array built above and not the caller's two lists.
  return entries.sort((a, b) => {
    if (!a.createdLocal || !b.createdLocal) return 0;
    // The arguments are swapped to put the newest first. Comparing as text works because ISO times
    // of one format sort like the times themselves: 'T09:05:00' comes before 'T10:00:00'.
    return compareTexts(b.createdLocal, a.createdLocal);
  });
}

/** Stands before the person's name. */
export function getApprovalActionText(
  translate: typeof t,
  approvalActionId: ApprovalAction | null | undefined,
  approverGroupHeaderName?: string,
) {
  if (approvalActionId === ApprovalAction.Approve) return translate('Approved by ');
  if (approvalActionId === ApprovalAction.Deny) return translate('Denied by ');
  if (approvalActionId === ApprovalAction.Skip) {
    // Gives 'Grade 3 Team Skipped by ' with a group name. Without one, the filter drops the
    // missing part, so no space is left in front.
    return [approverGroupHeaderName, translate('Skipped by ')].filter(Boolean).join(' ');
  }
  // Reached for a plain comment, and for actions without wording such as Reset.
  return undefined;
}

export function getApproverName({ actingUser, actualUser }: Pick<Entry, 'actingUser' | 'actualUser'>) {
  // One name is enough when either person is missing or both are the same. Sameness goes by id, so
  // two people with equal names are still both named.
  if (!actingUser || !actualUser || actingUser.id === actualUser.id) return fullName(actingUser ?? actualUser);
  return `${fullName(actualUser)} ${t('on behalf of')} ${fullName(actingUser)}`;
}
