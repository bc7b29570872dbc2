import { type ReactNode, useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  Easing,
  type SharedValue,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '#/core/text';
import { holdPresses } from '../PressShield';
import { swallowClick } from './swallowClick';

type Props = {
  /**
   * Draws what stands at the right, under the row. `progress` runs from 0, closed, to 1, open. Without it the row
   * can't be swiped.
   */
  renderActions?: (progress: SharedValue<number>, close: () => void) => ReactNode;
  /** How many times less than the finger the row moves. */
  friction?: number;
  /** How far a released row must have moved to stay open. */
  threshold?: number;
  children: ReactNode;
};

type SwipeableProps = Props & Required<Pick<Props, 'renderActions'>>;

let swiped: { close: () => void } | undefined;

/** For what moves the rows or goes on to something else: the row that stands aside returns to its place. */
export const closeSwipedRow = () => swiped?.close();

/** A row that is swiped to the left for its actions. */
export const SwipeRow = ({ renderActions, children, ...feel }: Props) =>
  renderActions ? (
    <Swipeable renderActions={renderActions} {...feel}>
      {children}
    </Swipeable>
  ) : (
    children
  );

/** There may be thousands: until it is swiped, a row has no more than the gesture. */
const Swipeable = ({ renderActions, friction = 3, threshold = 1, children }: SwipeableProps) => {
  const offset = useSharedValue(0);
  const [isAside, setIsAside] = useState(false);
  const [width, setWidth] = useState(0);
  const [swipe] = useState(() => createSwipe({ offset, setIsAside, friction, threshold }));
  useEffect(() => swipe.forget, [swipe]);
  return (
    <GestureDetector gesture={swipe.gesture} touchAction="pan-y">
      <View style={styles.row}>
        {isAside && (
          <View
            onLayout={({ nativeEvent: { layout } }) => {
              setWidth(layout.width);
              swipe.setWidth(layout.width);
            }}
            style={styles.actions}
          >
            <Actions offset={offset} width={width} draw={(progress) => renderActions(progress, swipe.close)} />
          </View>
        )}
        <Animated.View style={isAside && { transform: [{ translateX: offset }] }}>{children}</Animated.View>
        {isAside ? (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t('Hide actions')}
            onPress={swipe.close}
            style={[styles.cover, { right: width }]}
          />
        ) : (
          // The way to the actions for a screen reader or a keyboard, which can't swipe.
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t('Show actions')}
            onPress={swipe.open}
            style={styles.opener}
          />
        )}
      </View>
    </GestureDetector>
  );
};

type ActionsProps = {
  offset: SharedValue<number>;
  width: number;
  draw: (progress: SharedValue<number>) => ReactNode;
};

const Actions = ({ offset, width, draw }: ActionsProps) =>
  draw(useDerivedValue(() => (width > 0 ? -offset.get() / width : 0)));

type Row = Required<Pick<Props, 'friction' | 'threshold'>> & {
  /** How far the row stands to the right of its place: 0 or less. */
  offset: SharedValue<number>;
  setIsAside: (isAside: boolean) => void;
};

function createSwipe({ offset, setIsAside, friction, threshold }: Row) {
  // The gesture's functions copy single values once; a record they share.
  const row = { isOpen: false, width: 0 };
  const self = { close: () => settle(false) };
  const closeOther = () => {
    if (swiped !== self) closeSwipedRow();
  };
  const forget = () => {
    if (swiped === self) swiped = undefined;
  };
  const settle = (open: boolean) => {
    closeOther();
    if (open) swiped = self;
    else forget();
    row.isOpen = open;
    setIsAside(true);
    offset.set(
      withTiming(open ? -row.width : 0, timing, (isFinished) => {
        if (isFinished && !open) scheduleOnRN(setIsAside, false);
      }),
    );
  };
  return {
    ...self,
    forget,
    open: () => settle(true),
    close: () => {
      // What was chosen may take the row away, and the next one comes under the finger.
      holdPresses();
      settle(false);
    },
    /** The actions are there, and so wide. */
    setWidth(next: number) {
      row.width = next;
      if (row.isOpen) settle(true);
    },
    // Off the script thread each row would need much more, from the start.
    gesture: Gesture.Pan()
      .runOnJS(true)
      .enableTrackpadTwoFingerGesture(true)
      .activeOffsetX([-10, 10])
      .onStart(() => {
        closeOther();
        setIsAside(true);
      })
      .onUpdate(({ translationX }) => offset.set(Math.min(0, translationX / friction - (row.isOpen ? row.width : 0))))
      .onEnd(({ translationX, velocityX }) => {
        swallowClick();
        const distance = (translationX + velocityX / 20) / friction;
        settle(distance < (row.isOpen ? threshold : -threshold));
      }),
  };
}

const timing = { duration: 250, easing: Easing.out(Easing.cubic) };

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  actions: { position: 'absolute', top: 0, bottom: 0, right: 0, flexDirection: 'row' },
  cover: { position: 'absolute', top: 0, bottom: 0, left: 0 },
  opener: { position: 'absolute', right: 0, top: 0, bottom: 0, width: 1 },
});
