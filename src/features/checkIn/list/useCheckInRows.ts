import { use, useEffect, useEffectEvent, useState } from 'react';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { addPage } from './checkInPages';
import { KeptListContext } from './KeptList';
import type { SearchState } from './useAdminEmployeeCheckIn';
import { useAdminEmployeeCheckInList } from './useAdminEmployeeCheckInList';

/** The pages of the report as one list. While somebody types, the rows wait for its end. */
export function useCheckInRows(searchString: SearchState) {
  const orgId = useSelectedOrgId();
  const { pages: known, setPages } = use(KeptListContext);
  const { query, list, question, page, results, hasMoreData, onEndReached } = useAdminEmployeeCheckInList(searchString);
  const isKnown = known !== undefined && known.question === question;

  useEffect(() => {
    if (hasMoreData === undefined || question === undefined) return;
    setPages((pages) => addPage(pages, { question, page, results: results ?? [], hasMoreData }));
  }, [results, hasMoreData, question, page, setPages]);

  // The list tells of its end only once, perhaps while it is being read again.
  const [rowsAtEnd, setRowsAtEnd] = useState(0);
  const isEndReached = known?.rows.length === rowsAtEnd;
  // What was read on an earlier visit is read again, one page after the other.
  const isOld = isKnown && known.freshCount < known.pages.length;
  const nextPage = isKnown && query.isDone && hasMoreData && (isOld || isEndReached) ? known.freshCount : undefined;
  const askForMore = useEffectEvent(onEndReached);
  useEffect(() => {
    if (nextPage !== undefined) askForMore();
  }, [nextPage]);

  // The rows before a search stay until it is asked, but not those of another day.
  const isKeptMeanwhile = searchString.type === 'waiting' && known?.question.startsWith(`${list} `);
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
