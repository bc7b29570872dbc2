/*
 * Draws one day of a job as a row with its date, district, organisation, position, pay and hours.
 * When the person may take some of the days, the row becomes a checkbox: it reads its state from
 * `selectedDays` and passes a press to `onSelect` together with the setter. It keeps no state
 * itself, so the parent has to hand back the changed selection for the tick to move.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatDateRangeLabel } from '#/core/time/dates';
import { getPeriodName } from '#/core/time/periods';
import { formatWorkingHours } from '#/core/time/times';
import { Dot } from '#/ui/Dot';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { WorkingDayPie } from '#/ui/WorkingDayPie';
import { getDistrictTitle } from '../../getDistrictTitle';
import { type DayChoice, onSelect } from './chooseDays';
import type { JobDay } from './JobDay';

/**
 * `index` is the row's place in the list and serves only for the top border.
 */
type Props = { day: JobDay; index: number } & DayChoice;

export const JobPieDay = ({ day, index, isPartiallyAvailable = false, selectedDays, setSelectedDays }: Props) => {
  // The selection holds day ids. Without a selection the day counts as not chosen.
  const isSelected = selectedDays?.includes(day.id) ?? false;
  // An empty period leaves out its dot as well, so no separator is left hanging; the position
  // below is handled likewise.
  const period = getPeriodName(day);
  const position = day.vacancy?.position?.title;
  // Unless days can be chosen, the row is disabled and has neither role nor checked state, so it
  // is not presented as a checkbox. The pie knows two fillings: a portion above 0.5 fills it,
  // anything else halves it. So 0.75 gives 100, while 0.5 and a missing portion give 50.
  return (
    <Touchable
      accessibilityRole={isPartiallyAvailable ? 'checkbox' : undefined}
      aria-checked={isPartiallyAvailable ? isSelected : undefined}
      disabled={!isPartiallyAvailable}
      onPress={() => onSelect(setSelectedDays, selectedDays, day)}
      style={[styles.row, index === 0 && styles.first]}
    >
      {isPartiallyAvailable && (
        <MaterialIcon
          set={MATERIAL_ICON_SET}
          name={isSelected ? 'check-box' : 'check-box-outline-blank'}
          color={isSelected ? colors.red : colors.deepBlue}
          size={getResponsiveValue(24)}
          style={styles.box}
        />
      )}
      <View style={styles.facts}>
        <Text style={styles.date}>{formatDateRangeLabel(day.startDate, day.endDate)}</Text>
        <Text style={styles.line}>{getDistrictTitle([day])}</Text>
        <Text style={styles.line}>
          <Text style={styles.organization}>{day.organizationName}</Text>
          {position && <Dot />}
          {position}
        </Text>
        <View style={styles.hours}>
          <WorkingDayPie radius={9} percentage={(day.dayPortion ?? 0) > 0.5 ? 100 : 50} />
          <Text style={[styles.line, styles.pay]}>{day.payInfo?.label}</Text>
          <Text style={[styles.line, styles.time]}>
            {formatWorkingHours(day.startTimeLocal, day.endTimeLocal)}
            {period && <Dot />}
            {period && ` ${period}`}
          </Text>
        </View>
      </View>
    </Touchable>
  );
};

/**
 * Each row draws its lower border and the first one an upper border too, so neighbours share a
 * single line.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: getResponsiveValue(10),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
  first: { borderTopWidth: StyleSheet.hairlineWidth },
  box: { marginRight: getResponsiveValue(12) },
  facts: { flex: 1 },
  date: {
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    fontWeight: 'bold',
    color: colors.black,
  },
  line: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black },
  organization: { color: colors.grey1 },
  hours: { flexDirection: 'row', alignItems: 'center', marginTop: getResponsiveValue(4) },
  pay: { marginHorizontal: getResponsiveValue(8) },
  time: { flexShrink: 1 },
});
