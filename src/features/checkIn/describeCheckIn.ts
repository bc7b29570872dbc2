/*
 * Turns the check-in statuses of a person's positions into what a chip needs: colour, icon and
 * text. One table holds the looks, and the order of its keys is also the ranking that decides
 * which of several statuses is shown.
 */
import type { CheckInStatus } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import type { ChipVariant } from './Chip';
import type { CheckInPosition } from './operations.generated';

type Look = { variant: ChipVariant; iconName: ChipIcon };
export type ChipIcon =
  'open-in-new' | 'alert-circle-outline' | 'check-circle-outline' | 'circle-outline' | 'dashed-circle-outline';

/** What is said of a person's check-in. */
export const CHECKED_IN_STATUS: Record<CheckInStatus | 'UNKNOWN', string> = {
  ABSENCE: 'Absent',
  CHECKED_IN: 'Checked In',
  CHECKED_IN_UNSCHEDULED: 'Checked In (Unscheduled)',
  INVALID: 'Invalid',
  MISSING: 'Missing',
  NOT_CHECKED_IN: 'Not Checked In',
  UNKNOWN: 'Cannot determine',
};

/** What matters most stands first: of several positions it is shown. */
const looks: Record<CheckInStatus, Look> = {
  ABSENCE: { variant: 'blue', iconName: 'open-in-new' },
  MISSING: { variant: 'red', iconName: 'alert-circle-outline' },
  CHECKED_IN_UNSCHEDULED: { variant: 'yellow', iconName: 'alert-circle-outline' },
  CHECKED_IN: { variant: 'green', iconName: 'check-circle-outline' },
  NOT_CHECKED_IN: { variant: 'gray', iconName: 'circle-outline' },
  INVALID: { variant: 'gray', iconName: 'circle-outline' },
};
/**
 * Object.keys keeps the order in which such keys are written, so moving a row in the table changes
 * what wins.
 */
const ranked = Object.keys(looks) as CheckInStatus[];
const unknown: Look = { variant: 'gray', iconName: 'dashed-circle-outline' };

export type CheckInMark = Look & { text: string };

/** How somebody's check-in stands, at one position or at several. */
export function describeCheckIn(
  positions: readonly Pick<CheckInPosition, 'checkInStatus'>[],
  absenceId?: string | null,
): CheckInMark {
  // The ranking is searched, not the positions: with CHECKED_IN and MISSING, MISSING is found
  // first whatever their order, and the mark is red with "1 of 2".
  const statuses = new Set(positions.map(({ checkInStatus }) => checkInStatus));
  const first = ranked.find((one) => statuses.has(one));
  // With several positions the text only counts them; the absence's id is left out. The look of
  // INVALID serves when none of their statuses is ranked.
  if (positions.length > 1) {
    return { ...looks[first ?? 'INVALID'], text: t('1 of {{length}}', { length: positions.length }) };
  }
  // Without positions the status is empty and the dashed circle is shown. A single ABSENCE with id
  // 12 reads "Absent - 12" in English.
  const status = first ? t(CHECKED_IN_STATUS[first]) : '';
  return {
    ...(first ? looks[first] : unknown),
    text: absenceId ? t('{{status}} - {{absenceId}}', { status, absenceId }) : status,
  };
}
