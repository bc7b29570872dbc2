import { useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { useToday } from '#/core/time/useToday';
import { DAY_HEIGHT, Day, type DayProps } from './Day';
import { getWeeks } from './days';

type Props = DayProps & {
  month: string;
  /** Fills the first and the last week with days of the months around. */
  withNeighbours?: boolean;
  /** Tells the screen reader of this week alone: the others are out of sight. */
  onlyWeek?: number;
};

export const Month = ({ month, withNeighbours = false, onlyWeek, ...dayProps }: Props) => {
  const today = useToday();
  // The weeks that are out of sight follow when there is time.
  const hasAll = useDeferredValue(true, onlyWeek === undefined);
  return getWeeks(month).map((week, index) => (
    <View key={week[0]?.dateString} aria-hidden={onlyWeek !== undefined && onlyWeek !== index} style={styles.week}>
      {week.map((day) =>
        (hasAll || index === onlyWeek) && (withNeighbours || day.dateString.startsWith(month.slice(0, 7))) ? (
          <Day key={day.dateString} day={day} isToday={day.dateString === today} {...dayProps} />
        ) : (
          <View key={day.dateString} style={styles.gap} />
        ),
      )}
    </View>
  ));
};

const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  gap: { flex: 1, height: DAY_HEIGHT },
});
