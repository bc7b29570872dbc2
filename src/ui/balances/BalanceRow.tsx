import { StyleSheet, Text, View } from 'react-native';
import type { DurationFormat } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { useTextGrowth } from '../useTextGrowth';
import { type Balance, describeBalance } from './describeBalance';

/** Enlarged, the words no longer fit into columns: each value then has a line of its own, with its name. */
const useHasColumns = () => useTextGrowth() < 1.1;

/** Names the columns of the rows below it. Each of them says its columns itself. */
export const BalanceColumns = ({ isShaded = false }: { isShaded?: boolean }) =>
  useHasColumns() && (
    <View aria-hidden style={[styles.row, isShaded && styles.shaded]}>
      <View style={styles.names} />
      {['Used', 'Planned', 'Remaining'].map((column) => (
        <Text key={column} style={[styles.value, styles.column]}>
          {t(column)}
        </Text>
      ))}
    </View>
  );

type Props = { balance: Balance; format?: DurationFormat | null; isShaded: boolean };

/** What somebody has of one kind of leave. */
export const BalanceRow = ({ balance, format, isShaded }: Props) => {
  const { name, initial, used, planned, remaining } = describeBalance(balance, format);
  const hasColumns = useHasColumns();
  const values = Object.entries({ Used: used, Planned: planned, Remaining: remaining }).map(([column, value]) => ({
    value,
    line: `${t(column)} ${value}`,
  }));
  return (
    <View
      accessible
      role="group"
      accessibilityLabel={[`${name} ${initial}`, ...values.map(({ line }) => line)].join(', ')}
      style={[hasColumns ? styles.row : styles.stack, isShaded && styles.shaded]}
    >
      <View style={hasColumns && styles.names}>
        <Text style={styles.label}>{name}</Text>
        <Text style={styles.label}>{initial}</Text>
      </View>
      {values.map(({ value, line }) => (
        <Text key={line} style={[styles.value, hasColumns && styles.column]}>
          {hasColumns ? value : line}
        </Text>
      ))}
    </View>
  );
};

const text = { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black };
const area = {
  paddingHorizontal: SIDE_PADDING_IOS,
  paddingVertical: getResponsiveValue(12),
  backgroundColor: colors.white,
};

const styles = StyleSheet.create({
  row: { ...area, flexDirection: 'row', alignItems: 'center', gap: getResponsiveValue(4) },
  stack: area,
  shaded: { backgroundColor: colors.grey6 },
  // A quarter of the width would break "Professional development" within its words.
  names: { flex: 1.45 },
  column: { flex: 1, textAlign: 'center' },
  label: { ...text, fontWeight: 'bold' },
  value: text,
});
