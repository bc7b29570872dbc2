import type { ErrorLike } from '@apollo/client';
import { use, useRef, useState } from 'react';
import { findOut, type Outcome } from '#/core/api/findOut';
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
  /** The comments before one of which nobody knows whether it was written. */
  const beforeLost = useRef<typeof comments>(undefined);

  const send = async ({ comment, commentIsPublic }: CommentForm): Promise<Outcome<unknown>> => {
    const known = beforeLost.current ?? comments;
    const findOwn = async () =>
      (await onSave()).find(
        (one) =>
          one?.comment === comment &&
          one.commentIsPublic === commentIsPublic &&
          one.actingUser?.id === userId &&
          !known.some((earlier) => earlier?.id === one.id),
      ) ?? undefined;
    if (beforeLost.current) {
      const earlier = await findOut(undefined, findOwn);
      if (earlier.type !== 'failed') return earlier;
    }
    let failure: ErrorLike | undefined;
    const { data } = await save({
      variables: { approvalComment: { approvalStateId, comment, commentIsPublic } },
      onError: (error) => {
        failure = error;
      },
    });
    if (data) {
      onSave().catch(() => {});
      return { type: 'done', done: data };
    }
    const outcome = await findOut(failure, findOwn);
    if (outcome.type === 'unknown') beforeLost.current = known;
    return outcome;
  };

  /** Answers whether the comment stands there. What was typed stays until it does. */
  const handleComment = async (written: CommentForm) => {
    setLoading(true);
    const outcome = await send(written);
    setLoading(false);
    if (outcome.type === 'done') {
      beforeLost.current = undefined;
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
