/*
 * Draws a row with the name of the chosen sound, and opens the sound editor when pressed. The name
 * is looked up in a table built once from the list of sounds, since the preferences hold file
 * names.
 */
import { StyleSheet, Text } from 'react-native';
import { isIos } from '#/core/platform';
import { NOTIFICATION_SETTINGS_EDIT_SOUND } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { notificationSounds } from '#/features/push';
import { formRow } from '#/ui/forms/formRow';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { EDIT_SOUND_MODE } from './useEditSound';

/** What the notification sounds are called, by file name. */
export const SOUND_NAMES: Readonly<Record<string, string>> = Object.fromEntries(
  notificationSounds.map(({ fileName, label }) => [fileName, label]),
);

type Props = {
  /**
   * Serves twice: as the text of the row and as the title of the page it opens.
   */
  label: string;
  /**
   * Names the preference that the editor reads and writes. The value has to come from the same
   * field, or the row would show one sound and change another.
   */
  editingMode: EDIT_SOUND_MODE;
  /** The file name of the chosen sound. */
  value?: string | null;
};

/** Shows a chosen sound, and leads to where it is changed. */
export const SoundLink = ({ label, editingMode, value }: Props) => {
  // A file name that has no entry in the table gives no name. On iOS the row then asks to select
  // one; elsewhere the expression ends as false, which React draws as nothing.
  const navigation = useTypedNavigation();
  return (
    <Touchable
      accessibilityRole="button"
      onPress={() => navigation.navigate(NOTIFICATION_SETTINGS_EDIT_SOUND, { title: label, editingMode })}
      style={[formRow.row, styles.row]}
    >
      <Text style={[styles.text, styles.label]}>{label}</Text>
      <Text style={[styles.text, styles.value]}>{SOUND_NAMES[value ?? ''] || (isIos && `${t('select')}...`)}</Text>
      <MaterialIcon
        set={MATERIAL_ICON_SET}
        name={isIos ? 'chevron-right' : 'keyboard-arrow-up'}
        color={isIos ? colors.grey3 : 'rgba(0, 0, 0, 0.54)'}
        size={getResponsiveValue(24)}
      />
    </Touchable>
  );
};

/**
 * The label takes the width that is left, and the sound's name stops at 45%, so a long name can't
 * crowd the label out.
 */
const styles = StyleSheet.create({
  row: { paddingLeft: SIDE_PADDING_IOS, paddingRight: getResponsiveValue(8), gap: getResponsiveValue(6) },
  text: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(22), color: colors.black },
  label: { flex: 1, fontWeight: '600' },
  value: { maxWidth: '45%', textAlign: 'right' },
});
