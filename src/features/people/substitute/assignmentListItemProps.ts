/** Of both looks of `AssignmentListItem`. */
export interface AssignmentListItemProps {
  date: string;
  district: string;
  payInfoSummaryLabel: string;
  time: string;
  position: string;
  /** Whom the substitute stands in for. */
  absence?: { employee: { firstName: string; lastName: string } | null } | null;
  /** Empty for a job that nobody has taken yet. */
  assignmentId: string;
  /** The number of the absence or the vacancy. */
  itemId: string;
  /** The iOS look says that there are some. */
  notes?: string | null;
}

/** What the row is called on the phone to the office. An open job has no number yet. */
export const numberOf = ({ assignmentId, itemId }: Pick<AssignmentListItemProps, 'assignmentId' | 'itemId'>) =>
  assignmentId && (itemId || `#C${assignmentId}`);
