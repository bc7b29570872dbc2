import type { ReactElement } from 'react';
import { t } from '#/core/text';
import { LongList } from '#/ui/lists/LongList';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { type Query, QueryContent } from '#/ui/page/QueryContent';

type Props<Row> = {
  /** Names the person, once it is known who that is. */
  title: string;
  /** Also while the name is still to come. */
  loading: boolean;
  query: Query;
  rows: readonly Row[];
  keyExtractor: (row: Row) => string;
  renderItem: (row: Row) => ReactElement;
};

/** All of a person's absences or assignments, or the jobs for them. */
export const PersonListPage = <Row,>({ title, loading, query, ...list }: Props<Row>) => (
  <PageFrame title={title} scrolls={false}>
    <QueryContent query={query}>
      {() => (loading ? <PageLoading /> : <LongList {...list} emptyText={t('No records')} />)}
    </QueryContent>
  </PageFrame>
);
