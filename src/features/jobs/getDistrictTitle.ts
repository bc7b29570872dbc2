type Day = { location: { name: string } | null };

/** The school of the first day, and how many days follow: "Cedar Valley High +2". */
export const getDistrictTitle = (days?: readonly (Day | null)[] | null) =>
  days?.length ? `${days[0]?.location?.name ?? ''} ${days.length > 1 ? `+${days.length - 1}` : ''}` : '';
