/*
 * Renders one day of the pay period as a row that shows its paid hours, an offer to add a shift,
 * or no value. The day's flags and exceptions become tags and a subtext, and a press hands its
 * date to `openDay`.
 */
import { UserInterfaceType } from '#/core/constants/interface';
import { useAppSelector } from '#/core/store/rootState';
import { numberFormat } from '#/core/time/durations';
import { truthy } from '#/core/utils/typing';
import { colorsV2 } from '#/ui/theme/colors';
import { ScreenRow } from '#/ui/timesheet/Row';
import { flagToVariant, TagVariant } from '#/ui/timesheet/Tag';
import { weekdayFormat } from '../frame/formatters';
import type { OverviewDay } from '../machine';

type Props = {
  day: OverviewDay;
  takesEntries: boolean;
  openDay: (date: Date) => void;
};

export const DayRow = ({ day, takesEntries, openDay }: Props) => {
  const isSubstitute = useAppSelector(({ user }) => user.interfaceType === UserInterfaceType.SUBSTITUTE_TYPE);
  // Substitutes fill in what they were assigned to, and nothing else.
  const hasTime = day.hasExpectedShifts || (!isSubstitute && day.hasTimeEntries);
  // A substitute without expected shifts gets neither value nor action, even where the day has
  // entries. For anybody else an empty day offers "Add Shift", provided that `takesEntries` is
  // true.
  const canAdd = !hasTime && !isSubstitute && takesEntries;
  const hasWarnings = day.exceptions.length > 0;
  return (
    <ScreenRow
      label={weekdayFormat(day.date)}
      value={hasTime ? numberFormat(day.totalPaidTime) : canAdd && 'Add Shift'}
      valueStyleOverrides={canAdd && muted}
      tags={[...day.flags.map(flagToVariant), hasWarnings && TagVariant.critical()].filter(truthy)}
      subtext={hasWarnings ? { contents: day.exceptions.join(', '), alignment: 'left' } : undefined}
      action={hasTime || canAdd ? () => openDay(day.date) : undefined}
    />
  );
};

const muted = { color: colorsV2.deepBlue40 };
