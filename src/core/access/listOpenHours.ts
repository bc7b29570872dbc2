interface Hours {
  start: number;
  end: number;
}

/** The hours that are left to somebody else: whoever was chosen for some is free then, and may work elsewhere before and after. */
export function listOpenHours(chosen: Hours | undefined, { start, end }: Hours): Hours[] {
  if (!chosen) return [{ start, end }];
  const parts = [
    { start, end: Math.min(end, chosen.start) },
    { start: Math.max(start, chosen.end), end },
  ];
  return parts.filter((part) => part.start < part.end);
}
