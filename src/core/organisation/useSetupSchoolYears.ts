import { useEffect, useRef } from 'react';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { useRetry } from '#/core/session/useRetry';
import { setSchoolYearsAction } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';
import { useGetAllSchoolYearsQuery } from './operations.generated';
import { useYearsEnd } from './useYearsEnd';

/** Keeps the stored school years those of the selected organisation, or of `orgId` while none is selected. */
export function useSetupSchoolYears({ orgId }: { orgId?: string | null }) {
  const dispatch = useAppDispatch();
  const usedOrgId = useSelectedOrgId() ?? orgId;
  const query = useGetAllSchoolYearsQuery({
    variables: usedOrgId ? { orgId: usedOrgId } : skipToken,
    fetchPolicy: 'cache-and-network',
  });
  useRetry(query, 60_000);
  useYearsEnd(
    query.data?.schoolYear?.all?.find((year) => year?.isCurrentSchoolYear),
    query,
  );

  const lastOrgId = useRef(usedOrgId);
  useEffect(() => {
    // Absences would be entered for a school year of the other organisation.
    if (usedOrgId && lastOrgId.current && usedOrgId !== lastOrgId.current) dispatch(setSchoolYearsAction([]));
    lastOrgId.current = usedOrgId ?? lastOrgId.current;
  }, [usedOrgId, dispatch]);

  useEffect(() => {
    if (query.isDone) dispatch(setSchoolYearsAction(query.data.schoolYear?.all?.filter((year) => year !== null) ?? []));
  }, [query, dispatch]);
}
