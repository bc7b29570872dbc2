/*
 * Draws the number of a day on an optional disc, with an optional sign below. It is only a
 * picture: presses and the spoken label belong to the `Day` around it, so what the sign means must
 * also be said in that day's mark.
 */
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';

type Props = {
  day: number;
  color: string;
  /** Behind the number. */
  circle?: string;
  /** Puts a red sign under the number. */
  isMarked: boolean;
};

/** A day of somebody's schedule, for a calendar's `renderDay`. */
export const MarkedDay = ({ day, color, circle, isMarked }: Props) => (
  <View style={[styles.circle, { backgroundColor: circle }]}>
    <Text maxFontSizeMultiplier={1.5} style={[styles.number, { color }]}>
      {day}
    </Text>
    {isMarked && <View style={[styles.sign, isIos ? styles.dot : styles.bar]} />}
  </View>
);

const SIZE = getResponsiveValue(40);

/**
 * The sign is placed absolutely, so the number stays centred with or without it.
 */
const styles = StyleSheet.create({
  circle: { width: SIZE, height: SIZE, borderRadius: SIZE / 2, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: getResponsiveValue(16) },
  sign: { position: 'absolute', bottom: getResponsiveValue(4), backgroundColor: colors.red },
  dot: { width: 5, height: 5, borderRadius: 2.5 },
  bar: { width: getResponsiveValue(14), height: 3, borderRadius: 1.5 },
});
