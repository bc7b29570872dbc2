import { type ReactNode, useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { clamp, Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { swallowClick } from '../lists/swallowClick';
import { DAY_HEIGHT, OutOfSight } from './Day';
import { countMonths, getMonth } from './days';

type Props = {
  /** The first day of the month that is shown. */
  month: string;
  onMonthChange: (month: string) => void;
  canGoBack: boolean;
  canGoForward: boolean;
  renderMonth: (month: string) => ReactNode;
};

/** No month touches more weeks, so that what stands below doesn't move from month to month. */
export const MONTH_HEIGHT = 6 * DAY_HEIGHT;
const timing = { duration: 250, easing: Easing.out(Easing.cubic) };

/** Months side by side, of which only the one shown and those next to it exist. */
export const MonthPager = ({ month, onMonthChange, canGoBack, canGoForward, renderMonth }: Props) => {
  const [origin] = useState(month);
  const page = countMonths(origin, month);
  const width = useSharedValue(0);
  // Where the months stand and where they are going, counted in pages from the first month that was shown.
  const position = useSharedValue(0);
  const target = useSharedValue(0);
  useEffect(() => {
    const distance = Math.abs(page - target.get());
    if (distance === 0) return;
    target.set(page);
    position.set(distance === 1 ? withTiming(page, timing) : page);
  }, [page, position, target]);

  const turnTo = (next: number) => onMonthChange(getMonth(origin, next));
  const first = canGoBack ? page - 1 : page;
  const last = canGoForward ? page + 1 : page;
  const swipe = Gesture.Pan()
    .withTestId('months')
    .enabled(first < last)
    .activeOffsetX([-10, 10])
    .failOffsetY([-10, 10])
    .onUpdate(({ translationX }) => {
      position.set(clamp(page - translationX / width.get(), first, last));
    })
    .onEnd(({ velocityX }) => {
      scheduleOnRN(swallowClick);
      const next = clamp(Math.round(position.get() - velocityX / 2000), first, last);
      target.set(next);
      position.set(withTiming(next, timing));
      if (next !== page) scheduleOnRN(turnTo, next);
    });
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: -position.get() * width.get() }] }));

  // The month itself is there at once; those beside it follow when there is time.
  const center = useDeferredValue<number | undefined>(page, undefined);
  const near = center === undefined ? [] : [center - 1, center, center + 1];
  const pages = [...new Set([...near, page])].filter((one) => one === page || (one < page ? canGoBack : canGoForward));
  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <View onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)} style={styles.window}>
        <Animated.View style={slide}>
          {pages.map((one) => (
            <View key={one} aria-hidden={one !== page} style={[styles.page, { left: `${one * 100}%` }]}>
              <OutOfSight value={one !== (center ?? page)}>{renderMonth(getMonth(origin, one))}</OutOfSight>
            </View>
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  window: { height: MONTH_HEIGHT, overflow: 'hidden' },
  page: { position: 'absolute', top: 0, width: '100%' },
});
