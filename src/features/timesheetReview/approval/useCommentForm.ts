/*
 * Holds the comment being typed, sends it, and lists it with those the server has told of. A
 * comment goes out through useSureWrite, which gets a way to send it and a way to look for it
 * among freshly read comments. Once it is known to stand there, it joins a local list shown behind
 * the server's comments until these are replaced by a new reading.
 */
import type { ErrorLike } from '@apollo/client';
import { lightFormat } from 'date-fns';
import { use, useRef, useState } from 'react';
import { holdsText } from '#/core/api/holds';
import type { ApprovalStateUpdateInput } from '#/core/api/schema.generated';
import { useSureWrite } from '#/core/api/useSureWrite';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { truthy } from '#/core/utils/typing';
import { notifyFailure } from '#/ui/notifyFailure';

export interface ApprovalComment {
  id: string;
  comment: string | null;
  commentIsPublic: boolean | null;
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
  // A ref, because two presses before the next render would both still see the old value of a
  // state.
  const isBusy = useRef(false);
  const [postCommentLoading, setPostCommentLoading] = useState(false);
  const write = useSureWrite<Comments, ApprovalComment>();
  /** They show until the timesheet has been read again. */
  const [sent, setSent] = useState<{ after?: Comments; comments: ApprovalComment[] }>({ comments: [] });

  // Recognises the comment just sent by text, visibility and author. Comments known before are
  // left out by id, so an older one with the same words is not mistaken for it.
  const findSent = (comments: Comments, before: Comments) =>
    comments?.find(
      (one) =>
        one &&
        holdsText(one.comment, comment) &&
        one.commentIsPublic === visibleToEmployee &&
        one.actingUser?.id === user?.id &&
        !before?.some((earlier) => earlier?.id === one.id),
    ) ?? undefined;

  /** Answers whether the comment stands there. What was typed stays until it does. */
  const onAddComment = async () => {
    if (!state?.id || isBusy.current) return false;
    isBusy.current = true;
    setPostCommentLoading(true);
    // Kept from before the sending: it is what findSent compares with, and it ties the sent
    // comment to this reading of the timesheet.
    const known = state.comments;
    const outcome = await write({
      known,
      send: () => send({ comment, commentIsPublic: visibleToEmployee, approvalStateId: state.id }),
      // Throws when nothing could be read, because returning undefined would claim that the
      // comment is not there.
      look: async (before) => {
        const comments = await readComments();
        if (!comments) throw new Error('The comments are not there.');
        return findSent(comments, before);
      },
    });
    isBusy.current = false;
    setPostCommentLoading(false);
    // Leaves the text in the field, so it can be sent again.
    if (outcome.type !== 'done') {
      notifyFailure(outcome, {
        failed: t('Comment not sent'),
        unknown: t('This comment may have been sent'),
        page: t('Time sheet approvals'),
      });
      return false;
    }
    const written = {
      comment,
      commentIsPublic: visibleToEmployee,
      createdLocal: lightFormat(new Date(), "yyyy-MM-dd'T'HH:mm:ss"),
      actingUser: user ?? null,
    };
    // Comments sent since the same reading are kept, so a second one gets the id "sent 1" behind
    // "sent 0". After a new reading the list starts over, as the server's comments take its place.
    // The comparison is by identity, not by content.
    setSent(({ after, comments }) => {
      const shown = after === known ? comments : [];
      return { after: known, comments: [...shown, { id: `sent ${shown.length}`, ...written }] };
    });
    writeComment('');
    return true;
  };

  const comments = (state?.comments ?? []).filter(truthy);
  return {
    comment,
    writeComment,
    visibleToEmployee,
    toggleVisibleToEmployee,
    comments: sent.after === state?.comments ? [...comments, ...sent.comments] : comments,
    postCommentLoading,
    onAddComment,
  };
}
