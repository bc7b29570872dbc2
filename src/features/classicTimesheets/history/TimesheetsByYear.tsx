/*
 * Shows a picker for the school year and, below it, that year's timesheets. `useTimesheets` holds
 * the choice and the queries, and a new choice flows back from it into both the picker and the
 * list. The list waits until the person is known and the queries have their content.
 */
import { use } from 'react';
import { isIos } from '#/core/platform';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { PageTitle } from '#/ui/ios/PageTitle';
import { LongList } from '#/ui/lists/LongList';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { renderOnlyWhenFocused } from '#/ui/page/renderOnlyWhenFocused';
import { OptionRow } from '#/ui/pickers/OptionRow';
import { HistoryItem } from './HistoryItem';
import { labelYear, useTimesheets } from './useTimesheets';

/** Somebody's timesheets of one school year. */
export const TimesheetsByYear = renderOnlyWhenFocused(() => {
  const { allSchoolYears, selectedYear, selectedYearLabel, onYearChange, timesheetHistory, queries, refetch } =
    useTimesheets();
  // Only undefined counts as not known yet; until then a loading page stands in for the list.
  const isPersonKnown = use(UserContext) !== undefined;
  // The picker stands outside `QueryContent`, so it is there whatever state the queries are in.
  // Clearing it calls `onYearChange` without a year, and while no year is selected no list is
  // drawn.
  return (
    <PageFrame title={t('Timesheets')} hasOwnTitle isFirst scrolls={false}>
      {isIos && <PageTitle title={t('Timesheets')} />}
      <OptionRow
        label={t('School Year')}
        options={allSchoolYears.map((year) => ({ value: year.id, label: labelYear(year) }))}
        value={selectedYear?.id}
        valueLabel={selectedYearLabel}
        onChange={onYearChange}
        onClear={() => onYearChange()}
      />
      {isPersonKnown ? (
        <QueryContent query={queries} emptyText={t('No records')}>
          {() =>
            selectedYear && (
              <LongList
                rows={timesheetHistory}
                keyExtractor={({ id }) => id}
                renderItem={(timesheet) => <HistoryItem timesheet={timesheet} selectedYear={selectedYear} />}
                emptyText={t('No records')}
                question={selectedYear.id}
                onRefresh={refetch}
              />
            )
          }
        </QueryContent>
      ) : (
        <PageLoading />
      )}
    </PageFrame>
  );
});
