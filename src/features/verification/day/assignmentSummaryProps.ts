import type { DayDescription } from './describeDay';

/** Of both looks of `AssignmentSummary`. */
export type AssignmentSummaryProps = DayDescription & { name: string };
