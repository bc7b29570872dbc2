import { StyleSheet } from 'react-native';
import { formatDateRangeLabel } from '#/core/time/dates';
import { formatWorkingHours } from '#/core/time/times';
import { fullName } from '#/core/utils/fullName';
import { Touchable } from '#/ui/Touchable';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { AssignmentListItem } from './AssignmentListItem';

type Maybe = string | null;

type Props = {
  /** An assignment's day, or a job: when it is. */
  span: { startDate: Maybe; endDate: Maybe; startTimeLocal: Maybe; endTimeLocal: Maybe };
  district: string;
  vacancy: {
    payInfoSummary: { summaryLabel: Maybe } | null;
    position: { title: Maybe } | null;
    absence: { employee: { firstName: string; lastName: string } | null } | null;
    notesToReplacement?: Maybe;
  } | null;
  number?: string;
  /** Without it the row can't be pressed. */
  onPress?: () => void;
};

/** An assignment of a substitute, or a job for them. */
export const AssignmentRow = ({ span, district, vacancy, number = '', onPress }: Props) => (
  <Touchable accessibilityRole="button" disabled={!onPress} onPress={onPress} style={styles.row}>
    <AssignmentListItem
      date={formatDateRangeLabel(span.startDate, span.endDate)}
      district={district}
      payInfoSummaryLabel={vacancy?.payInfoSummary?.summaryLabel ?? ''}
      time={formatWorkingHours(span.startTimeLocal, span.endTimeLocal)}
      position={vacancy?.position?.title ?? ''}
      employee={fullName(vacancy?.absence?.employee)}
      number={number}
      hasNotes={Boolean(vacancy?.notesToReplacement)}
    />
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(12),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.grey3,
  },
});
