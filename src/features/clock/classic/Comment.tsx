/*
 * Takes an optional comment and submits it with the clock event that is being prepared. The text
 * lives in useComment: each change goes through updateComment and returns as the field's value,
 * and the button in the footer calls onSubmit, which leads back to the clock's main page.
 */
import { StyleSheet, TextInput } from 'react-native';
import { t } from '#/core/text';
import { FormSubmit } from '#/ui/forms/FormSubmit';
import { PageFrame } from '#/ui/page/PageFrame';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useComment } from './useComment';

export const Comment = () => {
  const { comment, updateComment, onSubmit } = useComment();
  // Serves the page and, as its label for screen readers, the field.
  const title = t('Leave a comment (optional)');
  return (
    <PageFrame title={title} footer={<FormSubmit label={t('Submit')} onPress={onSubmit} />}>
      <TextInput
        multiline
        accessibilityLabel={title}
        onChangeText={updateComment}
        style={styles.input}
        value={comment}
      />
    </PageFrame>
  );
};

const styles = StyleSheet.create({
  input: {
    height: getResponsiveValue(150),
    margin: SIDE_PADDING_IOS,
    padding: getResponsiveValue(12),
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.grey3,
    fontSize: getResponsiveValue(17),
    textAlignVertical: 'top',
    color: colors.black,
  },
});
