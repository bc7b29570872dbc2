/*
 * Lets somebody type an optional comment and carries it to the clock's main page as a route param.
 * The text stays in local state until it is submitted, then travels with the params that this page
 * was opened with.
 */
import { useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { CLOCK_COMMENT, CLOCK_MAIN } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { FormSubmit } from '#/ui/forms/FormSubmit';
import { PageFrame } from '#/ui/page/PageFrame';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

export const Comment = () => {
  const navigation = useTypedNavigation();
  const params = useRouteParams(CLOCK_COMMENT);
  // Only the first render reads the param, so a later change of it doesn't replace what was typed.
  // A field left empty is submitted as an empty string, not as undefined.
  const [comment, setComment] = useState(params.comment ?? '');
  const title = t('Leave a comment (optional)');
  return (
    <PageFrame
      title={title}
      footer={
        <FormSubmit label={t('Submit')} onPress={() => navigation.navigate(CLOCK_MAIN, { ...params, comment })} />
      }
    >
      <TextInput multiline accessibilityLabel={title} onChangeText={setComment} style={styles.input} value={comment} />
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
