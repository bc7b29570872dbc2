/*
 * Shows a check-in mark as a plain chip, or wraps it in a button when there is something to open.
 */
import { t } from '#/core/text';
import { Touchable } from '#/ui/Touchable';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { touchSlop } from '#/ui/theme/touchSlop';
import { Chip } from './Chip';
import type { CheckInMark } from './describeCheckIn';

type Props = {
  mark: CheckInMark;
  /** Only for who is absent: opens the absence. */
  onPress?: () => void;
};

/** How somebody's check-in stands. */
export const CheckInChip = ({ mark: { text, ...look }, onPress }: Props) => {
  const chip = <Chip {...look}>{text}</Chip>;
  if (!onPress) return chip;
  return (
    <Touchable
      accessibilityLabel={`${t('Absence')}, ${text}`}
      accessibilityRole="button"
      hitSlop={touchSlop(HEIGHT)}
      onPress={onPress}
      style={shrinking}
    >
      {chip}
    </Touchable>
  );
};

/**
 * Matches the chip's own height: a line of 16 with a padding of 4 above and below.
 */
const HEIGHT = getResponsiveValue(24);
/**
 * The wrapper must shrink too, or a long text would not give way inside a row.
 */
const shrinking = { flexShrink: 1 };
