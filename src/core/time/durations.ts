import { DurationFormat } from '#/core/api/schema.generated';

const twoDecimals = new Intl.NumberFormat('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** What rounds to nothing has no sign. */
export const numberFormat = (value: number) => twoDecimals.format(Math.abs(value) < 0.005 ? 0 : value);

const inWholeMinutes = (minutes: number) => {
  const rounded = Math.round(minutes);
  const size = Math.abs(rounded);
  return { sign: rounded < 0 ? '-' : '', hours: Math.floor(size / 60), rest: size % 60 };
};

/** "1:05" */
export function minutesToFormattedHoursAndMinutes(minutes: number) {
  const { sign, hours, rest } = inWholeMinutes(minutes);
  return `${sign}${hours}:${String(rest).padStart(2, '0')}`;
}

/** "1h 5m", and "45m" under an hour */
export function minutesToLabeledHoursAndMinutes(minutes: number) {
  const { sign, hours, rest } = inWholeMinutes(minutes);
  return hours ? `${sign}${hours}h ${rest}m` : `${sign}${rest}m`;
}

/** Writes minutes as the organisation wants durations written; labelled when it has no wish. */
export function formatTimeDuration(minutes: number, format?: DurationFormat | null) {
  if (format === DurationFormat.Decimal) return numberFormat(minutes / 60);
  if (format === DurationFormat.Hhmm) return minutesToFormattedHoursAndMinutes(minutes);
  return minutesToLabeledHoursAndMinutes(minutes);
}

/** The minutes of so many hours as a text; nothing for what is no number. */
export function hoursToMinutes(hours: number | string | null | undefined, decimals = 0) {
  const minutes = hours || hours === 0 ? Number(hours) * 60 : Number.NaN;
  return Number.isNaN(minutes) ? null : minutes.toFixed(decimals);
}

/** The hours of so many minutes, rounded; nothing where there are no minutes. */
export const minutesToHours = (minutes: number | null | undefined, decimals = 2) =>
  typeof minutes === 'number' ? Number((minutes / 60).toFixed(decimals)) : null;
