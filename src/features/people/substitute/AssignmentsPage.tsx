/*
 * Puts a long list under a page title once `QueryContent` has something to show; the frame itself
 * doesn't scroll, because the list does.
 */
import type { ReactElement } from 'react';
import { t } from '#/core/text';
import { LongList } from '#/ui/lists/LongList';
import { PageFrame } from '#/ui/page/PageFrame';
import { type Query, QueryContent } from '#/ui/page/QueryContent';

/**
 * `query` only decides what the page shows; the rows come apart from it, so a caller can filter
 * them first.
 */
type Props<Row> = {
  title: string;
  query: Query;
  rows: readonly Row[];
  keyExtractor: (row: Row) => string;
  renderItem: (row: Row) => ReactElement;
};

/** A substitute's assignments, or the jobs for them. */
export const AssignmentsPage = <Row,>({ title, query, ...list }: Props<Row>) => (
  <PageFrame title={title} scrolls={false}>
    <QueryContent query={query}>{() => <LongList {...list} emptyText={t('No records')} />}</QueryContent>
  </PageFrame>
);
