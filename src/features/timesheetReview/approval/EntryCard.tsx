/*
 * Renders one entry from texts that are ready for display, with nothing computed but the shade.
 * `index` is the card's place in the list and comes from the page, not from the entry.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';

export interface EntryCardProps {
  hasWarnings: boolean;
  day: string;
  /** The position, the school and the job. */
  work: string;
  times: string;
  /**
   * Without a unit, since the card appends the 'h': '7.5' reads 'Paid: 7.5h'.
   */
  paid: string;
  scheduled: string;
  /**
   * Left out, the line disappears; an empty string still shows it, as only undefined is tested.
   */
  notes?: string;
}

/** One of the entries to be decided. Every other card is a little darker. */
export const EntryCard = ({
  index,
  hasWarnings,
  day,
  work,
  times,
  paid,
  scheduled,
  notes,
}: EntryCardProps & { index: number }) => (
  <View style={[styles.card, index % 2 === 1 && styles.odd]}>
    <View style={styles.line}>
      {hasWarnings && (
        <View accessible accessibilityLabel={t('Warnings')} accessibilityRole="image">
          <MaterialIcon set={MATERIAL_COMMUNITY_ICON_SET} name="alert-circle" color={colors.red} size={20} />
        </View>
      )}
      <Text style={styles.text}>{day}</Text>
    </View>
    <Text style={[styles.text, styles.dimmed]}>{work}</Text>
    <Text style={styles.text}>{times}</Text>
    <Text style={styles.text}>
      {`Paid: ${paid}h     `}
      <Text style={styles.dimmed}>{`Scheduled: ${scheduled}h`}</Text>
    </Text>
    {notes !== undefined && <Text style={styles.text}>{`Notes: ${notes}`}</Text>}
  </View>
);

/**
 * `odd` comes after `card` in the style array, so its background wins over the white. It applies
 * at index 1, 3 and so on, the second and fourth card.
 */
const styles = StyleSheet.create({
  card: {
    marginBottom: getResponsiveValue(10),
    padding: getResponsiveValue(12),
    borderRadius: 5,
    backgroundColor: colors.white,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)',
  },
  odd: { backgroundColor: colors.alabester },
  line: { flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(4) },
  text: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(20), color: colors.black },
  dimmed: { color: colors.doveGray },
});
