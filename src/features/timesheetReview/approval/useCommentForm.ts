import type { ErrorLike } from '@apollo/client';
import { lightFormat } from 'date-fns';
import { use, useRef, useState } from 'react';
import { findOut } from '#/core/api/findOut';
import type { ApprovalStateUpdateInput } from '#/core/api/schema.generated';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { truthy } from '#/core/utils/typing';
import { notifyFailure } from '#/ui/notifyFailure';

export interface ApprovalComment {
  id: string;
  comment: string | null;
  createdLocal: string | null;
  actingUser: { id: string; firstName: string | null; lastName: string | null } | null;
}

type Comments = readonly (ApprovalComment | null)[] | null;

interface Options {
  /** What is commented on; nothing when there is nothing to decide. */
  state?: { id: string; comments: Comments } | null;
  send: (comment: ApprovalStateUpdateInput) => Promise<{ error?: ErrorLike }>;
  /** Reads the comments anew from the server. */
  readComments: () => Promise<Comments | undefined>;
}

export type CommentForm = ReturnType<typeof useCommentForm>;

/** What is said about a timesheet that waits for a decision, and what the administrator adds to it. */
export function useCommentForm({ state, send, readComments }: Options) {
  const user = use(UserContext);
  const [comment, writeComment] = useState('');
  const [visibleToEmployee, toggleVisibleToEmployee] = useState(true);
  const isBusy = useRef(false);
  const [postCommentLoading, setPostCommentLoading] = useState(false);
  /** Those that were there before the comment was first sent: a second try may find that the first has arrived. */
  const earlier = useRef<Comments>(undefined);
  /** Shows until the timesheet has been read again. */
  const [sent, setSent] = useState<{ after: Comments; comment: ApprovalComment }>();

  const findOwn = (comments: Comments) =>
    comments?.find(
      (one) =>
        one?.comment === comment &&
        one.actingUser?.id === user?.id &&
        !earlier.current?.some((known) => known?.id === one.id),
    );

  const write = async (approvalStateId: string) => {
    const { error } = await send({ comment, commentIsPublic: visibleToEmployee, approvalStateId }).catch(
      (failure: ErrorLike) => ({ error: failure }),
    );
    if (!error) return { type: 'done' } as const;
    return findOut(error, async () => {
      const comments = await readComments();
      if (!comments) throw error;
      return findOwn(comments);
    });
  };

  /** Answers whether the comment stands there. What was typed stays until it does. */
  const onAddComment = async () => {
    if (!state?.id || isBusy.current) return false;
    isBusy.current = true;
    setPostCommentLoading(true);
    earlier.current ??= state.comments;
    const outcome = findOwn(state.comments) ? ({ type: 'done' } as const) : await write(state.id);
    isBusy.current = false;
    setPostCommentLoading(false);
    if (outcome.type !== 'done') {
      notifyFailure(outcome, {
        failed: t('Comment not sent'),
        unknown: t('This comment may have been sent'),
        page: t('Time sheet approvals'),
      });
      return false;
    }
    if (!findOwn(state.comments)) setSent({ after: state.comments, comment: describeSent(comment, user) });
    earlier.current = undefined;
    writeComment('');
    return true;
  };

  const comments = (state?.comments ?? []).filter(truthy);
  return {
    comment,
    writeComment,
    visibleToEmployee,
    toggleVisibleToEmployee,
    comments: sent && sent.after === state?.comments ? [...comments, sent.comment] : comments,
    postCommentLoading,
    onAddComment,
  };
}

const describeSent = (comment: string, actingUser: ApprovalComment['actingUser'] | undefined): ApprovalComment => ({
  id: 'sent',
  comment,
  createdLocal: lightFormat(new Date(), "yyyy-MM-dd'T'HH:mm:ss"),
  actingUser: actingUser ?? null,
});
