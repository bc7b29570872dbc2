/*
 * Lists a job's days as rows, on iOS below a right-aligned text button that chooses all or none.
 * The chosen ids belong to the caller: they come in with `choice`, go on to the rows, and change
 * only through `setSelectedDays`.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { touchSlop } from '#/ui/theme/touchSlop';
import { areAllSelected, type DayChoice, onSelectDeselect } from './chooseDays';
import type { JobDay } from './JobDay';
import { JobPieDay } from './JobPieDay';

/** The days of a job; those of a partially available one can be chosen. */
export const JobTimePieDays = ({ days, ...choice }: { days: readonly JobDay[] } & DayChoice) => (
  <View style={styles.list}>
    {choice.isPartiallyAvailable && (
      <TouchableOpacity
        accessibilityRole="button"
        hitSlop={touchSlop(LINE)}
        onPress={() => onSelectDeselect(choice.setSelectedDays, choice.selectedDays, days)}
        style={styles.all}
      >
        <Text style={styles.allLabel}>
          {t(areAllSelected(choice.selectedDays, days) ? 'Deselect All' : 'Select All')}
        </Text>
      </TouchableOpacity>
    )}
    {days.map((day, index) => (
      <JobPieDay key={day.id} day={day} index={index} {...choice} />
    ))}
  </View>
);

/**
 * Serves as the label's line height and as the size from which its touch slop is worked out, so
 * the two stay in step. The component reads it only when it renders, but `styles` reads it on
 * loading, so it must stand above them.
 */
const LINE = getResponsiveValue(22);

const styles = StyleSheet.create({
  // The rows reach from edge to edge.
  list: { marginTop: getResponsiveValue(16), marginHorizontal: -SIDE_PADDING_IOS },
  all: { alignSelf: 'flex-end', marginRight: SIDE_PADDING_IOS, marginBottom: getResponsiveValue(8) },
  allLabel: { fontSize: getResponsiveValue(15), lineHeight: LINE, fontWeight: '600', color: colors.red },
});
