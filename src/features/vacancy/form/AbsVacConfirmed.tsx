/*
 * Draws a box with a title and a confirmation number once there is an id, and nothing before that.
 * The same words go to the live region hook, whose result is spread on the box.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { useLiveRegion } from '#/ui/useLiveRegion';

type Props = { createdId: string | undefined; title: string };

/** Says that something has been saved, and under which number. */
export const AbsVacConfirmed = ({ createdId, title }: Props) => {
  // Put together before the id is checked, so use it only where createdId is known to be set, as
  // both places below do.
  const number = `${t('confirmed')} #${createdId}`;
  // The hook is called on every render, also while there is no box, because hooks may not depend
  // on a condition. With the id 12 the text ends in "#12".
  const liveRegion = useLiveRegion(createdId && `${title}. ${number}`);
  return createdId ? (
    <View {...liveRegion} style={styles.box}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.number}>{number}</Text>
    </View>
  ) : null;
};

const styles = StyleSheet.create({
  box: {
    marginHorizontal: SIDE_PADDING_IOS,
    marginVertical: getResponsiveValue(8),
    padding: getResponsiveValue(12),
    borderWidth: 1,
    borderRadius: getResponsiveValue(4),
    borderColor: colors.emerald,
    backgroundColor: 'rgba(76, 193, 124, 0.2)',
  },
  title: {
    fontSize: getResponsiveValue(12),
    lineHeight: getResponsiveValue(16),
    fontWeight: 'bold',
    textTransform: 'uppercase',
  },
  number: { fontSize: getResponsiveValue(22), lineHeight: getResponsiveValue(28), fontWeight: 'bold' },
});
