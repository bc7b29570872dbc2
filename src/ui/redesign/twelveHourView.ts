export type TimeOfDay = { minutesFromMidnight: number };

/** A time of day as people read it: 1 to 12 with AM or PM. */
export type TwelveHourView = { isPm: boolean; hours: number; minutes: number };

export const toTwelveHourView = ({ minutesFromMidnight }: TimeOfDay): TwelveHourView => {
  const withinDay = Math.min(1439, Math.max(0, minutesFromMidnight));
  const hours = Math.floor(withinDay / 60);
  return { isPm: hours >= 12, hours: hours % 12 || 12, minutes: withinDay % 60 };
};

export const fromTwelveHourView = ({ isPm, hours, minutes }: TwelveHourView): TimeOfDay => ({
  minutesFromMidnight: ((isPm ? 12 : 0) + (hours % 12)) * 60 + minutes,
});
