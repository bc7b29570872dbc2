/*
 * Shows the time worked today or this week, and a press on the label switches between the two.
 * Finished work arrives as minutes; work still running is added on top, second by second, from its
 * start. The ticking sits in a component of its own, so the rest is redrawn only when the clock
 * time, the period or the props change.
 */
import { format, isValid } from 'date-fns';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { readDate, toISODateString } from '#/core/time/dates';
import { Touchable } from '#/ui/Touchable';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { touchSlop } from '#/ui/theme/touchSlop';
import { LARGEST_TIME } from '../Clock';
import { useClockTime, useNow } from '../useNow';
import { formatTotal } from './formatTotal';

type Props = {
  /**
   * Null is counted as 0 for either period. Neither number may include the running work, which
   * would then be added twice.
   */
  forDayBaseMinutes: number | null;
  forWeekBaseMinutes: number | null;
  /** Only while somebody works. Restored from the phone's memory, it is a text. */
  runningSince?: Date | string;
};

/** How long the person has worked, today or this week. */
export const Totals = ({ forDayBaseMinutes, forWeekBaseMinutes, runningSince }: Props) => {
  const [period, setPeriod] = useState<'day' | 'week'>('day');
  const isDay = period === 'day';
  // Dates are compared below as ISO text, whose alphabetical order is also the order of the days.
  const today = toISODateString(new Date(useClockTime()));
  const since = runningSince ? readDate(runningSince) : undefined;
  // Work that began yesterday is counted by itself after midnight.
  const isOvernight = since !== undefined && isValid(since) && toISODateString(since) < today;
  // Work begun at 22:00 yesterday shows five hours at 3:00, under the label "Since 10:00 PM": the
  // day's minutes are left out, so only the running time counts. The week keeps its minutes in any
  // case.
  const dayMinutes = isOvernight ? 0 : forDayBaseMinutes;
  const dayLabel = isOvernight ? t('Since {{time}}', { time: format(since, 'h:mm a') }) : t('Today');
  // Seconds are the common unit with the running time: 90 minutes become 5400.
  const baseSeconds = ((isDay ? dayMinutes : forWeekBaseMinutes) ?? 0) * 60;
  return (
    <View style={styles.totals}>
      <Text style={styles.label}>{t('Time Worked').toUpperCase()}</Text>
      <View style={styles.row}>
        {since ? <RunningTotal baseSeconds={baseSeconds} since={since.getTime()} /> : <Total seconds={baseSeconds} />}
        <Touchable
          accessibilityRole="button"
          hitSlop={touchSlop(CHIP_HEIGHT)}
          onPress={() => setPeriod(isDay ? 'week' : 'day')}
          style={styles.period}
        >
          <Text style={styles.periodText}>{(isDay ? dayLabel : t('This week')).toUpperCase()}</Text>
        </Touchable>
      </View>
    </View>
  );
};

/** Nothing else is drawn anew each second. */
const RunningTotal = ({ baseSeconds, since }: { baseSeconds: number; since: number }) => {
  // Cuts towards zero, so 59,900 milliseconds count as 59 seconds and a start slightly ahead of
  // the clock as 0 instead of -1. On a base of 5400 seconds, those 59 make 5459.
  const seconds = Math.trunc((useNow(1000, since) - since) / 1000);
  return <Total seconds={baseSeconds + seconds} />;
};

const Total = ({ seconds }: { seconds: number }) => (
  <Text maxFontSizeMultiplier={LARGEST_TIME} style={styles.value}>
    {formatTotal(seconds)}
  </Text>
);

/**
 * Both the chip's least height and its touch area are taken from this, so a change here keeps them
 * in step.
 */
const CHIP_HEIGHT = getResponsiveValue(22);

const styles = StyleSheet.create({
  totals: { flexShrink: 1 },
  label: {
    fontSize: getResponsiveValue(12),
    lineHeight: getResponsiveValue(18),
    fontWeight: '600',
    color: colorsV2.deepBlue60,
  },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: getResponsiveValue(8) },
  value: {
    fontSize: getResponsiveValue(22),
    lineHeight: getResponsiveValue(28),
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
    color: colorsV2.deepBlue100,
  },
  period: {
    minHeight: CHIP_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: getResponsiveValue(8),
    borderRadius: 4,
    backgroundColor: colorsV2.blue10,
  },
  periodText: { fontSize: getResponsiveValue(11), fontWeight: '600', color: colorsV2.blue100 },
});
