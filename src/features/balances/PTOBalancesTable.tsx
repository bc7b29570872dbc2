/*
 * Draws the balances in the order given, as rows of a ScrollView that stands below the column
 * headings, not around them. Shading alternates: the headings have it, row 0 doesn't, row 1 does.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { DurationFormat } from '#/core/api/schema.generated';
import { BalanceColumns, BalanceRow } from '#/ui/balances/BalanceRow';
import type { Balance } from '#/ui/balances/describeBalance';
import { usePageEnd } from '#/ui/page/usePageEnd';

type Props = { balances: readonly Balance[]; defaultDurationFormat?: DurationFormat | null };

/** What one has of each kind of leave, under a header that stays. */
export const PTOBalancesTable = ({ balances, defaultDurationFormat }: Props) => (
  <View style={styles.table}>
    <BalanceColumns isShaded />
    <ScrollView contentContainerStyle={{ paddingBottom: usePageEnd() }}>
      {balances.map((balance, index) => (
        <BalanceRow key={balance.id} balance={balance} format={defaultDurationFormat} isShaded={index % 2 === 1} />
      ))}
    </ScrollView>
  </View>
);

/**
 * Fills the height that the page leaves, so that the rows scroll within it.
 */
const styles = StyleSheet.create({ table: { flex: 1 } });
