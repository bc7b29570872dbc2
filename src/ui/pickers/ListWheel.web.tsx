/*
 * Builds the wheel from a scrolling list that snaps to its rows. The owner keeps the choice:
 * `value` decides the selected row, an effect scrolls that row to the middle, and a turn by hand
 * or a press on a row reports another option, which comes back as a new `value`. A ref that the
 * handlers share tells a turn by hand from the effect's own scrolling.
 */
import { type CSSProperties, useEffect, useRef } from 'react';
import { useWindowDimensions } from 'react-native';
import { t } from '#/core/text';
import { colors } from '../theme/colors';
import type { ListWheelProps } from './ListWheel';
import { layOutWheel } from './layOutWheel';

const HEIGHT = 180;
/**
 * Part of each row's height, since the rows are sized by their borders and not by their content.
 */
const ROW_PADDING = 10;

export const ListWheel = <Value,>({ label, options, value, onChange }: ListWheelProps<Value>) => {
  const wheel = useRef<HTMLDivElement>(null);
  // The wheel also turns by itself, to the chosen option: where that ends, late on a busy computer, is no choice.
  const isTurnedByHand = useRef(false);
  const turnByHand = () => {
    isTurnedByHand.current = true;
  };
  const { width } = useWindowDimensions();
  const { fontSize, lines } = layOutWheel(
    options.map((option) => option.label),
    width,
  );
  // All rows are as high as the longest label needs, so that a row's place follows from its index
  // alone. One line at size 21 gives 26 + 10 = 36.
  const lineHeight = fontSize + 5;
  const row = lines * lineHeight + ROW_PADDING;
  // `findIndex` gives -1 when no option matches; the first row is selected then.
  const selected = Math.max(
    0,
    options.findIndex((option) => option.value === value),
  );
  useEffect(() => {
    const element = wheel.current;
    if (!element) return;
    // The wheel's padding centers the first row at 0, so row n is centered after n rows: with rows
    // of 36, row 3 is at 108.
    const turn = () => element.scrollTo({ top: selected * row });
    turn();
    // In a panel that is still away it has no size, and can't be turned before the panel comes.
    const observer = new ResizeObserver(turn);
    observer.observe(element);
    return () => observer.disconnect();
  }, [selected, row]);
  // Stopping on the selected row, or pressing it, reports nothing.
  const choose = (index: number) => {
    const option = options[index];
    if (option && index !== selected) onChange(option.value);
  };
  return (
    <div
      ref={wheel}
      role="listbox"
      aria-label={label}
      tabIndex={0}
      onWheel={turnByHand}
      onTouchMove={turnByHand}
      onKeyDown={turnByHand}
      onScrollEnd={({ currentTarget }) => {
        // The nearest row counts, as scrolling may end a little off: 110 / 36 rounds to 3. The
        // mark is cleared afterwards, or the next turn by the effect would pass for a choice.
        if (isTurnedByHand.current) choose(Math.round(currentTarget.scrollTop / row));
        isTurnedByHand.current = false;
      }}
      style={{ ...styles.wheel, fontSize, lineHeight: `${lineHeight}px`, padding: `${(HEIGHT - row) / 2}px 0` }}
    >
      {options.map((option, index) => (
        <div
          // biome-ignore lint/suspicious/noArrayIndexKey: the wheel knows its options by their places
          key={index}
          role="option"
          aria-selected={index === selected}
          aria-label={option.label || t('None')}
          tabIndex={-1}
          onClick={() => choose(index)}
          onKeyDown={(event) => {
            if (event.key !== 'Enter') return;
            // The wheel listens for keys too: if Enter got there, it would count as turning by
            // hand.
            event.stopPropagation();
            choose(index);
          }}
          style={{ ...styles.option, height: row, ...(index === selected && styles.selected) }}
        >
          {option.label}
        </div>
      ))}
    </div>
  );
};

const styles = {
  wheel: {
    width: '100%',
    flexShrink: 1,
    height: HEIGHT,
    minHeight: HEIGHT,
    boxSizing: 'border-box',
    overflowY: 'scroll',
    scrollbarWidth: 'none',
    scrollSnapType: 'y mandatory',
    fontFamily: 'system-ui',
    textAlign: 'center',
  },
  option: {
    boxSizing: 'border-box',
    padding: '0 20px',
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    scrollSnapAlign: 'center',
    color: colors.grey1,
  },
  selected: { color: colors.black, background: 'rgba(118, 118, 128, 0.12)' },
} satisfies Record<string, CSSProperties>;
