import { type ReactNode, useState } from 'react';
import { EmptyList } from './EmptyList';
import { QueryFailed } from './LoadFailed';
import { OutOfDate } from './OutOfDate';
import { PageLoading } from './PageLoading';

/** What counts here of the result that a query's hook returns. */
export interface Query {
  type: 'loading' | 'skipped' | 'error' | 'updating' | 'done';
  data: unknown;
  error?: unknown;
  refetch: () => Promise<unknown>;
}

export type Queries = Query | readonly Query[];

type DataOf<Asked> = Asked extends readonly Query[]
  ? { [Place in keyof Asked]: DataOf<Asked[Place]> }
  : Asked extends Query
    ? NonNullable<Asked['data']>
    : never;

type Props<Asked> = {
  /** The result of a query's hook, or several in a list where the content needs all of them. */
  query: Asked;
  /** What stands there when `children` draws nothing. */
  emptyText?: string;
  children: (data: DataOf<Asked>) => ReactNode;
};

export const listOf = (query: Queries): readonly Query[] => ('type' in query ? [query] : query);

/** Whether the content can be drawn. */
export const hasAnswer = (query: Queries) => listOf(query).every(({ data }) => data);

/** An attempt that fails at once must still be seen. */
const SHOWN_FOR_MS = 600;

/**
 * What a page shows of a query: that it loads, what is wrong and another try, or the answer. An answer stays while it is
 * loaded again, and when that fails.
 */
export const QueryContent = <const Asked extends Queries>({ query, emptyText, children }: Props<Asked>) => {
  const [isTrying, setIsTrying] = useState(false);
  const queries = listOf(query);
  const failed = queries.filter(({ type }) => type === 'error');
  const tryAgain = async () => {
    setIsTrying(true);
    await Promise.allSettled([
      new Promise((resolve) => setTimeout(resolve, SHOWN_FOR_MS)),
      ...failed.map(({ refetch }) => refetch()),
    ]);
    setIsTrying(false);
  };
  // With its answer an attempt is over: what is loaded next is another matter.
  if (isTrying && queries.every(({ type }) => type === 'done' || type === 'skipped')) setIsTrying(false);
  if (hasAnswer(query)) {
    const data = 'type' in query ? query.data : queries.map((one) => one.data);
    const isOutOfDate = failed.length > 0 || (isTrying && queries.some(({ type }) => type === 'updating'));
    return (
      <>
        {isOutOfDate && <OutOfDate isTrying={isTrying} onRetry={tryAgain} />}
        {children(data as DataOf<Asked>) || <EmptyList title={emptyText} />}
      </>
    );
  }
  return failed.length > 0 && !isTrying ? <QueryFailed error={failed[0]?.error} onRetry={tryAgain} /> : <PageLoading />;
};
