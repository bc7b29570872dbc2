/*
 * Draws the profile on Android as labels with their values underneath, and ends with the device ID
 * and the app version. React Native's bundler picks it by the `.android` ending when
 * `./ProfileRows` is imported, so it has to export the same component with the same props as the
 * iOS one. Values and actions come in as props; the device ID is the one thing it looks up itself.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { getUniqueId } from '#/device/deviceInfo';
import { renderField } from '#/ui/forms/renderField';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import type { FieldProps, ProfileRowsProps } from './profileRowsProps';
import { TextButton } from './TextButton';
import { version } from './useProfile';

/**
 * The labels serve as keys, so no two fields may share one. The email is plain text with a button,
 * because it is changed in a dialog and not by the page's save. The device ID can be selected, so
 * that it can be copied.
 */
export const ProfileRows = ({ record, fields, onEditEmail, isResetting, onResetPassword }: ProfileRowsProps) => {
  const deviceId = useDeviceId();
  return (
    <View style={styles.rows}>
      {fields.map((field) => (
        <Field key={field.label} {...field} />
      ))}
      <View>
        <Text style={styles.label}>{t('email')}</Text>
        <View style={styles.email}>
          <Text style={styles.address}>{record.loginEmail}</Text>
          <TextButton label={t('Edit email')} onPress={onEditEmail} />
        </View>
      </View>
      <View style={styles.alone}>
        <TextButton label={t('resetPassword')} disabled={isResetting} onPress={onResetPassword} />
      </View>
      <View>
        <Text selectable style={styles.label}>{`Device ID: ${deviceId}`}</Text>
        <Text style={styles.label}>{`App version: ${version}`}</Text>
      </View>
    </View>
  );
};

/**
 * The visible label is a separate text, so the input gets the same words as its accessibility
 * label; a screen reader would otherwise meet a field without a name.
 */
const Field = ({ label, value, onChange }: FieldProps) => (
  <View>
    <Text style={styles.label}>{label}</Text>
    {renderField({ accessibilityLabel: label, input: { value, onChange }, style: styles.field })}
  </View>
);

/**
 * Asks once, after the first drawing. Until the answer comes the ID is an empty string, and it
 * stays so if the lookup fails, since the rejection is swallowed.
 */
function useDeviceId() {
  const [deviceId, setDeviceId] = useState('');
  useEffect(() => {
    getUniqueId().then(setDeviceId, () => {});
  }, []);
  return deviceId;
}

/**
 * `address` may shrink below the width of its text, which lets a long one break inside the row.
 */
const styles = StyleSheet.create({
  rows: { padding: SIDE_PADDING_ANDROID, gap: getResponsiveValue(20) },
  label: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.doveGray },
  field: {
    minHeight: getResponsiveValue(40),
    paddingVertical: getResponsiveValue(4),
    paddingHorizontal: 0,
    borderBottomWidth: 1,
    borderBottomColor: colors.grey3,
    fontSize: getResponsiveValue(16),
    color: colors.black,
  },
  email: {
    minHeight: getResponsiveValue(40),
    flexDirection: 'row',
    // A long address has the line to itself.
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'space-between',
    columnGap: SIDE_PADDING_ANDROID,
  },
  address: { flexShrink: 1, minWidth: 0, fontSize: getResponsiveValue(16), color: colors.doveGray },
  alone: { alignItems: 'flex-start' },
});
