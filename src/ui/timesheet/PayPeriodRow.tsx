/*
 * Draws a pressable summary of one timesheet: title and hours on the first line, positions and
 * variance on the second, status on the third. It keeps no state: the values come ready to show
 * from the caller, and the labels around them are translated here. Hours and variance keep their
 * width while the facts beside them wrap.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colorsV2 } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { useTextGrowth } from '../useTextGrowth';

type Props = {
  /** The pay period, or whose timesheet it is where one period is listed. */
  title: string;
  /** " (Mar 19)" */
  payDate?: string;
  /** Stands before the texts. */
  picture?: ReactNode;
  /** What was paid, and what was to be worked. */
  hours: readonly [string, string];
  /**
   * Red unless given. It colours the hours alone; the variance has its own red.
   */
  hoursColor?: string;
  /** With its sign; empty when there is none. */
  variance: string;
  /**
   * Puts a warning icon after the hours. The icon is hidden from the screen reader, so the view
   * around it carries the label.
   */
  hasExceptions: boolean;
  /**
   * Joined with commas. The label turns plural from two on, so an empty list reads "Position" with
   * nothing after it.
   */
  positions: readonly string[];
  status: string;
  disabled?: boolean;
  /**
   * Called without the press event.
   */
  onPress: () => void;
};

/** One of a list of timesheets, with what was worked in its pay period. */
export const PayPeriodRow = ({
  title,
  payDate,
  picture,
  hours,
  hoursColor = colorsV2.red100,
  variance,
  hasExceptions,
  positions,
  status,
  disabled = false,
  onPress,
}: Props) => {
  // The growth is at least 1, so anything above it means enlarged text. Otherwise the second entry
  // is `false`, which React Native skips in a list of styles.
  const line = [styles.line, useTextGrowth() > 1 && styles.enlarged];
  return (
    <Touchable accessibilityRole="button" disabled={disabled} onPress={() => onPress()} style={styles.row}>
      {picture}
      <View style={styles.texts}>
        <View style={line}>
          <Text style={[styles.text, styles.fact]}>
            <Text style={styles.title}>{title}</Text>
            <Text style={styles.dimmed}>{payDate}</Text>
          </Text>
          <View style={styles.hours}>
            <Text style={[styles.text, styles.figures, { color: hoursColor }]}>{hours.join(' | ')}</Text>
            {hasExceptions && (
              <View accessible accessibilityLabel={t('Warnings')} accessibilityRole="image">
                <MaterialIcon set={MATERIAL_ICON_SET} name="error-outline" color={colorsV2.red100} size={22} />
              </View>
            )}
          </View>
        </View>
        <View style={line}>
          <Fact label={t(positions.length > 1 ? 'Positions' : 'Position')} value={positions.join(', ')} />
          {Boolean(variance) && (
            <Text style={[styles.text, styles.figures, styles.red]}>
              {t('Variance: {{value}}', { value: variance })}
            </Text>
          )}
        </View>
        <Fact label={t('Status')} value={status} />
      </View>
    </Touchable>
  );
};

/**
 * Label and value are nested in one text, so they wrap together as one paragraph while only the
 * label is dimmed.
 */
const Fact = ({ label, value }: { label: string; value: string }) => (
  <Text style={[styles.text, styles.fact]}>
    <Text style={styles.dimmed}>{`${label}: `}</Text>
    {value}
  </Text>
);

/**
 * `texts` takes the width that the picture leaves. `fact` may shrink and `figures` may not, so a
 * long title wraps before the hours are squeezed.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: getResponsiveValue(10),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: 1,
    borderBottomColor: colorsV2.gray30,
  },
  texts: { flex: 1, gap: getResponsiveValue(2) },
  line: { flexDirection: 'row', justifyContent: 'space-between', columnGap: getResponsiveValue(8) },
  /** The hours stand below what they would press together. */
  enlarged: { flexWrap: 'wrap' },
  text: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(22), color: colorsV2.deepBlue100 },
  fact: { flexShrink: 1 },
  title: { fontSize: getResponsiveValue(16), fontWeight: 'bold' },
  dimmed: { color: colorsV2.deepBlue60 },
  hours: { flexDirection: 'row', gap: getResponsiveValue(4) },
  figures: { flexShrink: 0 },
  red: { color: colorsV2.red100 },
});
