export const toDoubleDigits = (value: number) => String(value).padStart(2, '0');

/** Seconds as "07:05:09". What can't be computed reads like what has hardly begun. */
export function formatTotal(seconds: number) {
  if (!(seconds >= 0)) return '<00:00:01';
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(toDoubleDigits).join(':');
}
