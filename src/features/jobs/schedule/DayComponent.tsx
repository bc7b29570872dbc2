import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import type { ScheduleDayMark } from './getDayMarks';

type Props = { day: number; mark?: ScheduleDayMark };

/** A day of the calendar, with a red sign under its number when there is an assignment. */
export const DayComponent = ({ day, mark }: Props) => {
  const { circle, number } = looks[mark?.kind ?? 'plain'];
  return (
    <View style={[styles.circle, { backgroundColor: circle }]}>
      <Text maxFontSizeMultiplier={1.5} style={[styles.number, { color: number }]}>
        {day}
      </Text>
      {mark?.hasAssignments && <View style={[styles.sign, isIos ? styles.dot : styles.bar]} />}
    </View>
  );
};

const looks = {
  today: { circle: colors.deepBlue, number: colors.white },
  weekend: { circle: undefined, number: isIos ? colors.grey3 : colors.grey2 },
  unavailable: { circle: colors.grey2, number: isIos ? colors.black : colors.white },
  plain: { circle: undefined, number: colors.black },
};

const SIZE = getResponsiveValue(40);

const styles = StyleSheet.create({
  circle: { width: SIZE, height: SIZE, borderRadius: SIZE / 2, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: getResponsiveValue(16) },
  sign: { position: 'absolute', bottom: getResponsiveValue(4), backgroundColor: colors.red },
  dot: { width: 5, height: 5, borderRadius: 2.5 },
  bar: { width: getResponsiveValue(14), height: 3, borderRadius: 1.5 },
});
