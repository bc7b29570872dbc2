import type { GroupedReport } from '../mapDailyReportDetails';

/** Of all that need a substitute, how many have one or not; and of everything, how many need none. */
export function getShares({ Unfilled, Filled, NoSubRequired }: GroupedReport) {
  const [unfilled, filled, others] = [Unfilled, Filled, NoSubRequired].map(({ details }) => details.length) as [
    number,
    number,
    number,
  ];
  const needed = unfilled + filled;
  return {
    Unfilled: share(unfilled, needed),
    Filled: share(filled, needed),
    NoSubRequired: share(others, needed + others),
  };
}

// Whole tenths of a percent, so that an exact half is rounded up.
const share = (count: number, all: number) => `(${(count && Math.round((1000 * count) / all) / 10).toFixed(1)}%)`;
