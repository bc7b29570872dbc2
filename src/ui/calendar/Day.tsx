import { format } from 'date-fns';
import { createContext, type ReactNode, use } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import type { CalendarDay } from './days';

export type DayMark = {
  /** Fills the day with `selectedColor`. Without one the day is chosen, and dark blue. */
  selected?: boolean;
  selectedColor?: string;
  disabled?: boolean;
  /** What the screen reader says beside the date. */
  label?: string;
};

export type DayProps = {
  /** By day, "yyyy-MM-dd". */
  marks?: Readonly<Record<string, DayMark>>;
  /** The first and the last day that can be pressed. */
  minDate?: string;
  maxDate?: string;
  /** Leaves only marked days to be pressed. */
  disabledByDefault?: boolean;
  /** Without it the days are no buttons. */
  onDayPress?: (day: CalendarDay) => void;
  /** Draws a day in place of the usual number. */
  renderDay?: (day: CalendarDay) => ReactNode;
};

type Props = DayProps & { day: CalendarDay; isToday: boolean };

/** Around days that can't be seen: a keyboard's focus must pass them by. */
export const OutOfSight = createContext(false);

export const Day = ({
  day,
  isToday,
  marks,
  minDate = '',
  maxDate = '9999',
  disabledByDefault = false,
  onDayPress,
  renderDay,
}: Props) => {
  const isOutOfSight = use(OutOfSight);
  const { dateString } = day;
  const mark = marks?.[dateString];
  const disabled = (mark ? mark.disabled : disabledByDefault) || dateString < minDate || dateString > maxDate;
  const label = [format(readDate(dateString), 'EEEE, MMMM d'), isToday && t('Today'), mark?.label]
    .filter(Boolean)
    .join(', ');
  const isChosen = Boolean(mark?.selected && !mark.selectedColor);
  const drawn = renderDay?.(day) ?? <DayNumber day={day.day} isToday={isToday} mark={mark} disabled={disabled} />;
  return onDayPress ? (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ selected: isChosen }}
      // In a browser only tabs, rows and options can be selected; a button is pressed.
      aria-pressed={isChosen || undefined}
      disabled={disabled}
      tabIndex={isOutOfSight ? -1 : 0}
      onPress={() => onDayPress(day)}
      style={styles.day}
    >
      {drawn}
    </Pressable>
  ) : (
    <View accessible accessibilityLabel={label} style={styles.day}>
      {drawn}
    </View>
  );
};

type NumberProps = { day: number; isToday: boolean; mark?: DayMark; disabled?: boolean };

const DayNumber = ({ day, isToday, mark, disabled }: NumberProps) => {
  const fill = mark?.selected ? (mark.selectedColor ?? colors.deepBlue) : undefined;
  const plain = disabled ? colors.grey3 : isToday ? colors.deepBlue : colors.black;
  return (
    <View style={[styles.circle, { backgroundColor: fill }]}>
      <Text
        maxFontSizeMultiplier={2}
        style={[styles.number, isToday && styles.today, { color: fill ? getTextColor(fill) : plain }]}
      >
        {day}
      </Text>
    </View>
  );
};

/** Numbers must be read on the pale grey of closed days too. */
const getTextColor = (fill: string) => (Number.parseInt(fill.slice(3, 5), 16) > 0xc0 ? colors.doveGray : colors.white);

/** Room for a finger, and for numbers twice their size. On wide phones too, six weeks must fit into a sheet. */
export const DAY_HEIGHT = 46;
const CIRCLE = Math.min(getResponsiveValue(36), DAY_HEIGHT - 4);

const styles = StyleSheet.create({
  day: { flex: 1, height: DAY_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  circle: { width: CIRCLE, height: CIRCLE, borderRadius: CIRCLE / 2, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: getResponsiveValue(16) },
  today: { fontWeight: 'bold' },
});
