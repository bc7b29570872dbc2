import { useState } from 'react';
import { View } from 'react-native';
import { useToday } from '#/core/time/useToday';
import { CalendarHeader } from './CalendarHeader';
import type { DayProps } from './Day';
import { countMonths, getMonth } from './days';
import { Month } from './Month';
import { MonthPager } from './MonthPager';

export type MonthRange = {
  /** How many months there are before and after the current one; without a number there is no end. */
  pastMonths?: number;
  futureMonths?: number;
};

type Props = DayProps &
  MonthRange & {
    /** Any day of the month to open on, and to go to whenever it changes; usually today. */
    month?: string;
    /** Gets the first day of the month, "yyyy-MM-dd". */
    onMonthChange?: (month: string) => void;
    disableArrowLeft?: boolean;
    disableArrowRight?: boolean;
  };

/** A calendar that shows one month at a time and is paged sideways, by its arrows or by hand. */
export const MonthCalendar = ({
  month,
  onMonthChange,
  pastMonths = Number.POSITIVE_INFINITY,
  futureMonths = Number.POSITIVE_INFINITY,
  disableArrowLeft = false,
  disableArrowRight = false,
  ...dayProps
}: Props) => {
  const today = useToday();
  const asked = getMonth(month ?? today);
  const [lastAsked, setLastAsked] = useState(asked);
  const [shown, setShown] = useState(asked);
  if (asked !== lastAsked) {
    setLastAsked(asked);
    setShown(asked);
  }
  const distance = countMonths(today, shown);
  const paging = {
    month: shown,
    onMonthChange: (next: string) => {
      setShown(next);
      onMonthChange?.(next);
    },
    canGoBack: !disableArrowLeft && distance > -pastMonths,
    canGoForward: !disableArrowRight && distance < futureMonths,
  };
  return (
    <View>
      <CalendarHeader {...paging} />
      <MonthPager {...paging} renderMonth={(page) => <Month month={page} {...dayProps} />} />
    </View>
  );
};
