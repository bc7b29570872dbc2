/*
 * Sets two ready-made figures beside each other, each above its label. Text sizes differ by
 * platform and are picked once, at load.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

/**
 * Both come as formatted text. The word for hours is added to the scheduled figure only, so '80'
 * becomes '80 hours' while the paid one stands as given.
 */
type Props = { regularTimeTotal: string; scheduledTotal: string };

/** The two figures on top of a timesheet that waits for a decision. */
export const PaidSheduled = ({ regularTimeTotal, scheduledTotal }: Props) => (
  <View style={styles.row}>
    <View style={styles.paid}>
      <Text style={styles.figure}>{regularTimeTotal}</Text>
      <Text style={styles.label}>{t('Paid')}</Text>
    </View>
    <View>
      <Text style={styles.figure}>{`${scheduledTotal} ${t('hours')}`}</Text>
      <Text style={styles.label}>{t('Scheduled')}</Text>
    </View>
  </View>
);

/**
 * Has to stand above `styles`, which reads both at load. Only the label's colour depends on the
 * platform; the figure's is set below.
 */
const [figure, label] = isIos
  ? [
      { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22) },
      { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.doveGray },
    ]
  : [
      { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(24) },
      { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(24), color: colors.black },
    ];

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: 5 },
  // Larger text needs more.
  paid: { minWidth: 60, marginRight: getResponsiveValue(8) },
  figure: { ...figure, fontWeight: '600', color: colors.black },
  label,
});
