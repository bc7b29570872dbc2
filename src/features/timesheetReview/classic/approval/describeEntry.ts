/*
 * Puts one reviewed entry into the words of a card. The result is also part of what a decision is
 * compared on, so a change to these texts changes what counts as a difference between two
 * readings.
 */
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { minutesToFormattedHours } from '../../approval/minutesToFormattedHours';
import type { ReviewedEntry } from './reviewedEntries';

export const hasWarnings = ({ trackingErrors }: ReviewedEntry) => Boolean(trackingErrors?.length);

/** What a card says of an entry. */
export function describeEntry(entry: ReviewedEntry) {
  const { position, location, job, notes } = entry;
  // With a start of 07:30 and no end, the card reads '07:30 AM - --   Break: 0 min'. With neither,
  // the span is left out.
  const times = [entry.effectiveStart, entry.effectiveEnd].map((time) => formatIsoDateIfPossible(time, 'hh:mm aa'));
  // Of a missed punch the other one still tells something.
  const span = times.some(Boolean) ? `${times.map((time) => time || '--').join(' - ')}   ` : '';
  // Null and zero minutes both read '0'.
  const hours = (minutes: number | null) => (minutes ? minutesToFormattedHours(minutes) : '0');
  return {
    hasWarnings: hasWarnings(entry),
    day: formatIsoDateIfPossible(entry.startDate, 'EEE, MMM d'),
    work: [position?.title, location?.name].filter(Boolean).join(', ') + (job ? ` (${job.name})` : ''),
    times: `${span}Break: ${entry.effectiveBreakDuration || 0} min`,
    paid: hours(entry.effectivePaidTime),
    scheduled: hours(entry.scheduledPaidDuration),
    notes: notes || undefined,
  };
}
