/*
 * A controlled form for one comment: the text, a box for its visibility and a button to send it.
 * It keeps no state; an edit hands a complete new form to setForm, and the button passes the form
 * as last rendered to handleComment. All three controls are locked while either loading or
 * disabled is true, but the button is told of loading separately.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { CheckBox } from '#/ui/forms/CheckBox';
import { TextArea } from '#/ui/forms/TextArea';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { CommentForm } from './useLeaveCommentData';

export type LeaveCommentProps = {
  form: CommentForm;
  /**
   * Takes the whole form, not just the changed field. The edits below spread the current form
   * first, so typing a text leaves commentIsPublic as it was.
   */
  setForm: (form: CommentForm) => void;
  /**
   * The result is ignored here, so an async handler fits too, but it has to deal with its own
   * failures.
   */
  handleComment: (form: CommentForm) => void;
  /** The comment is on its way. */
  loading: boolean;
  /** Something else is. */
  disabled: boolean;
};

export const LeaveComment = ({ form, setForm, handleComment, loading, disabled }: LeaveCommentProps) => (
  <View style={styles.form}>
    <TextArea
      isFramed
      label={t('Comment')}
      value={form.comment}
      onChange={(comment) => setForm({ ...form, comment })}
      editable={!loading && !disabled}
    />
    <View style={styles.line}>
      <View style={styles.checkBox}>
        <CheckBox
          label={t('visibleToEmployee')}
          value={form.commentIsPublic}
          onChange={(commentIsPublic) => setForm({ ...form, commentIsPublic })}
          disabled={loading || disabled}
          color={form.commentIsPublic ? colors.red : colors.grey1}
        />
      </View>
      <Button
        label={t('Send')}
        onPress={() => handleComment(form)}
        loading={loading}
        disabled={loading || disabled}
        backgroundColor={colors.deepBlue}
        width={getResponsiveValue(100)}
      />
    </View>
  </View>
);

/**
 * The checkbox may shrink so that a long label gives way to the button, whose width is fixed.
 */
const styles = StyleSheet.create({
  form: { paddingTop: getResponsiveValue(16) },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: getResponsiveValue(12),
    paddingVertical: getResponsiveValue(12),
  },
  checkBox: { flexShrink: 1 },
});
