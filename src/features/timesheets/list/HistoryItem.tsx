/*
 * Shows one timesheet of the list as a row for its pay period. The figures, positions and statuses
 * come from getSharedListInformation. A press goes through useOpenSheet, which navigates at once,
 * or asks first when unsaved hours of another sheet would be lost. The school year's dates travel
 * along in the route's parameters.
 */
import { EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { toISODateString } from '#/core/time/dates';
import { numberFormat } from '#/core/time/durations';
import { PayPeriodRow } from '#/ui/timesheet/PayPeriodRow';
import { tzFreeFormat } from '../frame/formatters';
import { useOpenSheet } from '../loading/useOpenSheet';
import type { TimeSheetListViewReturn } from '../operations.generated';
import { findOwnMembership } from '../ownMembership';
import { composeTimesheetV2DateTitle, getSharedListInformation } from './listInformation';

type Props = { timesheet: TimeSheetListViewReturn; schoolYear: { startDate: Date; endDate: Date } };

export const HistoryItem = ({ timesheet, schoolYear }: Props) => {
  const store = useAppStore();
  const openSheet = useOpenSheet();
  const { navigate } = useTypedNavigation();
  const { paidTimeTotal, scheduledTotal, variance, hasExceptions, positionNames, statuses } =
    getSharedListInformation(timesheet);
  const payPeriod = timesheet.primaryTimeSheet?.payPeriod;
  const open = () => {
    // Without a pay period there is no id to open; the row is disabled in that case as well.
    if (!payPeriod) return;
    const orgId = payPeriod.orgId ?? '';
    // Looked up at the press, so the row needs no subscription to the user. The id serves only to
    // tell whether unsaved hours belong to this very sheet, and isn't part of the route's
    // parameters.
    const employeeId = findOwnMembership(store.getState().user, orgId)?.id;
    openSheet({ payPeriodId: payPeriod.id, employeeId }, () =>
      navigate(EMPLOYEE_TIMESHEETS_V2_SINGLE_TIMESHEET_SCREEN, {
        payPeriodId: payPeriod.id,
        orgId,
        fromDate: toISODateString(schoolYear.startDate),
        toDate: toISODateString(schoolYear.endDate),
      }),
    );
  };
  // Compared as text with a formatted zero, so the row leaves the variance out whenever it would
  // read like zero. A positive one gets its plus sign here: 1.25 hours more than scheduled starts
  // with "+".
  const difference = numberFormat(variance);
  return (
    <PayPeriodRow
      title={
        payPeriod?.startDate && payPeriod.endDate
          ? composeTimesheetV2DateTitle(payPeriod.startDate, payPeriod.endDate)
          : ''
      }
      payDate={tzFreeFormat(payPeriod?.payDate, ' (MMM d)')}
      hours={[numberFormat(paidTimeTotal), numberFormat(scheduledTotal)]}
      variance={difference === numberFormat(0) ? '' : `${variance > 0 ? '+' : ''}${difference}`}
      hasExceptions={hasExceptions}
      positions={positionNames}
      status={statuses.join(', ') || t('Unknown')}
      disabled={!payPeriod}
      onPress={open}
    />
  );
};
