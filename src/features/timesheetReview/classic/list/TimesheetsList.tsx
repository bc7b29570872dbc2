import { useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '#/core/text';
import { describeTimesheet } from '#/core/time/describeTimesheet';
import { truthy } from '#/core/utils/typing';
import { Avatar } from '#/ui/Avatar';
import { LongList } from '#/ui/lists/LongList';
import { ListTop } from '#/ui/page/ListPage';
import { type Query, QueryContent } from '#/ui/page/QueryContent';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { PayPeriodRow } from '#/ui/timesheet/PayPeriodRow';
import type { TimesheetSection } from './listSections';
import type { ListedTimesheet } from './useGetTimesheetsList';

type Props = {
  query: Query & { variables?: object };
  timesheetsList: readonly TimesheetSection[];
  onItemPress: (item: ListedTimesheet) => void;
};

type Row = { key: string; section: TimesheetSection; item?: undefined } | { key: string; item: ListedTimesheet };

/** The timesheets under the days on which they are paid. */
export const TimesheetsList = ({ query, timesheetsList, onItemPress }: Props) => {
  const rows = useMemo(
    () =>
      timesheetsList.flatMap((section): Row[] => [
        { key: section.payDate, section },
        ...section.data.map((item) => ({ key: item.id, item })),
      ]),
    [timesheetsList],
  );
  return (
    // Always there: on a small phone it holds the wheel that one turns.
    <LongList
      header={
        <>
          <ListTop />
          {/* Says when the rows could not be read again. */}
          {rows.length > 0 && <QueryContent query={query}>{() => <View />}</QueryContent>}
        </>
      }
      rows={rows}
      keyExtractor={getKey}
      renderItem={(row) =>
        row.item ? <Item item={row.item} onItemPress={onItemPress} /> : <SectionHeader section={row.section} />
      }
      question={JSON.stringify(query.variables)}
      onRefresh={() => query.refetch().catch(() => {})}
      ListEmptyComponent={
        <QueryContent query={query} emptyText={t('No records')}>
          {() => null}
        </QueryContent>
      }
    />
  );
};

const getKey = ({ key }: Row) => key;

const SectionHeader = ({ section: { title, payDate } }: { section: TimesheetSection }) => (
  <Text accessibilityRole="header" style={styles.section}>
    {title}
    <Text style={styles.payDate}>{` (${payDate})`}</Text>
  </Text>
);

const Item = ({ item, onItemPress }: { item: ListedTimesheet } & Pick<Props, 'onItemPress'>) => {
  const { employee } = item;
  const { paidTimeTotal, scheduledTotal, signedVariance, hasExceptions, status } = describeTimesheet(item);
  return (
    <PayPeriodRow
      title={[employee?.firstName, employee?.lastName].filter(truthy).join(' ')}
      picture={<Avatar source={employee?.avatar?.thumbnailDownloadUrl} />}
      hours={[paidTimeTotal, scheduledTotal]}
      variance={signedVariance}
      hasExceptions={hasExceptions}
      positions={[employee?.currentPositions?.[0]?.title].filter(truthy)}
      status={status}
      onPress={() => onItemPress(item)}
    />
  );
};

const styles = StyleSheet.create({
  section: {
    paddingHorizontal: SIDE_PADDING_IOS,
    paddingTop: getResponsiveValue(16),
    paddingBottom: getResponsiveValue(6),
    fontSize: getResponsiveValue(17),
    lineHeight: getResponsiveValue(22),
    fontWeight: 'bold',
    color: colorsV2.deepBlue100,
  },
  payDate: { fontSize: getResponsiveValue(14), fontWeight: 'normal', color: colorsV2.deepBlue60 },
});
