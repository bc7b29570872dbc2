/*
 * Draws one employee as a pressable row with picture, name and position, and opens a new absence
 * when it is pressed. The position line comes from a helper that reduces a list of positions to
 * one short text or to nothing. The press goes through a hook that hands the employee's id to the
 * app's store.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PositionScheduleMode } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { fullName } from '#/core/utils/fullName';
import { Avatar } from '#/ui/Avatar';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_ANDROID } from '#/ui/theme/sizes';
import type { EmployeeRow } from './useEmployeeList';
import { useOnEmployeeSelect } from './useOnEmployeeSelect';

/** Whoever is pressed is the one that the new absence is for. */
export function EmployeeItem({ employee }: { employee: EmployeeRow }) {
  const onEmployeeSelect = useOnEmployeeSelect();
  const { id, firstName, lastName, avatarUrl, positions } = employee;
  // Undefined when no scheduled position is left, or when the one left has no title; the row then
  // leaves out the second line.
  const position = describePositions(positions);
  return (
    <Touchable accessibilityRole="button" onPress={() => onEmployeeSelect(id)} style={styles.row}>
      <Avatar source={avatarUrl} />
      <View style={styles.texts}>
        <Text style={styles.name}>{fullName({ firstName, lastName })}</Text>
        {position ? <Text style={styles.position}>{position}</Text> : null}
      </View>
    </Touchable>
  );
}

/** Work without a schedule isn't named: nobody is absent from it. */
export function describePositions(positions: EmployeeRow['positions']) {
  // Filtering comes before counting, so work without a schedule can't turn a single position into
  // "Multiple". One scheduled and one unscheduled position give the title of the first, two
  // scheduled ones give "Multiple", and an empty list gives undefined.
  const scheduled = positions.filter((one) => one?.positionScheduleMode !== PositionScheduleMode.FlexibleNoSchedule);
  return scheduled.length > 1 ? t('Multiple') : scheduled[0]?.title;
}

/**
 * The texts take the width that the picture leaves over, and the row may grow beyond its minimum
 * height.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: getResponsiveValue(60),
    flexDirection: 'row',
    alignItems: 'center',
    gap: getResponsiveValue(12),
    paddingVertical: getResponsiveValue(9),
    // The letters at the edge lie over the list.
    paddingLeft: SIDE_PADDING_ANDROID,
    paddingRight: getResponsiveValue(32),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.grey3,
  },
  texts: { flex: 1 },
  name: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(22), color: colors.black },
  position: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), color: colors.doveGray },
});
