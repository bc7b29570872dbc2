/*
 * Marks a report entry as closed or pending, or renders nothing when it is neither. The two
 * predicates come from the report's mapping, so the tag holds no rules about status itself.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { getIsClosed, getIsPending, type ReportItem } from '../mapDailyReportDetails';

/** On a closed day it no longer matters what still waits for a decision. */
export const StatusTag = ({ item }: { item: ReportItem }) => {
  // Must be checked first: an entry that is both closed and pending shows only "Closed".
  if (getIsClosed(item)) return <Text style={[styles.tag, styles.closed]}>{t('Closed')}</Text>;
  return getIsPending(item) && <Text style={[styles.tag, styles.pending]}>{t('Pending')}</Text>;
};

/**
 * `overflow: 'hidden'` lets the background follow the rounded corners on iOS.
 */
const styles = StyleSheet.create({
  tag: {
    alignSelf: 'flex-start',
    borderRadius: getResponsiveValue(4),
    overflow: 'hidden',
    paddingHorizontal: getResponsiveValue(6),
    fontSize: getResponsiveValue(12),
    lineHeight: getResponsiveValue(20),
    color: colors.black,
  },
  pending: { backgroundColor: colors.yellow },
  closed: { backgroundColor: colors.mercury },
});
