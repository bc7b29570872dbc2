/*
 * Puts the jobs in a long list, or leaves it to the query's wrapper to show what belongs there
 * without data. The space at the top is drawn outside the list until there is data and as the
 * list's header afterwards, so it is never there twice.
 */
import type { ReactElement } from 'react';
import { t } from '#/core/text';
import { LongList } from '#/ui/lists/LongList';
import { ListTop } from '#/ui/page/ListPage';
import { type Query, QueryContent } from '#/ui/page/QueryContent';
import type { Job } from './findJobs';

type Props = {
  query: Query;
  filteredJobList: readonly Job[];
  /** What was searched for. */
  text: string;
  onRefresh: () => Promise<void>;
  renderItem: (job: Job) => ReactElement;
};

/** The rows of the available jobs, or what stands in their place. */
export const JobRows = ({ query, filteredJobList, text, onRefresh, renderItem }: Props) => (
  <>
    {!query.data && <ListTop />}
    <QueryContent query={query}>
      {() => (
        <LongList
          header={<ListTop />}
          rows={filteredJobList}
          keyExtractor={getKey}
          renderItem={renderItem}
          emptyText={t('No assignments available')}
          onRefresh={onRefresh}
          question={text}
        />
      )}
    </QueryContent>
  </>
);

/**
 * The job's own id keeps a row tied to its job when the list is filtered or loaded again.
 */
const getKey = ({ vacancy }: Job) => vacancy.id;
