/*
 * Lists a job's days as rows, on Android below a button with a checkbox icon that chooses all or
 * none. It holds no state: the chosen ids come in with `choice`, which goes on whole to the rows,
 * and a press hands a new list to `setSelectedDays`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import { areAllSelected, type DayChoice, onSelectDeselect } from './chooseDays';
import type { JobDay } from './JobDay';
import { JobPieDay } from './JobPieDay';

/** The days of a job; those of a partially available one can be chosen. */
export const JobTimePieDays = ({ days, ...choice }: { days: readonly JobDay[] } & DayChoice) => {
  // Compares counts, not ids: 2 chosen of 3 days offers "Select All", 3 of 3 "Deselect All". Icon
  // and label share this one result, and `onSelectDeselect` tests the same way, so the press does
  // what the label says.
  const areAll = areAllSelected(choice.selectedDays, days);
  return (
    <View style={styles.list}>
      {choice.isPartiallyAvailable && (
        <Touchable
          accessibilityRole="button"
          onPress={() => onSelectDeselect(choice.setSelectedDays, choice.selectedDays, days)}
          style={styles.all}
        >
          <MaterialIcon
            set={MATERIAL_ICON_SET}
            name={areAll ? 'indeterminate-check-box' : 'add-box'}
            color={colors.red}
            size={getResponsiveValue(24)}
          />
          <Text style={styles.allLabel}>{t(areAll ? 'Deselect All' : 'Select All')}</Text>
        </Touchable>
      )}
      {days.map((day, index) => (
        <JobPieDay key={day.id} day={day} index={index} {...choice} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  list: { marginTop: getResponsiveValue(16) },
  all: { minHeight: 48, flexDirection: 'row', alignItems: 'center' },
  allLabel: {
    marginLeft: getResponsiveValue(12),
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    color: colors.black,
  },
});
