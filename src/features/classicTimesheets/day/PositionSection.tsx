/*
 * Shows position and location below each other in a form row, or a label where both are missing.
 * That label goes to EntryRow as plain text and is styled there, whereas the two names have to
 * bring their own style for a disabled row. The arrow is asked for outright, so it stays even when
 * the row is disabled.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { EntryRow } from './EntryRow';
import { rowText } from './rowText';

type Props = {
  position?: string | null;
  location?: string;
  noValueLabel: string;
  disabled: boolean;
  onPress: () => void;
};

/** Where somebody worked, and as what. */
export const PositionSection = ({ position, location, noValueLabel, disabled, onPress }: Props) => (
  <EntryRow hasArrow label={t('Position')} disabled={disabled} onPress={onPress}>
    {position || location ? (
      <View style={styles.names}>
        <Text style={[rowText.value, styles.position, disabled && rowText.disabled]}>{position}</Text>
        <Text style={[rowText.value, styles.location, disabled && rowText.disabled]}>{location}</Text>
      </View>
    ) : (
      noValueLabel
    )}
  </EntryRow>
);

const styles = StyleSheet.create({
  names: { flexShrink: 1 },
  position: { fontWeight: 'bold' },
  location: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18) },
});
