/*
 * Draws a pill of overlapping circles, with a last one that counts the people who have no circle
 * of their own. The pill is a single accessible element, and its label holds all the names, also
 * of those who are only counted.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colorsV2 } from '../theme/colors';
import { AbsenceAvatarCircle, type PersonSummary } from './AbsenceAvatarCircle';
import { AbsenceTextCircle } from './AbsenceTextCircle';

/**
 * The circles take z-indexes from 10 down to 7, above the 5 of the counting one. With 6 circles
 * the last would also be at 5.
 */
const SHOWN = 4;

/** Who covers a vacancy: one person with the name, more as a row of pictures. */
export const AbsenceAvatarChip = ({ subs }: { subs: readonly PersonSummary[] }) => {
  if (subs.length === 0) return null;
  const names = subs.map(({ firstName, lastName }) => t('{{firstName}} {{lastName}}', { firstName, lastName }));
  const isOne = subs.length === 1;
  // Zero or less while everybody fits, and then nothing is counted; 6 people give `+2`.
  const count = subs.length - SHOWN;
  return (
    <View accessible accessibilityLabel={names.join(', ')} style={[styles.pill, isOne && styles.named]}>
      {subs.slice(0, SHOWN).map((sub, position) => (
        <View key={sub.id} style={[position > 0 && styles.overlapping, { zIndex: 10 - position }]}>
          <AbsenceAvatarCircle sub={sub} size="small" />
        </View>
      ))}
      {isOne && <Text style={styles.name}>{names[0]}</Text>}
      {count > 0 && (
        <View style={[styles.overlapping, { zIndex: 5 }]}>
          <AbsenceTextCircle size="small" text={t('+{{count}}', { count })} />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    padding: 4,
    borderWidth: 1,
    borderColor: colorsV2.gray30,
    borderRadius: 44,
  },
  named: { gap: 8, paddingRight: 12 },
  name: { flexShrink: 1, color: colorsV2.deepBlue60 },
  overlapping: { marginLeft: -4 },
});
