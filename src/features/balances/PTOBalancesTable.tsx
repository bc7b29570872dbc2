import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { DurationFormat } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { usePageEnd } from '#/ui/page/usePageEnd';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { describeBalance } from './describeBalance';
import type { Balance } from './useGetBalances';

type Props = { balances: readonly Balance[]; defaultDurationFormat?: DurationFormat | null };

/** What one has of each kind of leave, under a header that stays. */
export const PTOBalancesTable = ({ balances, defaultDurationFormat }: Props) => (
  <View style={styles.table}>
    {/* Each row says its columns itself. */}
    <View aria-hidden style={[styles.row, styles.shaded]}>
      <View style={styles.cell} />
      {['Used', 'Planned', 'Remaining'].map((column) => (
        <Text key={column} style={[styles.cell, styles.value]}>
          {t(column)}
        </Text>
      ))}
    </View>
    <ScrollView contentContainerStyle={{ paddingBottom: usePageEnd() }}>
      {balances.map((balance, index) => (
        <Row key={balance.id} {...describeBalance(balance, defaultDurationFormat)} isShaded={index % 2 === 1} />
      ))}
    </ScrollView>
  </View>
);

type RowProps = ReturnType<typeof describeBalance> & { isShaded: boolean };

const Row = ({ name, initial, used, planned, remaining, isShaded }: RowProps) => (
  <View
    accessible
    role="group"
    accessibilityLabel={`${name} ${initial}, ${t('Used')} ${used}, ${t('Planned')} ${planned}, ${t('Remaining')} ${remaining}`}
    style={[styles.row, isShaded && styles.shaded]}
  >
    <View style={styles.cell}>
      <Text style={styles.label}>{name}</Text>
      <Text style={styles.label}>{initial}</Text>
    </View>
    {[used, planned, remaining].map((value, column) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the columns stay where they are
      <Text key={column} style={[styles.cell, styles.value]}>
        {value}
      </Text>
    ))}
  </View>
);

const text = { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black };

const styles = StyleSheet.create({
  table: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(4),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    backgroundColor: colors.white,
  },
  shaded: { backgroundColor: colors.grey6 },
  cell: { flex: 1 },
  label: { ...text, fontWeight: 'bold' },
  value: { ...text, textAlign: 'center' },
});
