/*
 * Shows the comments in a scrolling list with the input beneath, or a picture when there are none.
 * List and input share one draft created here: choosing Edit on a swiped row selects the comment
 * in the draft, which fills the field below. The comments themselves come from the store, so a
 * change dispatched there redraws the list.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { UserInterfaceType } from '#/core/constants/interface';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { closeSwipedRow } from '#/ui/lists/SwipeRow';
import { KeyboardSpace } from '#/ui/page/KeyboardSpace';
import { useAskToLeave } from '#/ui/page/useAskToLeave';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { CommentRow } from '#/ui/timesheet/CommentRow';
import { TimesheetPage } from '../frame/TimesheetPage';
import { type CommentItem, selectComments, useCommentTimesheetV2Selector } from '../machine';
import { CommentTextInput } from './CommentTextInput';
import { type CommentDraft, useCommentDraft } from './useCommentDraft';

/** The comments on the sheet, or on one entry. */
export const TimesheetsCommentScreen = () => {
  const { period, comments, canAdd } = useCommentTimesheetV2Selector(selectComments);
  const isAdministrator = useAppSelector(({ user }) => user.interfaceType === UserInterfaceType.ADMIN_TYPE);
  // Its `isUnsure` holds back the "No comments yet." picture after a save whose outcome is
  // unknown, since that statement might be false.
  const draft = useCommentDraft();
  // Compares the text with what it started from: empty for a new comment, the old contents for an
  // edit. Editing "Late" counts as unsaved only once it reads differently, and emptying it counts
  // as well.
  useAskToLeave(draft.content !== (draft.selectedForEdit?.contents ?? ''));
  return (
    <TimesheetPage title={t('Comments')} period={period} scrolls={false}>
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        onScroll={closeSwipedRow}
        scrollEventThrottle={16}
        style={styles.list}
      >
        {comments.length === 0 && !draft.isUnsure && (
          <View style={styles.empty}>
            <MaterialIcon
              set={MATERIAL_COMMUNITY_ICON_SET}
              name="message-off-outline"
              color={colorsV2.deepBlue20}
              size={165}
            />
            <Text style={styles.emptyText}>No comments yet.</Text>
          </View>
        )}
        {comments.map((comment) => (
          <CommentRow key={keyOf(comment)} {...comment} items={actionsOf(comment, draft)} />
        ))}
      </ScrollView>
      {(canAdd || !isAdministrator) && (
        <CommentTextInput numberOfComments={comments.length} draft={draft} isAdministrator={isAdministrator} />
      )}
      <KeyboardSpace />
    </TimesheetPage>
  );
};

/**
 * The prefix keeps local ids apart from server ids. A comment that turns from new to existing gets
 * another key, so its row is mounted afresh.
 */
const keyOf = ({ commentId }: CommentItem) => (commentId.type === 'existing' ? commentId.id : `new ${commentId.uuid}`);

/**
 * A comment that may be neither edited nor deleted gets an empty list. `remove` reports its own
 * failures, hence the ignored promise.
 */
const actionsOf = (comment: CommentItem, { select, remove }: CommentDraft) => [
  ...(comment.canBeEdited
    ? [{ text: t('Edit'), backgroundColor: colorsV2.deepBlue100, action: () => select(comment) }]
    : []),
  ...(comment.canBeDeleted
    ? [{ text: t('Delete'), backgroundColor: colorsV2.red100, action: () => void remove(comment) }]
    : []),
];

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { flexGrow: 1 },
  empty: { flexGrow: 1, minHeight: 100, alignItems: 'center', justifyContent: 'center' },
  emptyText: { fontSize: getResponsiveValue(17), color: colorsV2.deepBlue60 },
});
