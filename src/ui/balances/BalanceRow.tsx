import { StyleSheet, Text, View } from 'react-native';
import type { DurationFormat } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { type Balance, describeBalance } from './describeBalance';

/** Names the columns of the rows below it. Each of them says its columns itself. */
export const BalanceColumns = ({ isShaded = false }: { isShaded?: boolean }) => (
  <View aria-hidden style={[styles.row, isShaded && styles.shaded]}>
    <View style={styles.cell} />
    {['Used', 'Planned', 'Remaining'].map((column) => (
      <Text key={column} style={[styles.cell, styles.value]}>
        {t(column)}
      </Text>
    ))}
  </View>
);

type Props = { balance: Balance; format?: DurationFormat | null; isShaded: boolean };

/** What somebody has of one kind of leave. */
export const BalanceRow = ({ balance, format, isShaded }: Props) => {
  const { name, initial, used, planned, remaining } = describeBalance(balance, format);
  return (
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
};

const text = { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black };

const styles = StyleSheet.create({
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
