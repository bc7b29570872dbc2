import { type CSSProperties, useEffect, useRef } from 'react';
import { t } from '#/core/text';
import { colors } from '../theme/colors';
import type { ListWheelProps } from './ListWheel';

const ROW = 36;
const ROWS_AROUND = 2;
const HEIGHT = ROW * (2 * ROWS_AROUND + 1);

export const ListWheel = <Value,>({ label, options, value, onChange }: ListWheelProps<Value>) => {
  const wheel = useRef<HTMLDivElement>(null);
  // The wheel also turns by itself, to the chosen option: where that ends, late on a busy computer, is no choice.
  const isTurnedByHand = useRef(false);
  const turnByHand = () => {
    isTurnedByHand.current = true;
  };
  const selected = Math.max(
    0,
    options.findIndex((option) => option.value === value),
  );
  useEffect(() => {
    const element = wheel.current;
    if (!element) return;
    const turn = () => element.scrollTo({ top: selected * ROW });
    turn();
    // In a panel that is still away it has no size, and can't be turned before the panel comes.
    const observer = new ResizeObserver(turn);
    observer.observe(element);
    return () => observer.disconnect();
  }, [selected]);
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
        if (isTurnedByHand.current) choose(Math.round(currentTarget.scrollTop / ROW));
        isTurnedByHand.current = false;
      }}
      style={styles.wheel}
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
            event.stopPropagation();
            choose(index);
          }}
          style={{ ...styles.option, ...(index === selected && styles.selected) }}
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
    padding: `${ROW * ROWS_AROUND}px 0`,
    boxSizing: 'border-box',
    overflowY: 'scroll',
    scrollbarWidth: 'none',
    scrollSnapType: 'y mandatory',
    fontFamily: 'system-ui',
    fontSize: 20,
    textAlign: 'center',
  },
  option: {
    height: ROW,
    lineHeight: `${ROW}px`,
    overflow: 'hidden',
    whiteSpace: 'nowrap',
    scrollSnapAlign: 'center',
    color: colors.grey1,
  },
  selected: { color: colors.black, background: 'rgba(118, 118, 128, 0.12)' },
} satisfies Record<string, CSSProperties>;
