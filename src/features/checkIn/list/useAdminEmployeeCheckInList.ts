import { use, useEffect } from 'react';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { skipToken } from '#/core/api/queryLayer';
import { onReturn } from '#/core/onReturn';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { AdminEmployeeCheckInListActions } from '../adminEmployeeCheckInList';
import { useGetPagedCheckInReportQuery } from '../operations.generated';
import { KeptListContext } from './KeptList';
import { selectListInfo } from './selectListInfo';
import type { SearchState } from './useAdminEmployeeCheckIn';

/** One page of who has checked in, as the list's settings and the search ask for it. Nothing is asked during typing. */
export function useAdminEmployeeCheckInList(searchString: SearchState) {
  const dispatch = useAppDispatch();
  const info = useAppSelector(selectListInfo);
  const orgId = useSelectedOrgId();
  const { pages: known } = use(KeptListContext);

  const filters = info && orgId ? { orgId, ...filtersOf(info) } : undefined;
  const list = JSON.stringify(filters);
  const isTyping = searchString.type === 'waiting';
  const nameSearchText = searchString.type === 'ready' ? searchString.payload : '';
  const question = filters && !isTyping ? `${list} ${nameSearchText}` : undefined;
  const limit = info?.limit ?? 0;
  // A later page counts only after those before it.
  const page = info && known && known.question === question ? Math.min(info.offset / limit, known.freshCount) : 0;
  const query = useGetPagedCheckInReportQuery({
    variables: filters && !isTyping ? { ...filters, nameSearchText, limit, offset: page * limit } : skipToken,
    fetchPolicy: 'cache-and-network',
  });
  // The query asks again by itself, but only for its own page: those before it are as old.
  useEffect(() => onReturn(() => void dispatch(AdminEmployeeCheckInListActions.resetList())), [dispatch]);
  const answer = query.data && (query.data.checkInReport?.paged ?? nobody);
  return {
    loading: query.isLoading,
    results: answer?.results,
    hasMoreData: answer?.hasMoreData,
    onEndReached() {
      if (answer?.hasMoreData) dispatch(AdminEmployeeCheckInListActions.requestMore());
    },
    query,
    /** From 0. */
    page,
    /** The organisation, day and filters that the answer is for; and these with the search, unless somebody types. */
    list,
    question,
  };
}

/** What a server without a report has to say. */
const nobody = { results: [], hasMoreData: false };

type Info = NonNullable<ReturnType<typeof selectListInfo>>;

/** Without a wish the server isn't told of any: an empty list would find nobody. */
const filtersOf = ({ date, locationIds, positionTypeIds, present }: Info) => ({
  date,
  ...(locationIds.length > 0 && { locationIds: locationIds.map(Number) }),
  ...(positionTypeIds.length > 0 && { positionTypeIds: positionTypeIds.map(Number) }),
  ...(present !== undefined && { present }),
});
