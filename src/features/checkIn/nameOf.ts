import type { CheckInReportItem } from './operations.generated';

type Named = { [Name in keyof Pick<CheckInReportItem, 'firstName' | 'lastName'>]?: string | null };

/** "Becker, Tom", also of somebody who has only one name. */
export const nameOf = ({ lastName, firstName }: Named) => [lastName, firstName].filter(Boolean).join(', ');
