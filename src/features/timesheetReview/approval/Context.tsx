/*
 * Draws each week as a title with its paid and scheduled hours, and below it the paid hours and a
 * marker for each day. All sums arrive ready in minutes and are only formatted here. The marker is
 * decided by the caller as well; this code just turns it into an icon or a letter.
 */
import { addDays, format } from 'date-fns';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { MATERIAL_COMMUNITY_ICON_SET, MATERIAL_ICON_SET, MaterialIcon } from '#/ui/theme/MaterialIcon';
import type { DayMarker } from './dayMarker';
import { minutesToFormattedHours } from './minutesToFormattedHours';
import { sectionTitle } from './sectionTitle';

interface ContextDay {
  /** In minutes, as all that follow. */
  paid: number;
  marker: DayMarker;
}

export interface ContextWeek {
  /**
   * The first day of the week: the title adds six days, so February 28, 2027 gives 'Feb 28 - Mar
   * 6'. Its time is also the week's key, so two weeks may not share a start.
   */
  weekStart: Date;
  /**
   * Not derived from `days`; whoever builds the week keeps the two in step.
   */
  paid: number;
  scheduled: number;
  days: readonly ContextDay[];
}

/** The whole pay period, week by week, around the hours that are to be decided. */
export const Context = ({ weeks }: { weeks: readonly ContextWeek[] }) => (
  <View>
    <Text accessibilityRole="header" style={sectionTitle}>
      {t('Context')}
    </Text>
    {weeks.map(({ weekStart, paid, scheduled, days }) => (
      <View key={weekStart.getTime()} style={styles.week}>
        <Text style={styles.weekTitle}>
          {`${format(weekStart, 'MMM d')} - ${format(addDays(weekStart, 6), 'MMM d')}`}
          <Text style={styles.weekFigures}>{`    ${minutesToFormattedHours(paid)}`}</Text>
          <Text style={styles.weekFigures}>{`    ${minutesToFormattedHours(scheduled)}`}</Text>
        </Text>
        <View style={styles.days}>
          {days.map((day, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the days of a week stay at their places
            <Day key={index} {...day} />
          ))}
        </View>
      </View>
    ))}
  </View>
);

/**
 * A warning reddens the hours too; the other markers leave them black.
 */
const Day = ({ paid, marker }: ContextDay) => (
  <View style={styles.day}>
    <Text style={[styles.hours, marker === 'warning' && styles.warning]}>{minutesToFormattedHours(paid)}</Text>
    <Marker marker={marker} />
  </View>
);

/**
 * There is no default, so a new marker needs a case of its own. The labels are there for screen
 * readers, which would otherwise get a bare letter for an absence or a cancellation.
 */
const Marker = ({ marker }: Pick<ContextDay, 'marker'>) => {
  switch (marker) {
    case 'warning':
      return (
        <View accessible accessibilityLabel={t('Warnings')} accessibilityRole="image">
          <MaterialIcon
            set={MATERIAL_COMMUNITY_ICON_SET}
            name="alert-circle-outline"
            color={colors.red}
            size={MARKER}
          />
        </View>
      );
    case 'absence':
      return (
        <Text accessibilityLabel={t('Absence')} style={styles.hours}>
          A
        </Text>
      );
    case 'cancelled':
      return (
        <Text accessibilityLabel={t('Cancelled')} style={styles.hours}>
          C
        </Text>
      );
    case 'fine':
      return <MaterialIcon set={MATERIAL_ICON_SET} name="check" color={colors.black} size={MARKER} />;
  }
};

const LINE = getResponsiveValue(18);
/**
 * A little smaller than the line of text beside it, 17 against 18 before scaling, so the icon
 * doesn't make the row taller.
 */
const MARKER = getResponsiveValue(17);

const styles = StyleSheet.create({
  week: { marginTop: getResponsiveValue(8) },
  weekTitle: {
    fontSize: getResponsiveValue(15),
    lineHeight: getResponsiveValue(20),
    fontWeight: '600',
    color: colors.black,
  },
  weekFigures: { color: colors.grey1 },
  days: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    marginTop: getResponsiveValue(4),
  },
  day: { flexDirection: 'row', alignItems: 'center' },
  hours: { fontSize: getResponsiveValue(13), lineHeight: LINE, color: colors.black },
  warning: { color: colors.red },
});
