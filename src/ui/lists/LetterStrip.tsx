/*
 * Maps a touch to a letter by its share of the strip's height, not by the letters that are drawn,
 * so those left out can be chosen as well. The outer view measures the room there is, which sets
 * the height of the strip and how many letters are skipped. Touches and screen reader steps both
 * end in one function, which remembers the index and tells the caller.
 */
import { useState } from 'react';
import { type GestureResponderEvent, StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { colors } from '../theme/colors';

type Props = { letters: readonly string[]; onChoose: (letter: string) => void };

/** Letters one under another: a finger that lies on them, or moves over them, chooses the one below it. */
export const LetterStrip = ({ letters, onChoose }: Props) => {
  // Without limit until the first layout, so the strip starts at its full height.
  const [room, setRoom] = useState(Number.POSITIVE_INFINITY);
  // An index, not a letter: after a search the same index may stand for another one.
  const [chosen, setChosen] = useState(0);
  // A search may have left fewer letters.
  const current = Math.min(chosen, letters.length - 1);
  const height = Math.min(room, letters.length * LETTER_HEIGHT);
  // Where there is no room for all, some are left out, but can be chosen between the others.
  const every = Math.ceil((letters.length * LETTER_HEIGHT) / height);

  const choose = (index: number) => {
    const letter = letters[index];
    // A finger past either end, or a step beyond the last letter, leaves the choice as it was.
    if (letter === undefined) return;
    setChosen(index);
    onChoose(letter);
  };
  // In a strip 200 high with 26 letters, a touch at 100 gives index 13, the fourteenth letter.
  const find = ({ nativeEvent }: GestureResponderEvent) =>
    Math.floor((nativeEvent.locationY / height) * letters.length);

  return (
    <View onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)} style={styles.edge}>
      <View
        accessible
        accessibilityRole="adjustable"
        accessibilityLabel={t('Letter')}
        aria-valuetext={letters[current]}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => choose(current + (nativeEvent.actionName === 'increment' ? 1 : -1))}
        hitSlop={{ left: 44 - WIDTH }}
        onStartShouldSetResponder={() => true}
        onResponderTerminationRequest={() => false}
        onResponderGrant={(event) => choose(find(event))}
        onResponderMove={(event) => find(event) !== current && choose(find(event))}
        style={[styles.strip, { height }]}
      >
        {letters.map((letter, index) =>
          index % every === 0 ? (
            <Text key={letter} allowFontScaling={false} style={styles.letter}>
              {letter}
            </Text>
          ) : null,
        )}
      </View>
    </View>
  );
};

/**
 * The strip looks narrow, but its hitSlop adds 20 at the left, so that a finger has 44.
 */
const WIDTH = 24;
const LETTER_HEIGHT = 16;

/**
 * Letters take no touches themselves, so locationY counts from the top of the strip and not of a
 * letter. The edge lets touches above and below the strip through to the list.
 */
const styles = StyleSheet.create({
  edge: {
    position: 'absolute',
    right: 0,
    top: 0,
    bottom: 0,
    width: WIDTH,
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  strip: { justifyContent: 'space-around' },
  letter: {
    textAlign: 'center',
    fontSize: 11,
    lineHeight: LETTER_HEIGHT,
    fontWeight: '600',
    color: colors.red,
    pointerEvents: 'none',
  },
});
