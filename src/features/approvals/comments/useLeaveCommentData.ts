import type { ErrorLike } from '@apollo/client';
import { use, useRef, useState } from 'react';
import { findOut } from '#/core/api/findOut';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { useCommentMutation } from '../operations.generated';
import type { ApprovalComment } from './getAllCommentsAndDecisions';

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
  /** The comments that were there before the one that is being written, once it has been sent. */
  const earlier = useRef<readonly (ApprovalComment | null)[]>(undefined);

  const send = async ({ comment, commentIsPublic }: CommentForm) => {
    earlier.current ??= comments;
    const isThere = (all: typeof comments) =>
      all.some(
        (one) =>
          one?.comment === comment &&
          one.actingUser?.id === userId &&
          !earlier.current?.some((known) => known?.id === one.id),
      );
    // The answer of an earlier try got lost, and the comment has come to light since.
    if (isThere(comments)) return { type: 'done', done: true } as const;
    let failure: ErrorLike | undefined;
    const { data } = await save({
      variables: { approvalComment: { approvalStateId, comment, commentIsPublic } },
      onError: (error) => {
        failure = error;
      },
    });
    if (data) {
      onSave().catch(() => {});
      return { type: 'done', done: true } as const;
    }
    return findOut(failure, async () => isThere(await onSave()) || undefined);
  };

  /** Answers whether the comment stands there. What was typed stays until it does. */
  const handleComment = async (written: CommentForm) => {
    setLoading(true);
    const outcome = await send(written);
    setLoading(false);
    if (outcome.type === 'done') {
      earlier.current = undefined;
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
