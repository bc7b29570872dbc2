/*
 * Draws the date above the time, both formatted from one value, so they belong to the same moment.
 */
import { format } from 'date-fns';
import { StyleSheet, Text, View } from 'react-native';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { useClockTime } from './useNow';

/** Two times stand beside one another, and each in one line. */
export const LARGEST_TIME = 1.4;

/** The date and the time, as on the wall. */
export const Clock = () => {
  // Reading the time once keeps the two lines together at midnight: the date can't be a day behind
  // the hour.
  const time = useClockTime();
  return (
    <View style={styles.clock}>
      <Text style={styles.date}>{format(time, 'EEE, MMM d').toUpperCase()}</Text>
      <Text maxFontSizeMultiplier={LARGEST_TIME} style={styles.time}>
        {format(time, 'h:mm a')}
      </Text>
    </View>
  );
};

/**
 * The automatic left margin pushes the block to the right end of a row it stands in.
 */
const styles = StyleSheet.create({
  clock: { marginLeft: 'auto', alignItems: 'flex-end' },
  date: {
    fontSize: getResponsiveValue(12),
    lineHeight: getResponsiveValue(18),
    fontWeight: '600',
    textAlign: 'right',
    color: colorsV2.deepBlue60,
  },
  time: {
    fontSize: getResponsiveValue(22),
    lineHeight: getResponsiveValue(28),
    fontWeight: '600',
    textAlign: 'right',
    color: colorsV2.deepBlue100,
  },
});
