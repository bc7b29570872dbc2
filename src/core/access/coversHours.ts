interface Hours {
  start: number;
  end: number;
}

/** Whoever was chosen for some hours is free then. Before and after, they may work elsewhere. */
export const coversHours = (chosen: Hours, hours: Hours) => chosen.start <= hours.start && hours.end <= chosen.end;
