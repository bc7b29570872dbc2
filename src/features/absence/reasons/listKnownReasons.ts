import type { AbsenceServerData, ParsedAbsence } from '../machine';

/** The reasons by id. A saved day says itself what its own are called: they may no longer be among those to choose from. */
export function listKnownReasons(
  windows: AbsenceServerData['effectiveAbsenceReasons'],
  saved: ParsedAbsence['details'] = {},
) {
  const own = Object.values(saved).flatMap(({ reasonUsages }) =>
    (reasonUsages ?? []).flatMap((usage) => usage?.absenceReason ?? []),
  );
  const offered = windows.flatMap((window) => window.absenceReasons);
  return new Map([...offered, ...own].map(({ id, name, category }) => [id, { name, category }]));
}
