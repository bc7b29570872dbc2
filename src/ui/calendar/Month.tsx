import { memo, use, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { useToday } from '#/core/time/useToday';
import { DAY_HEIGHT, Day, type DayProps, OutOfSight } from './Day';
import { getWeeks } from './days';

type Props = DayProps & {
  month: string;
  /** The only week in sight: it is whole, also where it reaches into a month beside this one. */
  onlyWeek?: number;
};

/** A month that is there already isn't drawn again when the pager turns: the compiler can't see to it in a loop. */
export const Month = memo(({ month, onlyWeek, ...dayProps }: Props) => {
  const today = useToday();
  // The weeks that are out of sight follow when there is time.
  const hasAll = useDeferredValue(true, onlyWeek === undefined);
  const isMonthHidden = use(OutOfSight);
  return getWeeks(month).map((week, index) => {
    const isHidden = onlyWeek !== undefined && onlyWeek !== index;
    return (
      <OutOfSight key={week[0]?.dateString} value={isMonthHidden || isHidden}>
        <View aria-hidden={isHidden} style={styles.week}>
          {week.map((day) =>
            index === onlyWeek || (hasAll && day.dateString.startsWith(month.slice(0, 7))) ? (
              <Day key={day.dateString} day={day} isToday={day.dateString === today} {...dayProps} />
            ) : (
              <View key={day.dateString} style={styles.gap} />
            ),
          )}
        </View>
      </OutOfSight>
    );
  });
});

const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  gap: { flex: 1, height: DAY_HEIGHT },
});
