import { formatDateRangeLabel } from '#/core/time/dates';
import { formatWorkingHours } from '#/core/time/times';
import { fullName } from '#/core/utils/fullName';
import { SectionRow } from '../person/SectionRow';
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
  <SectionRow onPress={onPress}>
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
  </SectionRow>
);
