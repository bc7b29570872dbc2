/*
 * Holds the state of the comment form and runs its sending. handleComment turns loading on and
 * calls send, which gives write the comments known so far, the mutation, and a way to look for the
 * new comment among freshly read ones. A 'done' outcome empties the form; any other keeps what was
 * typed and raises a failure notice.
 */
import { use, useState } from 'react';
import { holdsText } from '#/core/api/holds';
import { useSureWrite } from '#/core/api/useSureWrite';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { useCommentMutation } from '../operations.generated';
import type { ApprovalComment } from './getAllCommentsAndDecisions';

/**
 * Serves both as the first value and as the value after a successful send, so it must not be
 * changed in place. A new comment starts out public.
 */
const emptyForm = { comment: '', commentIsPublic: true };

export type CommentForm = typeof emptyForm;

/** Writes a comment. `onSave` reads the request again and gives its comments; `comments` are those until then. */
export function useLeaveCommentData(
  approvalStateId: string,
  onSave: () => Promise<readonly (ApprovalComment | null)[]>,
  comments: readonly (ApprovalComment | null)[],
) {
  const userId = use(UserContext)?.id;
  const [save] = useCommentMutation();
  const [form, setForm] = useState(emptyForm);
  const [loading, setLoading] = useState(false);
  const write = useSureWrite<typeof comments, ApprovalComment>();

  const send = async ({ comment, commentIsPublic }: CommentForm) => {
    // In look, a row counts as the comment just sent if its text, visibility and acting user match
    // and its id was not there before. Without the id check, somebody sending 'Ok' a second time
    // would be matched with their first 'Ok'.
    const outcome = await write({
      known: comments,
      send: () => save({ variables: { approvalComment: { approvalStateId, comment, commentIsPublic } } }),
      look: async (before) =>
        (await onSave()).find(
          (one) =>
            one &&
            holdsText(one.comment, comment) &&
            one.commentIsPublic === commentIsPublic &&
            one.actingUser?.id === userId &&
            !before.some((earlier) => earlier?.id === one.id),
        ) ?? undefined,
    });
    // With no comment in the outcome, the request is read again here. Nobody waits for it and its
    // failure is swallowed, since the comment itself is already done and a failed reading must not
    // turn that into an error.
    if (outcome.type === 'done' && !outcome.done) onSave().catch(() => {});
    return outcome;
  };

  /** Answers whether the comment stands there. What was typed stays until it does. */
  const handleComment = async (written: CommentForm) => {
    setLoading(true);
    const outcome = await send(written);
    setLoading(false);
    if (outcome.type === 'done') {
      setForm(emptyForm);
    } else {
      notifyFailure(outcome, {
        failed: t('Comment not sent'),
        unknown: t('This comment may have been sent'),
        page: t('approvalsInbox'),
      });
    }
    return outcome.type === 'done';
  };

  return { handleComment, loading, form, setForm };
}
