interface Request {
  id: string;
  absenceId: string | null;
  details: ({ locationId: string | null } | null)[] | null;
}

/** What was asked for besides one request, by school. A request with days at several schools stands under each. */
export function groupByLocation<Other extends Request>(
  requests: readonly Other[],
  own: { id: string; isNormalVacancy: boolean },
) {
  const groups = new Map<string, Other[]>();
  for (const request of requests) {
    if (own.id === (own.isNormalVacancy ? request.id : request.absenceId)) continue;
    for (const locationId of new Set(request.details?.map((day) => day?.locationId))) {
      if (locationId) groups.set(locationId, [...(groups.get(locationId) ?? []), request]);
    }
  }
  return groups;
}
