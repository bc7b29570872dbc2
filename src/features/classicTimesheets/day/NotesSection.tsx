/*
 * Shows an entry's note as a field of several lines, with a button beside its heading while the
 * note is unsent. The text is the parent's: each change goes out through handleNoteChange and
 * returns as notes. Leaving the field calls onBlur, while the button calls save, so that a note
 * can be sent without being edited again.
 */
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { touchSlop } from '#/ui/theme/touchSlop';
import { rowText } from './rowText';

type Props = {
  notes?: string | null;
  /** The server has yet to hear of it, or has refused it. The note of a new entry is saved with that. */
  isUnsent: boolean;
  handleNoteChange: (text: string) => void;
  /** The note is done. */
  onBlur: () => void;
  save: () => void;
  /**
   * Governs the text field alone; whether the button shows depends on isUnsent.
   */
  canEditNotes: boolean;
};

export const NotesSection = ({ notes, isUnsent, handleNoteChange, onBlur, save, canEditNotes }: Props) => (
  <View style={styles.section}>
    <View style={styles.line}>
      <Text style={rowText.label}>{t('Note')}</Text>
      {isUnsent && (
        <Touchable accessibilityRole="button" hitSlop={touchSlop(LINE)} onPress={() => save()}>
          <Text style={styles.save}>{t('Save Note')}</Text>
        </Touchable>
      )}
    </View>
    <TextInput
      multiline
      accessibilityLabel={t('Note')}
      aria-disabled={!canEditNotes}
      editable={canEditNotes}
      onBlur={() => onBlur()}
      onChangeText={handleNoteChange}
      style={[styles.input, !canEditNotes && rowText.disabled]}
      value={notes ?? ''}
    />
  </View>
);

/**
 * Must stand above the styles, which read it as the module loads. The component above can use it
 * all the same, since it reads it only on rendering. It is both the height of the button's text
 * and the measure from which its touch area is worked out.
 */
const LINE = getResponsiveValue(22);

const styles = StyleSheet.create({
  section: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    borderBottomWidth: 1,
    borderBottomColor: colors.grey5,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  save: { fontSize: getResponsiveValue(17), lineHeight: LINE, color: colors.red },
  input: {
    height: getResponsiveValue(100),
    paddingTop: getResponsiveValue(8),
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    textAlignVertical: 'top',
    color: colors.black,
  },
});
