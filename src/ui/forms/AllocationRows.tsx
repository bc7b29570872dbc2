/*
 * Draws an editable list of names with amounts, and below it the controls to add a row or remove
 * all, beside the total. The rows belong to the parent: presses and typed text go up through the
 * handlers with the row's index, and a change shows once new `rows` come down. What is kept here
 * is the text being typed in an amount field, from focus to blur. The total is passed in ready to
 * show, not summed from the rows.
 */
import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '../theme/sizes';
import { useLiveRegion } from '../useLiveRegion';

/** One of several things that share a whole. */
export type AllocationRow = {
  /** Missing until one is chosen. */
  name?: string;
  /** The amount with its units; empty without one. */
  amount: string;
  /** The same as people type it. */
  typed: string;
  /**
   * Shown as the field's placeholder, so it is seen only while the field is empty.
   */
  units: string;
};

/**
 * An index given to a handler is the row's place in the `rows` of the current render, from 0. It
 * names no lasting identity: after a deletion the later rows move up by one.
 */
type Props = {
  rows: readonly AllocationRow[];
  /**
   * Stands where the name would, at half opacity, until a name is chosen.
   */
  placeholder: string;
  /** What the amounts make together. */
  total: string;
  onChoose: (index: number) => void;
  /** Gets the text as it was typed. */
  onAmountChange: (text: string, index: number) => void;
  onDelete: (index: number) => void;
  /**
   * Carries no index or content: what a new row holds, and where it goes, is up to the parent.
   */
  onAdd: () => void;
  onRemoveAll: () => void;
};

/** A list in which people share something out: a day among reasons, costs among accounting codes. */
export const AllocationRows = ({ rows, placeholder, total, onAdd, onRemoveAll, ...handlers }: Props) => (
  <>
    {rows.map((row, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a row is known by its place alone
      <Row key={index} row={row} index={index} placeholder={placeholder} {...handlers} />
    ))}
    <View style={styles.controls}>
      <Touchable accessibilityRole="button" onPress={onAdd} style={styles.control}>
        <Text style={styles.text}>{t('Add')}</Text>
      </Touchable>
      <Touchable accessibilityRole="button" onPress={onRemoveAll} style={styles.control}>
        <Text style={[styles.text, styles.red]}>{t('Remove all')}</Text>
      </Touchable>
      <Text {...useLiveRegion(total)} style={[styles.text, styles.total]}>
        {total}
      </Text>
    </View>
  </>
);

/**
 * The three handlers here are what `AllocationRows` has left to spread after taking out `onAdd`
 * and `onRemoveAll`. A new row handler must be added to this list as well.
 */
type RowProps = Pick<Props, 'placeholder' | 'onChoose' | 'onAmountChange' | 'onDelete'> & {
  row: AllocationRow;
  index: number;
};

/**
 * Taking `name` out leaves `amount`, `typed` and `units` together, to be spread into the field. An
 * empty name counts as a missing one: the first such row, at index 0, is announced as "row 1" and
 * shows the placeholder.
 */
const Row = ({ row: { name, ...amount }, index, placeholder, onChoose, onAmountChange, onDelete }: RowProps) => (
  <View style={styles.row}>
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={t('Remove {{name}}', { name: name || t('row {{number}}', { number: index + 1 }) })}
      onPress={() => onDelete(index)}
      hitSlop={8}
      style={styles.delete}
    >
      <MaterialIcon set={MATERIAL_ICON_SET} name="cancel" color={colors.red} size={22} />
    </Touchable>
    <Touchable accessibilityRole="button" onPress={() => onChoose(index)} style={[styles.cell, styles.choice]}>
      <Text style={[styles.text, styles.name, !name && styles.placeholder]}>{name || placeholder}</Text>
      <Arrow />
    </Touchable>
    <View style={[styles.cell, styles.amount]}>
      <AmountField
        {...amount}
        label={t('Amount for {{name}}', { name: name || t('row {{number}}', { number: index + 1 }) })}
        onChange={(text) => onAmountChange(text, index)}
      />
      <Arrow />
    </View>
  </View>
);

const Arrow = () => (
  <MaterialIcon set={MATERIAL_ICON_SET} name="chevron-right" color={colors.grey3} size={getResponsiveValue(22)} />
);

/**
 * No index is needed here, as `Row` adds it when it passes the text on.
 */
type AmountProps = Omit<AllocationRow, 'name'> & { label: string; onChange: (text: string) => void };

/**
 * Switches between two texts. At rest it shows `amount`, say "1.5 h"; on focus it takes over
 * `typed`, say "1.5"; from then on it shows what is typed, whatever the parent makes of it. Blur
 * drops that text, and the formatted `amount` returns.
 */
const AmountField = ({ amount, typed, units, label, onChange }: AmountProps) => {
  // Only while one types: "1." is no amount yet, but must stay in the field.
  const [text, setText] = useState<string>();
  // The value falls back with `??`, not `||`: a field that someone has just emptied holds "", and
  // must stay empty instead of jumping back to `amount`.
  return (
    <TextInput
      accessibilityLabel={label}
      keyboardType="numeric"
      // The units must fit beside the number.
      maxFontSizeMultiplier={1.3}
      maxLength={text === undefined ? undefined : LONGEST_AMOUNT}
      placeholder={units}
      placeholderTextColor={colors.grey2}
      selectTextOnFocus
      style={[styles.text, styles.field]}
      value={text ?? amount}
      onBlur={() => setText(undefined)}
      onChangeText={(next) => {
        // Kept exactly as typed before the parent hears of it, so that a parent which parses or
        // rounds can't change the text under the cursor.
        setText(next);
        onChange(next);
      }}
      onFocus={() => setText(typed)}
    />
  );
};

/**
 * In characters, the decimal point included: "1.25" fits, "12.25" doesn't. It applies only during
 * typing, since an amount with its units may be longer.
 */
const LONGEST_AMOUNT = 4;

/**
 * The name cell gets twice the width of the amount cell, 6 parts to 3, after the fixed 36 of the
 * delete button.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(56),
    paddingVertical: getResponsiveValue(6),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SIDE_PADDING_IOS,
    borderBottomWidth: 1,
    borderBottomColor: colors.mischka,
  },
  delete: { width: 36, minHeight: 44, justifyContent: 'center' },
  cell: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  choice: { flex: 6 },
  amount: { flex: 3 },
  text: { fontSize: getResponsiveValue(16), lineHeight: getResponsiveValue(22), color: colors.black },
  name: { flex: 1 },
  placeholder: { opacity: 0.5 },
  field: { flex: 1, minWidth: 0, minHeight: 44, paddingVertical: 0, textAlign: 'center' },
  controls: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 24,
    paddingHorizontal: SIDE_PADDING_IOS,
  },
  control: { minHeight: 44, justifyContent: 'center' },
  red: { color: colors.red },
  total: { flexGrow: 1, textAlign: 'right', fontWeight: 'bold' },
});
