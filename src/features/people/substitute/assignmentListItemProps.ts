/** Of both looks of `AssignmentListItem`. */
export interface AssignmentListItemProps {
  date: string;
  district: string;
  payInfoSummaryLabel: string;
  time: string;
  position: string;
  /** Who is away. */
  employee: string;
  number: string;
  hasNotes: boolean;
}
