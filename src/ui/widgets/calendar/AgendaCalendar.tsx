/*
 * Shows the week of a chosen day and unfolds it into a month over the content below. One shared
 * value drives both the height of the curtain and the shift of the month behind it, so the chosen
 * week stays in view on the way. The pull, the knob, a pressed day and the ref all end in
 * `settle`, which animates that value and brings the state in line. The chosen day and the month
 * shown are kept apart, so paging chooses nothing.
 */
import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { clamp, Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '#/core/text';
import { useToday } from '#/core/time/useToday';
import { colors } from '../../theme/colors';
import { swallowClick } from '../swallowClick';
import { CalendarHeader } from './CalendarHeader';
import { DAY_HEIGHT, type DayProps } from './Day';
import { countMonths, getMonth, getWeeks } from './days';
import { Month } from './Month';
import type { MonthRange } from './MonthCalendar';
import { MONTH_HEIGHT, MonthPager } from './MonthPager';

export type Agenda = {
  /** Shows the week of the day, "yyyy-MM-dd", and closes the month. */
  chooseDay: (dateString: string) => void;
};

type Props = DayProps &
  MonthRange & {
    ref?: Ref<Agenda>;
    /** The month has been opened. */
    onOpen?: () => void;
    /** What the open month covers: the list of the week. */
    children: ReactNode;
  };

/** The week of the chosen day, which opens into a month when it is pulled down. Pressing a day closes it again. */
export const AgendaCalendar = ({
  ref,
  onOpen,
  onDayPress,
  pastMonths = Number.POSITIVE_INFINITY,
  futureMonths = Number.POSITIVE_INFINITY,
  children,
  ...dayProps
}: Props) => {
  const today = useToday();
  // Starts at today. When the day changes later, the limits of paging move with it, but the choice
  // stays.
  const [chosen, setChosen] = useState(today);
  const [month, setMonth] = useState(() => getMonth(chosen));
  const [isOpen, setIsOpen] = useState(false);
  // The row of the chosen day within its month, counted from 0: a day in the second row gives 1.
  const week = getWeeks(chosen).findIndex((days) => days.some(({ dateString }) => dateString === chosen));

  // From 0, only the week, to 1, the whole month.
  const opening = useSharedValue(0);
  // How far it was open when the pull began. Updates report the whole way since then, not the last
  // step, so they are added to this.
  const before = useSharedValue(0);

  // Without a `day` the choice stays, as for the knob and the pull.
  const settle = (open: boolean, day = chosen) => {
    opening.set(withTiming(open ? 1 : 0, { duration: 250, easing: Easing.out(Easing.cubic) }));
    setIsOpen(open);
    setChosen(day);
    // Closing must return to the month of the day: after paging, `week` would else pick a row from
    // another month. `onOpen` is called only on the way from closed to open, not when a pull falls
    // back to open.
    if (!open) setMonth(getMonth(day));
    else if (!isOpen) onOpen?.();
  };
  // Has no dependencies, so the handle is renewed with each render and calls the latest `settle`.
  // A day chosen this way isn't reported to `onDayPress`.
  useImperativeHandle(ref, () => ({ chooseDay: (day) => settle(false, day) }));

  // Starts after 10 up or down and gives up after 10 sideways, so presses and sideways swipes are
  // left to others.
  const pull = Gesture.Pan()
    .activeOffsetY([-10, 10])
    .failOffsetX([-10, 10])
    .onStart(() => before.set(opening.get()))
    .onUpdate(({ translationY }) => {
      // Divided by the way that the curtain travels, so that its edge keeps up with the finger.
      opening.set(clamp(before.get() + translationY / (MONTH_HEIGHT - DAY_HEIGHT), 0, 1));
    })
    .onEnd(({ velocityY }) => {
      scheduleOnRN(swallowClick);
      // Speed counts too: let go at 0.3 with 600 downward, it reaches 0.6 and opens; let go there
      // at rest, it closes. Gesture callbacks run on the UI thread, so `settle`, which sets state,
      // has to be scheduled.
      scheduleOnRN(settle, opening.get() + velocityY / 2000 > 0.5);
    });
  const curtain = useAnimatedStyle(() => ({ height: DAY_HEIGHT + opening.get() * (MONTH_HEIGHT - DAY_HEIGHT) }));
  // Closed with `week` at 3, the month is moved up by three day heights, which puts that row into
  // the gap; fully open the shift is 0.
  const shift = useAnimatedStyle(() => ({ transform: [{ translateY: (opening.get() - 1) * week * DAY_HEIGHT }] }));

  // Months from today, negative in the past: with `pastMonths` at 2, going back ends at -2. The
  // infinite defaults set no limit.
  const distance = countMonths(today, month);
  // Header and pager share these, so they agree on the month and on where paging ends. While
  // closed neither direction is allowed.
  const paging = {
    month,
    onMonthChange: setMonth,
    canGoBack: isOpen && distance > -pastMonths,
    canGoForward: isOpen && distance < futureMonths,
  };
  return (
    <View style={styles.page}>
      <View style={styles.calendar}>
        <CalendarHeader {...paging} onMonthChange={isOpen ? setMonth : undefined} />
        <View style={styles.strip}>
          <GestureDetector gesture={pull}>
            <View style={[styles.panel, isOpen && styles.open]}>
              <Animated.View style={[styles.curtain, curtain]}>
                <Animated.View style={shift}>
                  <MonthPager
                    {...paging}
                    renderMonth={(page) => (
                      <Month
                        month={page}
                        withNeighbours
                        onlyWeek={isOpen ? undefined : week}
                        onDayPress={
                          onDayPress &&
                          ((day) => {
                            // The calendar closes before the caller hears of the day. Without an
                            // `onDayPress` the days get no handler, so a press on them neither
                            // chooses nor closes.
                            settle(false, day.dateString);
                            onDayPress(day);
                          })
                        }
                        {...dayProps}
                      />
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
      </View>
      {children}
    </View>
  );
};

/**
 * The knob is lower than a finger needs, so `hitSlop` adds 44 - 20 = 24 below it.
 */
const KNOB_HEIGHT = 20;

/**
 * `zIndex` keeps the open panel above the children, which are drawn later and would else cover it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  calendar: { zIndex: 1, backgroundColor: colors.white },
  // As high as the closed calendar: the open one hangs out over what follows, which stays where it is.
  strip: { height: DAY_HEIGHT + KNOB_HEIGHT },
  panel: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: colors.white },
  open: { boxShadow: '0 6px 6px -4px rgba(0, 0, 0, 0.2)' },
  curtain: { overflow: 'hidden' },
  handle: { height: KNOB_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  knob: { width: 38, height: 7, borderRadius: 4, backgroundColor: colors.grey3 },
});
