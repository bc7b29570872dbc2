/*
 * Shows the comments in the order they are given, then a field, a tick for the employee's view and
 * the send button. It keeps no state: typing goes out through `writeComment` and comes back as
 * `comment`. Sending passes no text, since the form's owner already has it. The promise is dropped
 * with `void`, so nothing here waits for the result; the button follows `postCommentLoading`
 * instead.
 */
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { fullName } from '#/core/utils/fullName';
import { Button } from '#/ui/Button';
import { CheckBox } from '#/ui/forms/CheckBox';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { sectionTitle } from './sectionTitle';
import type { CommentForm } from './useCommentForm';

/** What a page says of its comments. */
export type CommentsOfPage = CommentForm & { timeFormat?: string };

/**
 * `disabled` is wider than `postCommentLoading`: the page sets it during a decision as well. The
 * field, the tick and the button are then all blocked, but the button is told to show loading only
 * while a comment itself is being sent.
 */
type Props = CommentsOfPage & { disabled: boolean };

/** What was said about the timesheet, and a field for more. */
export const Comments = ({ disabled, timeFormat = 'MMM d hh:mm aa', ...form }: Props) => (
  <View>
    <Text accessibilityRole="header" style={sectionTitle}>
      {t('Comments')}
    </Text>
    {form.comments.map(({ id, comment, createdLocal, actingUser }) => (
      <View key={id} style={styles.comment}>
        <View style={styles.line}>
          <Text style={[styles.text, styles.author]}>{fullName(actingUser)}</Text>
          <Text style={styles.time}>{formatIsoDateIfPossible(createdLocal, timeFormat)}</Text>
        </View>
        <Text style={styles.text}>{comment}</Text>
      </View>
    ))}
    <Text style={[styles.text, styles.fieldTitle]}>{t('Comment')}</Text>
    <TextInput
      multiline
      accessibilityLabel={t('Comment')}
      aria-disabled={disabled}
      editable={!disabled}
      onChangeText={form.writeComment}
      style={[styles.field, disabled && styles.faded]}
      value={form.comment}
    />
    <View style={[styles.line, styles.footer]}>
      <CheckBox
        label={t('Visible to employee')}
        value={form.visibleToEmployee}
        onChange={form.toggleVisibleToEmployee}
        disabled={disabled}
      />
      <Button
        look="ios"
        label={t('Send')}
        onPress={() => void form.onAddComment()}
        disabled={disabled}
        loading={form.postCommentLoading}
        backgroundColor={disabled ? 'rgba(5, 0, 57, 0.5)' : colors.deepBlue}
        width={90}
      />
    </View>
  </View>
);

/**
 * `line` serves both the head of a comment and the footer. In the head a long author's name
 * shrinks to leave room for the time; the footer may wrap, so the button moves below the tick when
 * the row is too narrow.
 */
const styles = StyleSheet.create({
  comment: { marginTop: getResponsiveValue(8) },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: getResponsiveValue(8) },
  text: { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black },
  author: { flexShrink: 1, fontWeight: isIos ? '600' : '700' },
  time: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(20), color: colors.grey1 },
  fieldTitle: { marginTop: getResponsiveValue(16), marginBottom: getResponsiveValue(4), fontWeight: '600' },
  field: {
    width: '100%',
    minHeight: 100,
    padding: getResponsiveValue(8),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.alto,
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    color: colors.black,
    textAlignVertical: 'top',
  },
  faded: { opacity: 0.5 },
  footer: { marginVertical: getResponsiveValue(12), flexWrap: 'wrap' },
});
