/*
 * Lists the assignments of one date at the chosen locations, each of which can be verified from
 * its row or opened on a page of its own. The switch decides both what the server is asked for and
 * which rows are left out here. Every row is first overlaid with what has been saved since, and
 * one `useVerify` serves all rows, so each can tell whether it is busy.
 */
import { useState } from 'react';
import { useRows } from '#/core/api/useRows';
import {
  VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE,
  VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE,
} from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { FormSwitch } from '#/ui/forms/FormSwitch';
import { LongList } from '#/ui/lists/LongList';
import type { ListPlace } from '#/ui/lists/listPlace';
import { ListTop } from '#/ui/page/ListPage';
import { hasAnswer, QueryContent } from '#/ui/page/QueryContent';
import { useGetVacancyDetailsQuery } from '../operations.generated';
import { VerifyPage } from '../VerifyPage';
import { AssignmentsListItem } from './AssignmentsListItem';
import type { DayToVerify } from './DayToVerify';
import { useSavedDays } from './savedDays';
import { useVerify } from './useVerify';

/** The assignments of one day. */
export const AdminVerifyAssignmentsListByDate = ({ place }: { place: ListPlace }) => {
  const { date, dateLabel, locationIds, orgId } = useRouteParams(VERIFY_SUB_ASSIGNMENTS_LIST_BY_DATE_ADMIN_ROUTE);
  const { navigate } = useTypedNavigation();
  // Part of the query's variables, so turning the switch asks the server again.
  const [isUnverifiedOnly, setIsUnverifiedOnly] = useState(true);
  const { verify, isRunning } = useVerify(orgId);
  const query = useGetVacancyDetailsQuery({
    variables: { orgId, locationIds, fromDate: date, toDate: date, includeVerified: !isUnverifiedOnly },
    // A large district has hundreds: the cache would take longer over them than the page.
    fetchPolicy: 'no-cache',
  });
  // The query bypasses Apollo's cache, so the answer to a mutation doesn't reach its data by
  // itself. This lays the saved version over the row instead.
  const asSaved = useSavedDays(query.observable);
  // Overlaid before the rows are filtered below: a day whose saved version is verified leaves the
  // unverified list without waiting for the next answer.
  const days = useRows(query.data?.vacancy?.getAssignmentsForVerify).map(asSaved);
  // `ListTop` stands alone until there is an answer, and is the header of the list after that.
  return (
    <VerifyPage
      title={dateLabel}
      choices={
        <FormSwitch visible label={t('Show unverified only')} value={isUnverifiedOnly} onChange={setIsUnverifiedOnly} />
      }
    >
      {!hasAnswer(query) && <ListTop />}
      <QueryContent query={query}>
        {() => (
          <LongList
            header={<ListTop />}
            rows={isUnverifiedOnly ? days.filter((day) => !day.verifiedAtLocal) : days}
            keyExtractor={getId}
            renderItem={(day) => (
              <AssignmentsListItem
                assignment={day}
                onPress={(name) =>
                  navigate(VERIFY_SUB_ASSIGNMENTS_DETAILS_ADMIN_ROUTE, { name, assignment: day, orgId })
                }
                onVerify={() => verify(day)}
                isBusy={isRunning(day)}
              />
            )}
            place={place}
            question={String(isUnverifiedOnly)}
            emptyText={`${t('All verified')}!`}
            onRefresh={() => query.refetch()}
          />
        )}
      </QueryContent>
    </VerifyPage>
  );
};

/**
 * Outside the component, so the list gets the same function at every render.
 */
const getId = ({ id }: DayToVerify) => id;
