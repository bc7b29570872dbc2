/*
 * Draws the profile on iOS as rows with the label on the left and the value on the right, under
 * the person's name as title. It is the counterpart of the `.android` variant and takes the same
 * props. `Row` sets up the line and adapts it to enlarged text, and `Field` puts an input into
 * such a row.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { fullName } from '#/core/utils/fullName';
import { formRow } from '#/ui/forms/formRow';
import { renderEditProfileField } from '#/ui/forms/renderEditProfileField';
import { PageTitle } from '#/ui/ios/PageTitle';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useTextGrowth } from '#/ui/useTextGrowth';
import type { FieldProps, ProfileRowsProps } from './profileRowsProps';
import { TextButton } from './TextButton';
import { version } from './useProfile';

/**
 * The name is drawn here because the page tells its frame that it has a title of its own. It comes
 * from `record`, so it doesn't follow what is being typed in the fields.
 */
export const ProfileRows = ({ record, fields, onEditEmail, isResetting, onResetPassword }: ProfileRowsProps) => (
  <View style={styles.rows}>
    <PageTitle title={fullName(record)} style={styles.name} />
    {fields.map((field) => (
      <Field key={field.label} {...field} />
    ))}
    <Row label={t('email')}>
      <Text style={styles.text}>{record.loginEmail}</Text>
      <TextButton label={t('Edit email')} onPress={onEditEmail} />
    </Row>
    <Row label={t('password')}>
      <TextButton label={t('resetPassword')} disabled={isResetting} onPress={onResetPassword} />
    </Row>
    <Row label={t('App version')}>
      <Text style={styles.text}>{version}</Text>
    </Row>
  </View>
);

/**
 * With normal text the value takes at least half of the row. With enlarged text its least width
 * grows along, up to double: a growth of 1.5 gives 1.5 times `VALUE_WIDTH`, and a growth of 3
 * gives 2 times.
 */
const Row = ({ label, children }: { label: string; children: ReactNode }) => {
  const growth = useTextGrowth();
  return (
    <View style={[formRow.row, growth > 1 && formRow.enlarged, styles.row]}>
      <Text style={styles.label}>{label}</Text>
      <View style={[styles.value, growth > 1 && { minWidth: Math.min(growth, 2) * VALUE_WIDTH }]}>{children}</View>
    </View>
  );
};

/** What a telephone number needs; twice as much still fits on the page. */
const VALUE_WIDTH = getResponsiveValue(160);

/**
 * Keeps track of the focus itself, because the renderer is told through `meta` whether its field
 * is active.
 */
const Field = ({ label, value, onChange }: FieldProps) => {
  const [active, setActive] = useState(false);
  return (
    <Row label={label}>
      {renderEditProfileField({
        accessibilityLabel: label,
        input: { value, onChange, onFocus: () => setActive(true), onBlur: () => setActive(false) },
        meta: { active },
        style: [styles.text, styles.field],
      })}
    </Row>
  );
};

/**
 * `value` aligns its children to the right, which would shrink an input to its content;
 * `alignSelf: 'stretch'` in `field` gives it the whole width to tap.
 */
const styles = StyleSheet.create({
  rows: { paddingBottom: getResponsiveValue(24) },
  name: { marginBottom: getResponsiveValue(8) },
  row: { paddingHorizontal: SIDE_PADDING_IOS, columnGap: SIDE_PADDING_IOS },
  label: { flexShrink: 1, fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), fontWeight: '600' },
  value: { flex: 1, minWidth: '50%', alignItems: 'flex-end', gap: getResponsiveValue(8) },
  text: { maxWidth: '100%', fontSize: getResponsiveValue(17), textAlign: 'right', color: colors.doveGray },
  field: { alignSelf: 'stretch', minHeight: getResponsiveValue(40) },
});
