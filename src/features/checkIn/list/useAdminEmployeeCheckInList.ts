import { use, useEffect, useState } from 'react';
import { skipToken } from '#/core/api/queryLayer';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { AdminEmployeeCheckInListActions } from '../adminEmployeeCheckInList';
import { useGetPagedCheckInReportQuery } from '../operations.generated';
import { addPage } from './checkInPages';
import { KeptListContext } from './KeptList';
import { selectListInfo } from './selectListInfo';

/** Who has checked in, page by page. `searchString` is undefined while somebody types: the rows wait for its end. */
export function useAdminEmployeeCheckInList(searchString?: string) {
  const dispatch = useAppDispatch();
  const info = useAppSelector(selectListInfo);
  const orgId = useAppSelector((state) => state.user.selectedOrgUser?.orgId);
  const { pages: known, setPages } = use(KeptListContext);

  const filters = info && orgId && { orgId, ...filtersOf(info) };
  const list = JSON.stringify(filters);
  const isTyping = searchString === undefined;
  const question = filters && !isTyping ? `${list} ${searchString}` : undefined;
  const isKnown = known !== undefined && known.question === question;
  const limit = info?.limit ?? 0;
  // A later page counts only after those before it.
  const page = info && isKnown ? Math.min(info.offset / limit, known.freshCount) : 0;
  const query = useGetPagedCheckInReportQuery({
    variables:
      filters && !isTyping ? { ...filters, nameSearchText: searchString, limit, offset: page * limit } : skipToken,
    fetchPolicy: 'cache-and-network',
  });

  const answer = query.data?.checkInReport?.paged;
  useEffect(() => {
    if (!answer || question === undefined) return;
    const { results, hasMoreData } = answer;
    setPages((pages) => addPage(pages, { question, page, results: results ?? [], hasMoreData }));
  }, [answer, question, page, setPages]);

  // The list tells of its end only once, perhaps while it is being read again.
  const [rowsAtEnd, setRowsAtEnd] = useState(0);
  const isEndReached = known?.rows.length === rowsAtEnd;
  // What was read on an earlier visit is read again, one page after the other.
  const isOld = isKnown && known.freshCount < known.pages.length;
  const nextPage =
    isKnown && query.isDone && answer?.hasMoreData && (isOld || isEndReached) ? known.freshCount : undefined;
  useEffect(() => {
    if (nextPage !== undefined) dispatch(AdminEmployeeCheckInListActions.requestMore());
  }, [nextPage, dispatch]);

  // The rows before a search stay until it is asked, but not those of another day.
  const isKeptMeanwhile = isTyping && known?.question.startsWith(`${list} `);
  const { type, error, refetch } = query;
  const isMore = isKnown && page === known.pages.length;
  return {
    /** Who belongs to no organisation has none. */
    rows: orgId ? (isKnown || isKeptMeanwhile ? known?.rows : undefined) : [],
    question: known?.question,
    /** How the rows are loaded, and what there is to say below them while more are. */
    query: { type: isMore ? 'done' : type, error, refetch } as const,
    more: isMore ? { type, error, refetch, data: undefined } : undefined,
    onEndReached: () => setRowsAtEnd(known?.rows.length ?? 0),
  };
}

type Info = NonNullable<ReturnType<typeof selectListInfo>>;

/** Without a wish the server isn't told of any: an empty list would find nobody. */
const filtersOf = ({ date, locationIds, positionTypeIds, present }: Info) => ({
  date,
  ...(locationIds.length > 0 && { locationIds: locationIds.map(Number) }),
  ...(positionTypeIds.length > 0 && { positionTypeIds: positionTypeIds.map(Number) }),
  ...(present !== undefined && { present }),
});
