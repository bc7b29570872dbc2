import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { FormOption } from '#/ui/forms/FormOption';
import { PageTitle } from '#/ui/ios/PageTitle';
import { ListPage } from '#/ui/page/ListPage';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { OptionRow } from '#/ui/pickers/OptionRow';
import { TimesheetsList } from './TimesheetsList';
import { useTimesheets } from './useTimesheets';

/** The timesheets of all employees. Another organisation has a page of its own. */
export const AdminTimesheetsList = () => (
  <TimesheetsOfOrganisation key={useAppSelector((state) => state.user.selectedOrgUser?.orgId)} />
);

const TimesheetsOfOrganisation = () => {
  const { isChosen, choiceQueries, hasNoYear, query, payPeriod, ...list } = useTimesheets();
  if (!isChosen) {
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
          <PageTitle title={t('Timesheets')} />
          <OptionRow label={t('Pay Period')} {...payPeriod} />
          <FormOption label={t('Filter')} value={list.nFiltersAppliedCaption} onPress={list.onFiltersPress} />
        </>
      }
    >
      <TimesheetsList query={query} timesheetsList={list.timesheetsList} onItemPress={list.onItemPress} />
    </ListPage>
  );
};
