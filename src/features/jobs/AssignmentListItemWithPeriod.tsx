/*
 * Builds the text block of one list row from a vacancy in which nearly every field may be null.
 * Null details are dropped first, and the remaining list feeds both the district title and the
 * period range, while the hours and the pay come from the vacancy itself. Each optional piece is
 * then drawn only if its value turned out non-empty. The component holds no state, so the row
 * follows its props alone.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatDateRangeLabel } from '#/core/time/dates';
import { getPeriodRange } from '#/core/time/periods';
import { formatWorkingHours, shortenTimeLabel } from '#/core/time/times';
import { fullName } from '#/core/utils/fullName';
import { Dot } from '#/ui/Dot';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { getDistrictTitle } from './getDistrictTitle';
import { VerifiedMark } from './VerifiedMark';

type MaybeText = string | null;
type Period = { id: string; name: MaybeText } | null;

interface Vacancy {
  startDate: MaybeText;
  endDate: MaybeText;
  startTimeLocal: MaybeText;
  endTimeLocal: MaybeText;
  details:
    | readonly ({
        location: { name: string } | null;
        startTimeLocal: MaybeText;
        positionSchedulePeriod: Period;
        workDaySchedulePeriod: Period;
      } | null)[]
    | null;
  payInfoSummary: { summaryLabel: MaybeText } | null;
  position: { title: MaybeText } | null;
  absence: { employee: { firstName: string; lastName: string } | null } | null;
}

type Props = {
  vacancy?: Vacancy | null;
  /** Of an assignment; a job that nobody has taken yet has neither. */
  assignmentId?: string;
  /** The organisation that has verified the day. */
  verifiedBy?: string | null;
  payInfoLabel?: MaybeText;
};

/** What a list says of a job or of a day of an assignment. */
export const AssignmentListItemWithPeriod = ({ vacancy, assignmentId, verifiedBy, payInfoLabel }: Props) => {
  if (!vacancy) return null;
  // Both getDistrictTitle and getPeriodRange get this list, so the null entries go once, here. A
  // vacancy without details gives an empty array, and both calls still take place.
  const details = vacancy.details?.filter((day) => day !== null) ?? [];
  // With `||` an empty label counts as missing, like null: payInfoLabel '' and a summaryLabel of
  // 'Full day' give 'Full day'.
  const pay = payInfoLabel || vacancy.payInfoSummary?.summaryLabel;
  // These span the whole vacancy, not a single detail. Hours and periods are independent of each
  // other, and when both exist they stand one under the other.
  const hours = formatWorkingHours(vacancy.startTimeLocal, vacancy.endTimeLocal);
  const periods = getPeriodRange(details);
  // Null when there is no absence or it names nobody; the position's title then stands alone,
  // without the dot.
  const employee = vacancy.absence?.employee;
  return (
    <View style={styles.body}>
      <View style={styles.firstLine}>
        <Text style={styles.date}>{formatDateRangeLabel(vacancy.startDate, vacancy.endDate)}</Text>
        {verifiedBy && <VerifiedMark orgId={verifiedBy} />}
      </View>
      <Text style={styles.line}>{getDistrictTitle(details)}</Text>
      <View style={styles.columns}>
        {pay && <Text style={styles.line}>{shortenTimeLabel(pay)}</Text>}
        <View style={styles.times}>
          {hours && <Text style={styles.line}>{hours}</Text>}
          {periods && <Text style={styles.line}>{periods}</Text>}
        </View>
        {assignmentId && <Text style={styles.line}>{`#C${assignmentId}`}</Text>}
      </View>
      <Text style={styles.line}>
        {vacancy.position?.title}
        {employee && <Dot />}
        {employee && <Text style={styles.employee}>{fullName(employee)}</Text>}
      </Text>
    </View>
  );
};

/**
 * `times` takes the spare width of its line and so pushes the assignment number to the right end.
 * Its View is drawn even with neither hours nor periods in it, which keeps the number there.
 */
const styles = StyleSheet.create({
  body: { flex: 1, gap: getResponsiveValue(2) },
  firstLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  date: {
    flexShrink: 1,
    fontSize: getResponsiveValue(16),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colors.black,
  },
  line: { fontSize: getResponsiveValue(14), lineHeight: getResponsiveValue(20), color: colors.black },
  // With enlarged text not everything fits on one line.
  columns: { flexDirection: 'row', flexWrap: 'wrap', columnGap: getResponsiveValue(16) },
  times: { flexGrow: 1, flexShrink: 1 },
  employee: { color: colors.grey1 },
});
