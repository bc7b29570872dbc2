/*
 * Flattens the sections into a single array of headers and timesheets, which LongList draws as one
 * list. Each row is either a section header or a sheet, and describeTimesheet works out the
 * figures of a sheet at the time it is drawn. The question and the refresh pass through to
 * LongList untouched.
 */
import { useMemo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '#/core/text';
import { describeTimesheet } from '#/core/time/describeTimesheet';
import { fullName } from '#/core/utils/fullName';
import { truthy } from '#/core/utils/typing';
import { Avatar } from '#/ui/Avatar';
import { LongList } from '#/ui/lists/LongList';
import { ListTop } from '#/ui/page/ListPage';
import { colorsV2 } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';
import { PayPeriodRow } from '#/ui/timesheet/PayPeriodRow';
import type { TimesheetSection } from './listSections';
import type { ListedTimesheet } from './useGetTimesheetsList';

type Props = {
  timesheetsList: readonly TimesheetSection[];
  onItemPress: (item: ListedTimesheet) => void;
  /** With a new one the list begins at its top. */
  question: string;
  onRefresh: () => Promise<unknown>;
};

/**
 * The "item?: undefined" of a header lets row.item be read on both kinds and tells them apart:
 * where it is set the row is a sheet, otherwise TypeScript knows that there is a section.
 */
type Row = { key: string; section: TimesheetSection; item?: undefined } | { key: string; item: ListedTimesheet };

/** The timesheets under the days on which they are paid. */
export const TimesheetsList = ({ timesheetsList, onItemPress, ...list }: Props) => {
  // A section with two sheets followed by one with a single sheet gives five rows: header, sheet,
  // sheet, header, sheet. listSections makes one section per pay date, so the date can be the
  // header's key. The memo only helps while the caller passes the same array, which is why
  // useTimesheets memoizes its sections too.
  const rows = useMemo(
    () =>
      timesheetsList.flatMap((section): Row[] => [
        { key: section.payDate, section },
        ...section.data.map((item) => ({ key: item.id, item })),
      ]),
    [timesheetsList],
  );
  return (
    <LongList
      {...list}
      header={<ListTop />}
      rows={rows}
      keyExtractor={getKey}
      renderItem={(row) =>
        row.item ? <Item item={row.item} onItemPress={onItemPress} /> : <SectionHeader section={row.section} />
      }
      emptyText={t('No records')}
    />
  );
};

const getKey = ({ key }: Row) => key;

/**
 * The pay date is printed as it came, so a header reads like "Dec 27 - Jan 9 (2027-01-15)".
 */
const SectionHeader = ({ section: { title, payDate } }: { section: TimesheetSection }) => (
  <Text accessibilityRole="header" style={styles.section}>
    {title}
    <Text style={styles.payDate}>{` (${payDate})`}</Text>
  </Text>
);

/**
 * The employee may be missing: picture and position are then left out, and useTimesheets ignores
 * the press. Of several current positions only the first is shown.
 */
const Item = ({ item, onItemPress }: { item: ListedTimesheet } & Pick<Props, 'onItemPress'>) => {
  const { employee } = item;
  const { paidTimeTotal, scheduledTotal, signedVariance, hasExceptions, status } = describeTimesheet(item);
  return (
    <PayPeriodRow
      title={fullName(employee)}
      picture={<Avatar source={employee?.avatar?.thumbnailDownloadUrl} />}
      hours={[paidTimeTotal, scheduledTotal]}
      hoursColor={colorsV2.deepBlue100}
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
