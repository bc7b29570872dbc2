/*
 * Draws the list page on top of useEfficientTimesheetV2List, which supplies the rows, the choices,
 * their labels and the query. A full loading page stands in until the first data is there; after
 * that the search, pickers and filter stay above the rows even when there is nothing to list.
 * Pressing a row combines its employee with the chosen pay period and the dates of the school
 * year, and hands them to the single timesheet screen. The outer component keys the page by
 * organisation, so a switch remounts it and drops its local state.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { useGetOrgTimeFormat } from '#/core/organisation/useTimeOffBalances';
import { isIos } from '#/core/platform';
import { ADMIN_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { formatIsoDateIfPossible, toISODateString } from '#/core/time/dates';
import { composeTimesheetV2DateTitle, useOpenSheet } from '#/features/timesheets';
import { PageHeader } from '#/ui/android/PageHeader';
import { FormOption } from '#/ui/forms/FormOption';
import { PageTitle } from '#/ui/ios/PageTitle';
import { LongList } from '#/ui/lists/LongList';
import { ListPage, ListTop } from '#/ui/page/ListPage';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { OptionRow } from '#/ui/pickers/OptionRow';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import type { TimesheetListItemView } from '../operations.generated';
import { DividedText } from './DividedText';
import { NameSearch } from './NameSearch';
import { TimesheetItem } from './TimesheetItem';
import { useEfficientTimesheetV2List } from './useEfficientTimesheetV2List';

/** The timesheets of all employees in one pay period. Another organisation has a page of its own. */
export const AdminTimesheetsList = () => <TimesheetsOfOrganisation key={useSelectedOrgId()} />;

/**
 * All hooks run before the early return for loading, and a new one must stand above it too,
 * because React needs the same hooks in the same order at each render.
 */
const TimesheetsOfOrganisation = () => {
  const list = useEfficientTimesheetV2List();
  const { orgId, selectedSchoolYear: year, payPeriod, choices, query, choiceQueries } = list;
  const { defaultDurationFormat } = useGetOrgTimeFormat({ orgId });
  const openSheet = useOpenSheet();
  const navigation = useTypedNavigation();
  // choiceQueries goes to QueryContent here, so the state of those queries is what this page
  // reports. When hasNone is set, the function draws no loading sign.
  if (list.initialDataLoading) {
    return (
      <PageFrame title={t('Timesheets')} isFirst scrolls={false}>
        <QueryContent query={choiceQueries} emptyText={t('No pay period has begun yet')}>
          {() => !list.hasNone && <PageLoading />}
        </QueryContent>
      </PageFrame>
    );
  }

  // These are the bounds of the school year, not of the pay period. The heading above the rows and
  // the screen of a single timesheet both get them as ISO date strings. Without a year, dates is
  // empty too and everything that hangs on it stays away.
  const dates = year && { fromDate: toISODateString(year.startDate), toDate: toISODateString(year.endDate) };
  // A row knows its employee but not the period it was asked for, so the period is taken from the
  // current choice.
  const open = ({ employeeId }: TimesheetListItemView) => {
    // Without a year or a period there is nothing to open, and the press does nothing. The check
    // also lets TypeScript treat both as present below.
    if (!dates || !payPeriod) return;
    const sheet = { payPeriodId: payPeriod.id, employeeId };
    // openSheet gets the pair that identifies the sheet, and the navigation as a callback. The
    // route takes the same pair with the dates added.
    openSheet(sheet, () => navigation.navigate(ADMIN_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN, { ...sheet, ...dates }));
  };
  // Holds the pay period once both it and the year are known. Being a const, it also narrows both
  // for TypeScript, so the heading may read dates.fromDate and payPeriod.payDate without checks of
  // its own.
  const isAsked = dates && payPeriod;
  // The title stands outside the ListPage except on iOS, where it is part of the top. question is
  // the query's variables as text, so equal variables compare as equal even when the object is
  // new. A failed refresh is caught to avoid an unhandled rejection; the QueryContent in the
  // header gets the same query. Until a period is chosen, the empty list leaves that query out and
  // asks for a pay period instead of saying that there are no records.
  return (
    <View style={styles.page}>
      {!isIos && <PageHeader title={t('Timesheets')} />}
      <ListPage
        top={
          <>
            {isIos && <PageTitle title={t('Timesheets')} />}
            <NameSearch name={list.name} setName={list.setName} onType={list.onType} />
            <OptionRow label={t('Pay Cycle')} valueLabel={list.payCycleLabel} {...choices.payCycle} />
            <OptionRow label={t('Pay Period')} valueLabel={list.payPeriodLabel} {...choices.payPeriod} />
            <FormOption label={t('Filter')} value={list.nFiltersAppliedCaption} onPress={list.onFiltersPress} />
            {isAsked && (
              <View style={styles.header}>
                <Text style={styles.dates}>
                  {composeTimesheetV2DateTitle(dates.fromDate, dates.toDate)}
                  {payPeriod.payDate && (
                    <Text style={styles.payDate}>{` (${formatIsoDateIfPossible(payPeriod.payDate, 'MMM d')})`}</Text>
                  )}
                </Text>
                <DividedText leftText={t('PLAN')} rightText={t('TOTAL')} fontSize={getResponsiveValue(13)} />
              </View>
            )}
          </>
        }
      >
        {/* Always there: on a small phone it holds the field in which one types. */}
        <LongList
          header={
            <>
              <ListTop />
              {/* Says when the rows could not be read again. */}
              {list.timesheetsList.length > 0 && <QueryContent query={query}>{() => <View />}</QueryContent>}
            </>
          }
          rows={list.timesheetsList}
          keyExtractor={getKey}
          renderItem={(item) => <TimesheetItem item={item} durationFormat={defaultDurationFormat} onPress={open} />}
          question={JSON.stringify(query.variables)}
          onRefresh={isAsked && (() => query.refetch().catch(() => {}))}
          ListEmptyComponent={
            <QueryContent
              query={isAsked ? [...choiceQueries, query] : choiceQueries}
              emptyText={isAsked ? t('No records') : t('Please select a pay period')}
            >
              {() => null}
            </QueryContent>
          }
        />
      </ListPage>
    </View>
  );
};

/**
 * Defined outside the component, so the list gets the same function at each render.
 */
const getKey = ({ id }: TimesheetListItemView) => id;

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: getResponsiveValue(8),
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingVertical: getResponsiveValue(10),
    borderBottomWidth: 1,
    borderBottomColor: colorsV2.gray30,
  },
  dates: {
    flexShrink: 1,
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colorsV2.deepBlue100,
  },
  payDate: { fontSize: getResponsiveValue(14), fontWeight: 'normal', color: colorsV2.deepBlue60 },
});
