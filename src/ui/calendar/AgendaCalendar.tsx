import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { clamp, Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '#/core/text';
import { useToday } from '#/core/time/useToday';
import { swallowClick } from '../lists/swallowClick';
import { colors } from '../theme/colors';
import { CalendarHeader } from './CalendarHeader';
import { DAY_HEIGHT, type DayProps } from './Day';
import { countMonths, getMonth, getWeeks } from './days';
import { Month } from './Month';
import type { MonthRange } from './MonthCalendar';
import { MONTH_HEIGHT, MonthPager } from './MonthPager';

type Props = DayProps &
  MonthRange & {
    /** The chosen day, "yyyy-MM-dd". */
    chosen: string;
    /** Gets a day of the month that has come into sight: another one, or again that of the chosen day. */
    onMonthChange?: (month: string) => void;
  };

/** The week of the chosen day, which opens into a month when it is pulled down. Pressing a day closes it again. */
export const AgendaCalendar = ({
  chosen,
  onDayPress,
  onMonthChange,
  pastMonths = Number.POSITIVE_INFINITY,
  futureMonths = Number.POSITIVE_INFINITY,
  ...dayProps
}: Props) => {
  const today = useToday();
  const [isOpen, setIsOpen] = useState(false);
  const [openMonth, setOpenMonth] = useState<string>();
  const month = openMonth ?? getMonth(chosen);
  const week = getWeeks(chosen).findIndex((days) => days.some(({ dateString }) => dateString === chosen));

  // From 0, only the week, to 1, the whole month.
  const opening = useSharedValue(0);
  const before = useSharedValue(0);
  const curtain = useAnimatedStyle(() => ({ height: DAY_HEIGHT + opening.get() * (MONTH_HEIGHT - DAY_HEIGHT) }));
  const shift = useAnimatedStyle(() => ({ transform: [{ translateY: (opening.get() - 1) * week * DAY_HEIGHT }] }));

  // Made after the last hook, these stay the same while a month turns, and no day is drawn again.
  const turnTo = (next?: string) => {
    setOpenMonth(next);
    onMonthChange?.(next ?? chosen);
  };
  const settle = (open: boolean) => {
    opening.set(withTiming(open ? 1 : 0, { duration: 250, easing: Easing.out(Easing.cubic) }));
    setIsOpen(open);
    if (!open) turnTo();
  };
  const pressDay: typeof onDayPress =
    onDayPress &&
    ((day) => {
      settle(false);
      onDayPress(day);
    });

  const pull = Gesture.Pan()
    // An open month is pulled up and a closed one down; the other direction scrolls the page.
    .activeOffsetY(isOpen ? -10 : 10)
    .failOffsetY(isOpen ? 10 : -10)
    .failOffsetX([-10, 10])
    .onStart(() => before.set(opening.get()))
    .onUpdate(({ translationY }) => {
      opening.set(clamp(before.get() + translationY / (MONTH_HEIGHT - DAY_HEIGHT), 0, 1));
    })
    .onEnd(({ velocityY }) => {
      scheduleOnRN(swallowClick);
      scheduleOnRN(settle, opening.get() + velocityY / 2000 > 0.5);
    });

  const distance = countMonths(today, month);
  const paging = {
    month,
    onMonthChange: turnTo,
    canGoBack: isOpen && distance > -pastMonths,
    canGoForward: isOpen && distance < futureMonths,
  };
  return (
    <View style={styles.calendar}>
      <CalendarHeader {...paging} onMonthChange={isOpen ? turnTo : undefined} />
      <GestureDetector gesture={pull}>
        <View>
          <Animated.View style={[styles.curtain, curtain]}>
            <Animated.View style={shift}>
              <MonthPager
                {...paging}
                renderMonth={(page) => (
                  <Month month={page} onlyWeek={isOpen ? undefined : week} onDayPress={pressDay} {...dayProps} />
                )}
              />
            </Animated.View>
          </Animated.View>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={isOpen ? t('Show week') : t('Show month')}
            aria-expanded={isOpen}
            hitSlop={{ bottom: 44 - KNOB_HEIGHT }}
            onPress={() => settle(!isOpen)}
            style={styles.handle}
          >
            <View style={styles.knob} />
          </Pressable>
        </View>
      </GestureDetector>
    </View>
  );
};

const KNOB_HEIGHT = 20;

const styles = StyleSheet.create({
  calendar: { backgroundColor: colors.white },
  curtain: { overflow: 'hidden' },
  handle: { height: KNOB_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  knob: { width: 38, height: 7, borderRadius: 4, backgroundColor: colors.grey3 },
});
