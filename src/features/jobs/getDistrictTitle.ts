/** A day, or one of its shifts. */
type Day = { startTimeLocal: string | null; location: { name: string } | null };

/** The school of the first day, and how many days follow: "Cedar Valley High +2". */
export function getDistrictTitle(days?: readonly (Day | null)[] | null) {
  if (!days?.length) return '';
  const { size } = new Set(days.map((day) => day?.startTimeLocal?.slice(0, 10)));
  return `${days[0]?.location?.name ?? ''} ${size > 1 ? `+${size - 1}` : ''}`;
}
