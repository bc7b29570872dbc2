/*
 * Lays out a pay period's timesheet: a period picker, a summary row, then for each week a heading
 * and a row for each of its days. One hook supplies the figures, the queries and the press
 * handlers, while each day row works out its own figures from its entries. Loading goes in steps:
 * first the person, then the years and periods, and last the timesheet of the selected period.
 */
import { use } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isIos } from '#/core/platform';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { PageTitle } from '#/ui/ios/PageTitle';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { OptionRow } from '#/ui/pickers/OptionRow';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { FigureRow } from '../FigureRow';
import type { TimeEntry } from '../timeEntry';
import { useDay } from './dayFigures';
import { getWeekTitle } from './report';
import { Submit } from './Submit';
import { type TimesheetRoutes, useTimesheets } from './useTimesheets';

/** The timesheet of one pay period. */
export const TimesheetsByPeriod = (routes: TimesheetRoutes) => {
  const sheet = useTimesheets(routes);
  const { timesheet, selectedPeriod, periods, pageTitle, timesheetQuery } = sheet;
  // Only undefined counts as not yet known. The check is needed because periodQueries leaves
  // skipped queries out and so cannot tell that the person is still missing.
  const isPersonKnown = use(UserContext) !== undefined;
  // For roles other than the employee's this is false, which renders nothing. The same element
  // goes into the header on iOS and into the footer elsewhere.
  const submit = sheet.isSubmittable && <Submit timesheet={timesheet} selectedPeriod={selectedPeriod} />;
  // A function, because QueryContent calls its child once there is something to show. Without a
  // selected period it is called directly: the report then has no weeks and a total of 0, so just
  // the summary row appears. Headings count weeks by their place in the period (index + 1), not by
  // their number in the year.
  const list = () => (
    <View>
      <FigureRow
        label={t('Summary')}
        total={sheet.reportTotal}
        hasErrors={sheet.reportHasErrors}
        hasAbsence={sheet.reportHasAbsence}
        hasOvertime={sheet.reportHasOvertime}
        onPress={sheet.onSummaryPress}
      />
      {sheet.grouppedReportByWeek.map(({ startOfWeek, endOfWeek, total, days }, index) => (
        <View key={startOfWeek}>
          <FigureRow isHeading label={getWeekTitle(index + 1, startOfWeek, endOfWeek)} total={total} />
          {Object.entries(days).map(([date, entries]) => (
            <Day key={date} date={date} data={entries} onDayPress={sheet.onDayPress} />
          ))}
        </View>
      ))}
    </View>
  );
  // Without a selected period onRefresh is undefined, as there is no timesheet to fetch again. The
  // Android footer also waits for both loading flags, so the button does not stand under a sheet
  // that is still on its way.
  return (
    <PageFrame
      title={pageTitle}
      hasOwnTitle
      headerRight={isIos && submit}
      footer={!isIos && !sheet.loadingInitialData && !sheet.loadingTimesheet && submit}
      onRefresh={selectedPeriod && (() => timesheetQuery.refetch())}
    >
      {isIos && (
        <View style={styles.titles}>
          <PageTitle title={pageTitle} omitPadding />
          <Text style={styles.name}>{sheet.employeeName}</Text>
        </View>
      )}
      {isPersonKnown ? (
        <QueryContent query={sheet.periodQueries}>
          {() => (
            <>
              <OptionRow
                label={t('Period')}
                options={periods.map(({ id, label }) => ({ value: id, label }))}
                value={selectedPeriod?.id}
                valueLabel={sheet.selectedPeriodLabel}
                onChange={sheet.onPeriodChange}
                onClear={() => sheet.onPeriodChange()}
              />
              {selectedPeriod ? <QueryContent query={timesheetQuery}>{list}</QueryContent> : list()}
            </>
          )}
        </QueryContent>
      ) : (
        <PageLoading />
      )}
    </PageFrame>
  );
};

type DayProps = { data: TimeEntry[]; date: string; onDayPress: (date: string) => void };

/**
 * A component of its own, so that useDay is called at the top of a render and not inside the map
 * over the days. Its error text may be '', which Boolean turns into false: React Native takes no
 * bare string outside a Text.
 */
const Day = ({ data, date, onDayPress }: DayProps) => {
  const { title, total, hasError, hasAbsence, hasOvertime, trackingErrors } = useDay({ data, date });
  return (
    <FigureRow
      label={title}
      total={total}
      hasErrors={hasError}
      hasAbsence={hasAbsence}
      hasOvertime={hasOvertime}
      onPress={() => onDayPress(date)}
    >
      {Boolean(trackingErrors) && <Text style={styles.errors}>{trackingErrors}</Text>}
    </FigureRow>
  );
};

const styles = StyleSheet.create({
  titles: { paddingHorizontal: SIDE_PADDING_IOS },
  name: { fontSize: getResponsiveValue(17), lineHeight: getResponsiveValue(24), color: colors.red },
  errors: { fontSize: getResponsiveValue(13), lineHeight: getResponsiveValue(18), color: colors.doveGray },
});
