import { isIos } from '#/core/platform';
import { MarkedDay } from '#/ui/calendar/MarkedDay';
import { colors } from '#/ui/theme/colors';
import type { ScheduleDayMark } from './getDayMarks';

type Props = { day: number; mark?: ScheduleDayMark };

/** A day of the calendar, with a red sign under its number when there is an assignment. */
export const DayComponent = ({ day, mark }: Props) => (
  <MarkedDay day={day} isMarked={mark?.hasAssignments ?? false} {...looks[mark?.kind ?? 'plain']} />
);

const looks = {
  today: { circle: colors.deepBlue, color: colors.white },
  weekend: { color: isIos ? colors.grey3 : colors.grey2 },
  unavailable: { circle: colors.grey2, color: isIos ? colors.black : colors.white },
  plain: { color: colors.black },
};
