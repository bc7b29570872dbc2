/*
 * Asks the server how many assignments each day has and how many of them are unverified, then
 * lists the days. The chosen range becomes two ISO dates for the query, and the answer becomes
 * rows with a label and a shade. A press on a row carries its date and label, with the same
 * schools and organisation, to the route that lists that day.
 */
import { useRows } from '#/core/api/useRows';
import { VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { formatIsoDateIfPossible } from '#/core/time/dates';
import { useToday } from '#/core/time/useToday';
import { LongList } from '#/ui/lists/LongList';
import type { ListPlace } from '#/ui/lists/listPlace';
import { ListTop } from '#/ui/page/ListPage';
import { hasAnswer, QueryContent } from '#/ui/page/QueryContent';
import { useGetJointAssignmentCountQuery } from '../operations.generated';
import { DayAssignmentsItem } from './DayAssignmentsItem';
import { daysToAskAbout, type PresetDateRange } from './presetDateRanges';

type Props = {
  orgId: string;
  /** Empty for all schools. */
  locationIds: string[];
  dateRange: PresetDateRange;
  place: ListPlace;
};

/** The days of a range on which substitutes worked. */
export const AssignmentsList = ({ orgId, locationIds, dateRange, place }: Props) => {
  const { navigate } = useTypedNavigation();
  // The dates are worked out on each render, so a new value from useToday changes the variables
  // and the query asks again. With 'network-only' Apollo doesn't answer from its cache, where
  // counts could date from before a verification.
  const query = useGetJointAssignmentCountQuery({
    variables: { orgId, locationIds, ...daysToAskAbout(dateRange, useToday()) },
    fetchPolicy: 'network-only',
  });
  const counts = useRows(query.data?.vacancy?.getJointCountOfAssignmentsForVerify);
  // Entries without a date go before the shading is dealt out, so the stripes still alternate: of
  // three entries with the second undated, the two that stay get false and true.
  const days = counts
    .flatMap(({ date, ...count }) =>
      date ? { ...count, date, label: formatIsoDateIfPossible(date, 'EEE, MMM d') } : [],
    )
    .map((day, index) => ({ ...day, isShaded: index % 2 === 1 }));
  return (
    <>
      {!hasAnswer(query) && <ListTop />}
      <QueryContent query={query}>
        {() => (
          <LongList
            header={<ListTop />}
            rows={days}
            keyExtractor={getDate}
            renderItem={({ date, label, isShaded, totalCount, unverifiedCount }) => (
              <DayAssignmentsItem
                label={label}
                shadeRow={isShaded}
                verifiedAssignments={totalCount - unverifiedCount}
                totalAssignments={totalCount}
                onPress={() =>
                  navigate(VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE, {
                    date,
                    dateLabel: label,
                    locationIds,
                    orgId,
                  })
                }
              />
            )}
            place={place}
            question={[orgId, dateRange.value, ...locationIds].join(' ')}
            emptyText={t('No records')}
            onRefresh={() => query.refetch()}
          />
        )}
      </QueryContent>
    </>
  );
};

/**
 * The date is the key of a row, which relies on the server sending one entry per date.
 */
const getDate = ({ date }: { date: string }) => date;
