/** 450 minutes are "7.50". */
export const minutesToFormattedHours = (minutes: number | null | undefined) => ((minutes ?? 0) / 60).toFixed(2);
