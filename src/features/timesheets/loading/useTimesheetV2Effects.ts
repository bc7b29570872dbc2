import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { shallowEqual } from 'react-redux';
import { skipToken } from '#/core/api/queryLayer';
import { UserInterfaceType } from '#/core/constants/interface';
import { useGetTimeSubmitLegalDisclaimerQuery } from '#/core/organisation/operations.generated';
import { type RootState, useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { truthy } from '#/core/utils/typing';
import { TimesheetV2Action } from '../machine';
import {
  useGetPayPeriodOptionsForDateRangeQuery,
  useGetTimeSheetViewQuery,
  useGetTimesheetOrgUserQuery,
} from '../operations.generated';

export interface TimesheetPlace {
  payPeriodId: string;
  /** Whose sheet it is; empty for somebody who isn't a member of the organisation. */
  employeeId: string;
  orgId: string;
  /** The school year whose pay periods are offered, as "yyyy-MM-dd". */
  fromDate?: string;
  toDate?: string;
}

/** How the loading of a sheet goes, as `QueryContent` shows it. */
export type TimesheetLoad =
  | { type: 'loading' | 'done'; data: true | undefined; refetch: () => Promise<unknown> }
  | { type: 'error'; data: undefined; error: unknown; refetch: () => Promise<unknown> };

/** What the questions to the server depend on. */
function selectQuestion({ timesheetV2: state }: RootState) {
  const isLoading = state.type === 'loading';
  const [payPeriodId, periods] = isLoading
    ? 'periods' in state.loaded
      ? [state.loaded.currentPayPeriodId, state.loaded.periods]
      : []
    : [state.currentPayPeriodId, state.payPeriodsById];
  const period = payPeriodId === undefined ? undefined : periods?.[payPeriodId];
  return {
    isLoading,
    isWriting:
      (state.type === 'summary' && (state.submitting || state.autoFillSaving)) ||
      (state.type === 'dayForm' && Boolean(state.saving)),
    /** Whose sheet lies open: another stack may have opened another since. */
    openFor: isLoading ? undefined : state.timesheetUser.id,
    payPeriodId,
    payPeriodStart: period?.startDate,
    payPeriodEnd: period?.endDate,
  };
}

/** Brings the machine what the server knows of the sheet, and every newer answer. The sheet's stack runs it. */
export function useTimesheetV2Effects({ payPeriodId, employeeId, orgId, fromDate, toDate }: TimesheetPlace) {
  const dispatch = useAppDispatch();
  const question = useAppSelector(selectQuestion, shallowEqual);
  const { isLoading, isWriting, openFor, payPeriodStart, payPeriodEnd } = question;
  const currentId = question.payPeriodId ?? payPeriodId;
  // Beneath the page that opens another sheet, this one's answers would get into it.
  const isFocused = useIsFocused();
  const isAwaited = isLoading && isFocused;
  const isAdministrator = useAppSelector(({ user }) => user.interfaceType === UserInterfaceType.ADMIN_TYPE);

  const periodsQuery = useGetPayPeriodOptionsForDateRangeQuery({
    variables: employeeId && fromDate && toDate ? { employeeId, fromDate, toDate } : skipToken,
  });
  const periods = periodsQuery.data?.payPeriod?.byDateRange;
  useEffect(() => {
    if (isAwaited && periods) dispatch(TimesheetV2Action.loadPayPeriods(periods.filter(truthy), currentId));
  }, [isAwaited, periods, currentId, dispatch]);

  const userQuery = useGetTimesheetOrgUserQuery({
    variables:
      employeeId && payPeriodStart && payPeriodEnd
        ? { employeeId, positionFromDate: payPeriodStart, positionToDate: payPeriodEnd }
        : skipToken,
  });
  const user = userQuery.data?.orgUser?.byId;
  useEffect(() => {
    if (isAwaited && user) dispatch(TimesheetV2Action.loadUser(user));
  }, [isAwaited, user, dispatch]);

  const viewQuery = useGetTimeSheetViewQuery({
    // A month of entries: sorting them into the cache takes longer than showing them.
    fetchPolicy: 'no-cache',
    variables: employeeId ? { payPeriodId: currentId, employeeId, orgId } : skipToken,
  });
  // Hours that were clocked meanwhile belong into the sheet: a save deletes what it doesn't name.
  const view = viewQuery.isDone ? viewQuery.data.timeSheet?.timeSheetViewForEmployee : undefined;
  const passedOn = useRef<typeof view>(undefined);
  useEffect(() => {
    if (!view || (isLoading ? !isAwaited : passedOn.current === view || openFor !== employeeId)) return;
    passedOn.current = view;
    // What arrives during a write is older than its answer: the hours just saved would vanish again.
    if (!isWriting) dispatch(TimesheetV2Action.loadView(view));
  }, [isLoading, isAwaited, isWriting, view, openFor, employeeId, dispatch]);

  const askAgain = useEffectEvent(() => {
    if (viewQuery.isDone && !isWriting) void viewQuery.refetch().catch(() => {});
  });
  useEffect(() => {
    if (isFocused) askAgain();
  }, [isFocused]);

  const { data: organisation } = useGetTimeSubmitLegalDisclaimerQuery({
    variables: { id: orgId },
    skip: isAdministrator,
  });
  const disclaimer = organisation?.organization?.byId?.config?.submitTimeLegalDisclaimer;
  useEffect(() => {
    if (!isLoading && disclaimer && !isAdministrator) dispatch(TimesheetV2Action.loadLegalDisclaimer(disclaimer));
  }, [isLoading, disclaimer, isAdministrator, dispatch]);

  return describeLoad({
    isLoading,
    isMissing: Boolean(periods) && !periods?.some((period) => period?.id === currentId),
    queries: [periodsQuery, userQuery, viewQuery],
    isNobody: !employeeId,
  });
}

interface Query {
  type: string;
  isError: boolean;
  isSkipped: boolean;
  error?: unknown;
  refetch: () => Promise<unknown>;
}

interface Progress {
  isLoading: boolean;
  /** The pay period isn't among those of the school year. */
  isMissing: boolean;
  isNobody: boolean;
  queries: readonly Query[];
}

function describeLoad({ isLoading, isMissing, isNobody, queries }: Progress): TimesheetLoad {
  const failed = queries.filter(({ isError }) => isError);
  const refetch = () =>
    Promise.allSettled(
      (failed.length > 0 ? failed : queries.filter(({ isSkipped }) => !isSkipped)).map((one) => one.refetch()),
    );
  if (!isLoading) return { type: 'done', data: true, refetch };
  if (failed.length === 0 && !isMissing && !isNobody) return { type: 'loading', data: undefined, refetch };
  const error = failed[0]?.error ?? new Error(t('This timesheet could not be found.'));
  return { type: 'error', data: undefined, error, refetch };
}
