import { useRef, useState } from 'react';
import type { Outcome } from '#/core/api/findOut';
import { t } from '#/core/text';
import { notifyFailure } from '#/ui/notifyFailure';
import { type CommentItem, selectCommentTimesheet, useCommentTimesheetV2Selector } from '../machine';
import { useCommentMutations } from './useCommentMutations';

const tell = (outcome: Outcome<unknown>, failed: string, unknown: string) => {
  if (outcome.type !== 'done') notifyFailure(outcome, { failed, unknown, page: t('Comments') });
  return outcome.type === 'done';
};

/** What somebody types on a page of comments: a new one, or another text for one that stands there. */
export function useCommentDraft() {
  const { addComment, editComment, deleteComment } = useCommentMutations();
  const [content, showContent] = useState('');
  // A second press comes before the field was drawn empty.
  const typed = useRef('');
  const setContent = (text: string) => {
    typed.current = text;
    showContent(text);
  };
  const [isAdminOnly, setIsAdminOnly] = useState(false);
  const [selectedForEdit, setSelectedForEdit] = useState<CommentItem>();
  const [isSaving, setIsSaving] = useState(false);
  const view = useCommentTimesheetV2Selector((state) => selectCommentTimesheet(state).view);
  const [doubtedView, setDoubtedView] = useState<typeof view>();

  const select = (comment: CommentItem | undefined) => {
    setSelectedForEdit(comment);
    setContent(comment?.contents ?? '');
  };
  return {
    content,
    setContent,
    isAdminOnly,
    setIsAdminOnly,
    selectedForEdit,
    select,
    isSaving,
    /** A comment may have been saved since the sheet was read. */
    isUnsure: doubtedView === view,
    async add() {
      const contents = typed.current;
      if (!contents) return;
      setContent('');
      const outcome = await addComment({ contents, adminOnly: isAdminOnly });
      if (outcome.type === 'unknown') setDoubtedView(view);
      const isTaken = tell(outcome, t('Your comment was not saved.'), t('Your comment may have been saved.'));
      // Nobody types it twice, unless the next one stands there already.
      if (!isTaken && !typed.current) setContent(contents);
    },
    async edit() {
      if (!selectedForEdit) return;
      const { commentId, adminOnly } = selectedForEdit;
      setIsSaving(true);
      const outcome = await editComment({ commentId, contents: content, adminOnly });
      setIsSaving(false);
      if (tell(outcome, t('Your comment was not changed.'), t('Your comment may have been changed.'))) {
        // What was chosen or typed meanwhile stays.
        setSelectedForEdit((now) => (now === selectedForEdit ? undefined : now));
        if (typed.current === content) setContent('');
      }
    },
    async remove({ commentId }: CommentItem) {
      if (selectedForEdit?.commentId === commentId) select(undefined);
      const outcome = await deleteComment({ commentId });
      tell(outcome, t('The comment was not deleted.'), t('The comment may have been deleted.'));
    },
  };
}

export type CommentDraft = ReturnType<typeof useCommentDraft>;
