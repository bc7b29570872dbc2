/*
 * Draws one employee's row: name and positions in a button that opens the record, and a chip for
 * the check-in's status. The chip is part of that button unless it has a press of its own, in
 * which case it stands beside it. `memo` skips rendering as long as the row and both callbacks are
 * the same references as before, so rows must be replaced and not changed in place.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { CheckInChip } from '../CheckInChip';
import type { CheckInRow } from './checkInPages';

type Props = {
  row: CheckInRow;
  /**
   * Gets the row as an argument, so one function can serve the whole list and needn't be made anew
   * for each row.
   */
  onPress: (row: CheckInRow) => void;
  onAbsencePress?: (absenceId: string) => void;
};

/** An employee and how their check-in stands. */
export const CheckInListItem = memo(({ row, onPress, onAbsencePress }: Props) => {
  const absenceId = row.item.absence?.absenceId;
  // Binds the id for the chip, which calls it without needing to know the absence. Either part
  // missing leaves this undefined, and the chip then only shows the status.
  const openAbsence = absenceId && onAbsencePress ? () => onAbsencePress(absenceId) : undefined;
  // Somebody without a position has no mark, so `chip` is undefined and nothing is rendered in
  // either place.
  const chip = row.mark && (
    <View style={styles.chip}>
      <CheckInChip mark={row.mark} onPress={openAbsence} />
    </View>
  );
  // The two conditions exclude each other, so the chip appears once at most. The row's right
  // padding belongs to the outer view and therefore holds for both places.
  return (
    <View style={styles.row}>
      <Touchable accessibilityRole="button" onPress={() => onPress(row)} style={styles.body}>
        <View style={styles.person}>
          <Text style={[styles.text, styles.name]}>{row.name}</Text>
          <Text style={styles.text}>{row.positions}</Text>
        </View>
        {!openAbsence && chip}
      </Touchable>
      {/* A button of its own can't stand in another. */}
      {openAbsence && chip}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: SIDE_PADDING_IOS,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
    backgroundColor: colors.white,
  },
  body: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
  },
  person: { flex: 1 },
  text: {
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    color: colors.black,
    textTransform: 'capitalize',
  },
  name: { fontWeight: 'bold' },
  chip: { maxWidth: '50%', marginLeft: getResponsiveValue(12) },
});
