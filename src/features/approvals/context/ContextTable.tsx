/*
 * Lays out a title and rows of three texts as a table. With at least one row the column headings
 * are shown; otherwise emptyText takes their place. A screen reader meets each row as a single
 * element, labelled with its non-empty cells joined by commas, while the headings are hidden from
 * it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';

/**
 * Exactly three, because headings and cells belong together by position. The third cell, at index
 * 2, gets the smaller and paler style.
 */
type Cells = readonly [string, string, string];

type Props = {
  title: string;
  /**
   * The headings also serve as React keys, so the three have to differ.
   */
  columns: Cells;
  /**
   * The id is the row's React key and has to be unique within the list.
   */
  rows: readonly { id: string; cells: Cells }[];
  /** Stands there in place of the columns when there are no rows. */
  emptyText?: string;
};

/** Other requests under a title, one in each row. */
export const ContextTable = ({ title, columns, rows, emptyText }: Props) => (
  <View style={styles.table}>
    <Text accessibilityRole="header" style={styles.bold}>
      {title}
    </Text>
    {rows.length > 0 ? (
      <View aria-hidden style={styles.row}>
        {columns.map((column) => (
          <Text key={column} style={[styles.bold, styles.cell]}>
            {column}
          </Text>
        ))}
      </View>
    ) : (
      <Text style={styles.text}>{emptyText}</Text>
    )}
    {rows.map(({ id, cells }) => (
      <View key={id} accessible role="group" accessibilityLabel={cells.filter(Boolean).join(', ')} style={styles.row}>
        {cells.map((cell, column) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the columns stay where they are
          <Text key={column} style={[column < 2 ? styles.text : styles.small, styles.cell]}>
            {cell}
          </Text>
        ))}
      </View>
    ))}
  </View>
);

/**
 * Defined apart so that bold can spread it, as entries of one object literal cannot refer to each
 * other.
 */
const text = { fontSize: getResponsiveValue(15), lineHeight: getResponsiveValue(20), color: colors.black };

/**
 * Headings and cells share the same flex and gap, so they line up in three equal columns without
 * fixed widths.
 */
const styles = StyleSheet.create({
  table: { gap: getResponsiveValue(6), marginTop: getResponsiveValue(16) },
  row: { flexDirection: 'row', gap: getResponsiveValue(8) },
  cell: { flex: 1 },
  text,
  bold: { ...text, fontWeight: 'bold' },
  small: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(20), color: 'rgba(0, 0, 0, 0.5)' },
});
