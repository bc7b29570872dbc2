/*
 * Draws one day of a job as a row with its date, hours, school, organisation and position. If some
 * of the days may be taken, a round mark appears at the end and the whole row can be pressed. The
 * press goes to `onSelect` with the current selection and its setter, and the mark changes when
 * the parent passes the new selection down.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { formatDateRangeLabel } from '#/core/time/dates';
import { getPeriodName } from '#/core/time/periods';
import { formatWorkingHours } from '#/core/time/times';
import { Dot } from '#/ui/Dot';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { WorkingDayPie } from '#/ui/WorkingDayPie';
import { type DayChoice, onSelect } from './chooseDays';
import type { JobDay } from './JobDay';

/**
 * `index` decides the shading, so it has to count the rows in the order they are shown.
 */
type Props = { day: JobDay; index: number } & DayChoice;

export const JobPieDay = ({ day, index, isPartiallyAvailable = false, selectedDays, setSelectedDays }: Props) => {
  // Compares by id, and a missing selection means that the day is not chosen.
  const isSelected = selectedDays?.includes(day.id) ?? false;
  // May be empty, in which case the bullet before it is left out of the hours.
  const period = getPeriodName(day);
  const { location, organizationName, vacancy } = day;
  // Only a portion of 1 or more fills the pie: 1 gives 100, while 0.5, 0.75 and a missing portion
  // give 50. Role and checked state are set only where days can be chosen; otherwise the row is
  // disabled and just read. The school comes first in the last line, and each dot is drawn only if
  // the part after it exists.
  return (
    <TouchableOpacity
      accessibilityRole={isPartiallyAvailable ? 'checkbox' : undefined}
      aria-checked={isPartiallyAvailable ? isSelected : undefined}
      disabled={!isPartiallyAvailable}
      onPress={() => onSelect(setSelectedDays, selectedDays, day)}
      style={[styles.row, index % 2 === 0 && styles.shaded]}
    >
      <View style={styles.facts}>
        <Text style={styles.date}>{formatDateRangeLabel(day.startDate, day.endDate)}</Text>
        <View style={styles.hours}>
          <WorkingDayPie radius={8} percentage={(day.dayPortion ?? 0) >= 1 ? 100 : 50} />
          <Text style={[styles.line, styles.time]}>
            {`${formatWorkingHours(day.startTimeLocal, day.endTimeLocal)} ${period ? `• ${period}` : ''}`}
          </Text>
        </View>
        <Text style={styles.line}>
          {location?.name}
          {organizationName && <Dot />}
          {organizationName}
          {vacancy?.position?.title && <Dot />}
          {vacancy?.position?.title}
        </Text>
      </View>
      {isPartiallyAvailable && (
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name={isSelected ? 'check-circle' : 'radio-button-unchecked'}
          color={colors.blue}
          size={getResponsiveValue(24)}
        />
      )}
    </TouchableOpacity>
  );
};

/**
 * Rows 0, 2, 4 and so on are shaded and carry both hairlines. The plain rows between them need no
 * border of their own, and a line is never drawn twice.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
  },
  shaded: {
    backgroundColor: colors.alabester,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
  facts: { flex: 1, marginRight: getResponsiveValue(12) },
  date: {
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    fontWeight: '600',
    color: colors.black,
  },
  hours: { flexDirection: 'row', alignItems: 'center', marginVertical: getResponsiveValue(2) },
  time: { flexShrink: 1, marginLeft: getResponsiveValue(6) },
  line: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(19), color: colors.black },
});
