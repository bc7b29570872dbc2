/*
 * Draws the administrator's list of timesheets below a row for the pay period and one for the
 * filters. As long as no school year is settled, a plain frame follows the queries on which that
 * choice depends; after that the list page follows the list's own query. A stop of the wheel goes
 * through onPeriodChange to the store, from where it comes back as new query variables and a new
 * list.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { PageTitle } from '#/ui/ios/PageTitle';
import { ListPage, ListTop } from '#/ui/page/ListPage';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { hasAnswer, QueryContent } from '#/ui/page/QueryContent';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { TimesheetsList } from './TimesheetsList';
import { useTimesheets } from './useTimesheets';

/** The timesheets of all employees. Another organisation has a page of its own. */
export const AdminTimesheetsList = () => <TimesheetsOfOrganisation key={useSelectedOrgId()} />;

const TimesheetsOfOrganisation = () => {
  const { filters, periods, allPeriodsLabel, onPeriodChange, choiceQueries, hasNoYear, query, ...list } =
    useTimesheets();
  // Begins closed again after a change of organisation, because the key on this component gives it
  // new state.
  const [isWheelOpen, setIsWheelOpen] = useState(false);
  // Also true for the short time after the choice queries have answered, when the effect in
  // useFirstPayPeriod has yet to store a year. PageLoading covers that gap. With no school year at
  // all nothing would ever be stored, so hasNoYear keeps the page from loading without end.
  if (list.initialDataLoading) {
    return (
      <PageFrame title={t('Timesheets')} isFirst scrolls={false}>
        <QueryContent query={choiceQueries} emptyText={t('No pay period has begun yet')}>
          {() => !hasNoYear && <PageLoading />}
        </QueryContent>
      </PageFrame>
    );
  }
  return (
    <ListPage
      top={
        <>
          <PageTitle title={t('Timesheets')} style={styles.title} />
          <FormOption label={t('Pay Period')} value={list.payPeriodLabel} onPress={() => setIsWheelOpen(true)} />
          <FormOption label={t('Filter')} value={list.nFiltersAppliedCaption} onPress={list.onFiltersPress} />
        </>
      }
    >
      {!hasAnswer(query) && <ListTop />}
      <QueryContent query={query}>
        {() => (
          <TimesheetsList
            timesheetsList={list.timesheetsList}
            onItemPress={list.onItemPress}
            question={JSON.stringify(query.variables)}
            onRefresh={() => query.refetch().catch(() => {})}
          />
        )}
      </QueryContent>
      {/* Not with its row, which on a small phone comes and goes with the list: each stop of the wheel asks anew. */}
      <WheelPanel
        isOpen={isWheelOpen}
        onClose={() => setIsWheelOpen(false)}
        label={t('Pay Period')}
        options={[{ value: null, label: allPeriodsLabel }, ...periods.map(({ id, label }) => ({ value: id, label }))]}
        value={filters.payPeriodId ?? null}
        onChange={onPeriodChange}
      />
    </ListPage>
  );
};

const styles = StyleSheet.create({ title: { marginBottom: getResponsiveValue(16) } });
