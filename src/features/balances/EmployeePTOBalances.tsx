/*
 * Shows the signed-in user's leave balances as a single-screen stack. One hook supplies the
 * balances, their duration format and the queries; QueryContent receives those queries and decides
 * when the content is drawn. An empty list then gives NoRecords, a filled one the table. Until the
 * context holds a user, a loading page stands in for all of it.
 */
import { use } from 'react';
import { EMPLOYEE_PTO_BALANCES_SCREEN } from '#/core/routes/routeNames';
import { UserContext } from '#/core/session/contexts';
import { t } from '#/core/text';
import { createSingleScreenStack } from '#/ui/page/createSingleScreenStack';
import { NoRecords } from '#/ui/page/NoRecords';
import { PageFrame } from '#/ui/page/PageFrame';
import { PageLoading } from '#/ui/page/PageLoading';
import { QueryContent } from '#/ui/page/QueryContent';
import { PTOBalancesTable } from './PTOBalancesTable';
import { useGetBalances } from './useGetBalances';

/** An employee's time-off balances of this school year. */
export const EmployeePTOBalances = createSingleScreenStack(EMPLOYEE_PTO_BALANCES_SCREEN, () => {
  const user = use(UserContext);
  // Called ahead of the check for a user, since hooks can't be called conditionally. It therefore
  // runs without an employment too.
  const { absenceReasonBalance, defaultDurationFormat, queries } = useGetBalances();
  return (
    <PageFrame title={t('My PTO Balances')} isFirst scrolls={false}>
      {user ? (
        <QueryContent query={queries}>
          {() =>
            absenceReasonBalance.length > 0 ? (
              <PTOBalancesTable balances={absenceReasonBalance} defaultDurationFormat={defaultDurationFormat} />
            ) : (
              <NoRecords />
            )
          }
        </QueryContent>
      ) : (
        <PageLoading />
      )}
    </PageFrame>
  );
});
