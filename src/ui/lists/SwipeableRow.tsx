/*
 * Draws a row whose content can be swiped aside to uncover a strip of buttons, one for each item.
 * `SwipeRow` hands the render function a shared `progress` and a `close` callback; both go on to
 * each `Action`, which animates its own place from `progress` and calls `close` after a press.
 * With an empty `items` no render function is passed at all.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { Touchable } from '../Touchable';
import { colors } from '../theme/colors';
import { useTextGrowth } from '../useTextGrowth';
import { SwipeRow } from './SwipeRow';

/**
 * `text` is the label, the React key and, in small letters, the start of the button's `testID`, so
 * two actions of one row need different texts.
 */
interface SwipeAction {
  text: string;
  backgroundColor: string;
  action: () => void;
}

type Props = { items: readonly SwipeAction[]; widthPerItem?: number; children: ReactNode };

/** A row of a form or of comments: swiped to the left, it shows what can be done with it, in both looks. */
export const SwipeableRow = ({ items, widthPerItem = 100, children }: Props) => {
  // Buttons widen with the reader's text size: a growth of 1.5 makes the default 100 into 150. The
  // starting offsets are built from this same width, so both change together.
  const width = widthPerItem * useTextGrowth();
  return (
    <View testID="comment_row">
      <SwipeRow
        friction={2}
        threshold={40}
        renderActions={
          items.length > 0
            ? (progress, close) =>
                items.map((item, index) => (
                  <Action
                    key={item.text}
                    item={item}
                    close={close}
                    progress={progress}
                    width={width}
                    start={(items.length - index) * width}
                  />
                ))
            : undefined
        }
      >
        <View style={styles.content}>{children}</View>
      </SwipeRow>
    </View>
  );
};

type ActionProps = {
  item: SwipeAction;
  close: () => void;
  progress: SharedValue<number>;
  width: number;
  /** How far to the right it stands while the row is closed. */
  start: number;
};

/**
 * Slides from `start` to 0 as `progress` goes from 0 to 1. With three items of width 100 the
 * starts are 300, 200 and 100, so at half way they stand 150, 100 and 50 to the right and arrive
 * together.
 */
const Action = ({ item: { text, backgroundColor, action }, close, progress, width, start }: ActionProps) => {
  const slideIn = useAnimatedStyle(() => ({
    transform: [{ translateX: interpolate(progress.get(), [0, 1], [start, 0]) }],
  }));
  return (
    <Animated.View style={[{ width }, slideIn]}>
      <Touchable
        accessibilityRole="button"
        onPress={() => {
          // The action runs first and isn't awaited; the row closes right after it has returned,
          // and stays open if it throws.
          action();
          close();
        }}
        style={[styles.button, { backgroundColor }]}
        testID={`${text.toLowerCase()}_comment_btn`}
      >
        <Text style={styles.label}>{text}</Text>
      </Touchable>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  content: { backgroundColor: colors.white },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 16, color: colors.white },
});
