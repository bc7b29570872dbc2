/*
 * Names the month over a calendar and offers the way to its neighbours. It doesn't turn the month
 * itself: an arrow hands the first day of the next or previous month to the owner, and the name
 * changes once that month comes back as a prop. The only state is the opening month, kept to hold
 * back its announcement.
 */
import { format } from 'date-fns';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { useAnnouncement } from '../useLiveRegion';
import { getMonth } from './days';

type Props = {
  /**
   * Should be the same day throughout a month, as the first is: another day of it would count as a
   * change of month.
   */
  month: string;
  /** Without it there are no arrows. */
  onMonthChange?: (month: string) => void;
  canGoBack: boolean;
  canGoForward: boolean;
};

/**
 * Sunday comes first, as in the rows of days below. The full names serve as keys because the
 * initials repeat: S and T both stand twice.
 */
const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** The month's name between its arrows, over the names of the weekdays. */
export const CalendarHeader = ({ month, onMonthChange, canGoBack, canGoForward }: Props) => {
  const name = format(readDate(month), 'MMMM');
  // Holds the opening month until another one is shown, then stays undefined. Opened in June and
  // turned to July, it announces July, and also June on the way back.
  const [first, setFirst] = useState<string | undefined>(month);
  // Setting state while rendering makes React render again at once, so the new name is announced
  // without delay. The check for a value ends this after one round; without it, undefined would
  // differ from each month and the rendering would never stop.
  if (first && first !== month) setFirst(undefined);
  // The month in which the calendar opens is no news.
  useAnnouncement(!first && name);
  return (
    <>
      <View style={styles.title}>
        {onMonthChange && (
          <Arrow
            name="chevron-left"
            label={t('Previous month')}
            disabled={!canGoBack}
            onPress={() => onMonthChange(getMonth(month, -1))}
          />
        )}
        <Text role="heading" aria-live="polite" style={styles.month}>
          {name}
        </Text>
        {onMonthChange && (
          <Arrow
            name="chevron-right"
            label={t('Next month')}
            disabled={!canGoForward}
            onPress={() => onMonthChange(getMonth(month, 1))}
          />
        )}
      </View>
      {/* Each day says its weekday itself. */}
      <View aria-hidden style={styles.weekdays}>
        {WEEKDAYS.map((name) => (
          <Text key={name} style={styles.weekday}>
            {name.charAt(0)}
          </Text>
        ))}
      </View>
    </>
  );
};

type ArrowProps = {
  name: 'chevron-left' | 'chevron-right';
  label: string;
  disabled: boolean;
  onPress: () => void;
};

const Arrow = ({ name, label, disabled, onPress }: ArrowProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    disabled={disabled}
    onPress={onPress}
    style={[styles.arrow, disabled && styles.disabled]}
  >
    <MaterialIcon set={MATERIAL_ICON_SET} name={name} color={colors.deepBlue} size={getResponsiveValue(24)} />
  </Pressable>
);

/**
 * The title is at least as high as an arrow, so the weeks below don't jump when the arrows come
 * and go.
 */
const styles = StyleSheet.create({
  title: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  month: { flex: 1, textAlign: 'center', fontSize: getResponsiveValue(20), color: colors.deepBlue },
  arrow: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.25 },
  weekdays: { flexDirection: 'row', paddingVertical: getResponsiveValue(4) },
  weekday: { flex: 1, textAlign: 'center', fontSize: getResponsiveValue(13), opacity: 0.4, color: colors.black },
});
