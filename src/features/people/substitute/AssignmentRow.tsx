/*
 * Turns the data of an assignment or a job into the texts that `AssignmentListItem` shows, inside
 * a `SectionRow`. The span gives the date and the hours; the vacancy gives the pay label,
 * position, absence and notes. A missing pay label or position becomes an empty string, so the
 * item has no null to handle there.
 */
import { formatDateRangeLabel } from '#/core/time/dates';
import { formatWorkingHours } from '#/core/time/times';
import { SectionRow } from '../person/SectionRow';
import { AssignmentListItem } from './AssignmentListItem';
import type { AssignmentListItemProps } from './assignmentListItemProps';

type Maybe = string | null;

/**
 * The two ids may be left out, as for a job that is still open; the item then gets empty strings.
 */
type Props = Pick<AssignmentListItemProps, 'district'> &
  Partial<Pick<AssignmentListItemProps, 'assignmentId' | 'itemId'>> & {
    /** An assignment's day, or a job: when it is. */
    span: { startDate: Maybe; endDate: Maybe; startTimeLocal: Maybe; endTimeLocal: Maybe };
    /**
     * Null still gives a row: the date, hours and district don't depend on it.
     */
    vacancy:
      | (Pick<AssignmentListItemProps, 'absence'> & {
          payInfoSummary: { summaryLabel: Maybe } | null;
          position: { title: Maybe } | null;
          notesToReplacement?: Maybe;
        })
      | null;
    /** Without it the row can't be pressed. */
    onPress?: () => void;
  };

/** An assignment of a substitute, or a job for them. */
export const AssignmentRow = ({ span, district, vacancy, assignmentId = '', itemId = '', onPress }: Props) => (
  <SectionRow onPress={onPress}>
    <AssignmentListItem
      date={formatDateRangeLabel(span.startDate, span.endDate)}
      district={district}
      payInfoSummaryLabel={vacancy?.payInfoSummary?.summaryLabel ?? ''}
      time={formatWorkingHours(span.startTimeLocal, span.endTimeLocal)}
      position={vacancy?.position?.title ?? ''}
      absence={vacancy?.absence}
      assignmentId={assignmentId}
      itemId={itemId}
      notes={vacancy?.notesToReplacement}
    />
  </SectionRow>
);
