/*
 * Takes a press on the submit button through two stages. onSubmit prepares: it waits for running
 * writes, stops at unsaved edits, notes the hours shown and fetches the legal disclaimer, which
 * the employee may have to accept in an alert. submit then checks those hours against a fresh
 * read, sends the mutation and tells how it went. Each stage has its own single run, and
 * submitLoading covers both.
 */
import { useApolloClient } from '@apollo/client/react';
import { Alert } from 'react-native';
import { errorText } from '#/core/api/errors';
import { findOut, type Outcome } from '#/core/api/findOut';
import { skipToken } from '#/core/api/queryLayer';
import { ApprovalStatus } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { log } from '#/core/log';
import {
  GetTimeSubmitLegalDisclaimerDocument,
  useGetTimeSubmitLegalDisclaimerQuery,
} from '#/core/organisation/operations.generated';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { checkSeen } from '#/ui/approval/checkSeen';
import { notify } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { useIsMounted } from '#/ui/useIsMounted';
import { useEntryWrites } from '../day/saving/useEntryWrites';
import { writesUnderWay } from '../day/saving/writesUnderWay';
import { listEdited, withEdits } from '../day/timeEntries';
import { GetEmployeeTimesheetDocument, useSubmitTimesheetMutation } from '../operations.generated';
import type { Timesheet } from '../timeEntry';
import { useSingleRun } from '../useSingleRun';
import { useTimesheetOwner } from '../useTimesheetOwner';
import { formatDayTitle } from './dayFigures';

/**
 * The timesheet given here decides only whether the button can be pressed; onSubmit reads the
 * sheet again by its ids.
 */
interface Props {
  selectedPeriod?: { id: string };
  timesheet?: Pick<Timesheet, 'timeEntries'>;
}

/** What was rejected is in its owner's hands again. */
const isSubmittable = (timesheet?: Props['timesheet'] | null) =>
  timesheet?.timeEntries?.some(
    (entry) => entry && (!entry.approvalState?.createdUtc || entry.approvalStatus === ApprovalStatus.Denied),
  ) ?? false;

interface SheetPlace {
  employeeId: string;
  orgId: string;
  payPeriodId: string;
}

interface Submission extends SheetPlace {
  /** The hours that it covers. */
  seen: unknown;
  /**
   * Set only after the employee has agreed to that disclaimer.
   */
  legalDisclaimerId?: string;
}

/**
 * What counts as the same hours: id, start, end and paid time of each entry. Both sides of the
 * comparison in submit have to be built by this function, or they would differ without any change.
 */
const listHours = ({ timeEntries }: Pick<Timesheet, 'timeEntries'>) =>
  timeEntries?.map((entry) => entry && [entry.id, entry.effectiveStart, entry.effectiveEnd, entry.effectivePaidTime]);

/** An employee's own submission of a pay period, after they have agreed to what the organisation wants certified. */
export function useSubmit({ selectedPeriod, timesheet }: Props) {
  const client = useApolloClient();
  const role = useAppSelector(({ user }) => user.interfaceType);
  const owner = useTimesheetOwner();
  // Whoever is back at the list before the answer reads there how the sheet stands.
  const [submitTimesheet] = useSubmitTimesheetMutation({ refetchQueries: ['GetEmployeeTimesheetHistory'] });
  const { unsent } = useEntryWrites();
  const isMounted = useIsMounted();
  const isEmployee = role === UserInterfaceType.EMPLOYEE_TYPE;
  // Asked for early, so that a press need not wait.
  useGetTimeSubmitLegalDisclaimerQuery({ variables: isEmployee && owner ? { id: owner.orgId } : skipToken });

  // An organisation without a disclaimer gives undefined, but an answer without the organisation
  // throws. Otherwise a failed read would look like nothing to agree to, and the sheet would go
  // out without consent.
  const readDisclaimer = async (id: string) => {
    const { data } = await client.query({ query: GetTimeSubmitLegalDisclaimerDocument, variables: { id } });
    if (!data?.organization?.byId) throw new Error(t('somethingWentWrong'));
    return data.organization.byId.config?.submitTimeLegalDisclaimer;
  };

  // A missing sheet has to throw: isSubmittable is false for undefined, so send would take it for
  // a sheet that has been submitted.
  const readSheet = async (sheet: SheetPlace, fetchPolicy: 'cache-first' | 'network-only') => {
    const { data } = await client.query({ query: GetEmployeeTimesheetDocument, variables: sheet, fetchPolicy });
    const found = data?.timeEntry?.employeeTimesheetForPayPeriod;
    if (!found) throw new Error('The answer has no timesheet');
    return found;
  };

  const send = async (sheet: SheetPlace, legalDisclaimerId?: string): Promise<Outcome<true>> => {
    let failure: unknown;
    const { data } = await submitTimesheet({
      variables: { ...sheet, ...(legalDisclaimerId && { legalDisclaimerId }) },
      // With an onError handler Apollo resolves the call instead of rejecting it, so the error is
      // kept here for findOut.
      onError: (error) => {
        failure = error;
      },
    });
    if (data) return { type: 'done', done: true };
    // A failed call may still have reached the server. The fresh sheet tells: true if no entry is
    // left to submit, undefined if some still are.
    return findOut(failure, async () => !isSubmittable(await readSheet(sheet, 'network-only')) || undefined);
  };

  const notifyUnsent = (error: unknown) =>
    notify({ alertType: 'error', title: t('Your time was not submitted'), description: errorText(error) });

  const [submit, isSubmitting] = useSingleRun(async ({ seen, legalDisclaimerId, ...sheet }: Submission) => {
    try {
      // Must come before send: if this throws, the mutation has not been called, and the catch
      // below can say for certain that nothing was submitted.
      await checkSeen({ seen, read: async () => listHours(await readSheet(sheet, 'network-only')) });
      const outcome = await send(sheet, legalDisclaimerId);
      if (outcome.type === 'done') notify({ alertType: 'success', title: t('Your time has been submitted') });
      else {
        notifyFailure(outcome, {
          failed: t('Your time was not submitted'),
          unknown: t('Your time may have been submitted'),
          page: t('Timesheets'),
        });
      }
    } catch (error) {
      notifyUnsent(error);
    }
  });

  const [onSubmit, isPreparing] = useSingleRun(async () => {
    if (!isEmployee || !selectedPeriod) return;
    if (!owner) {
      log.error('A timesheet could not be submitted: its employee is not known');
      return;
    }
    const sheet = { employeeId: owner.id, orgId: owner.orgId, payPeriodId: selectedPeriod.id };
    try {
      // What was changed a moment ago belongs to what is submitted.
      if (!(await writesUnderWay())) throw new Error(t('One of your changes was not saved.'));
      const shown = await readSheet(sheet, 'cache-first');
      // The mutation carries ids and no hours, so an edit that has not reached the server would be
      // missing from what is submitted. Unsent edits are laid over each entry to find the first
      // that still has some.
      const unsaved = shown.timeEntries?.find(
        (entry) => entry && listEdited(withEdits(entry, unsent.get(entry.id))).length > 0,
      );
      if (unsaved?.startDate) {
        const date = formatDayTitle(unsaved.startDate);
        throw new Error(t('Your changes on {{date}} are not saved yet.', { date }));
      }
      // Noted before the disclaimer is read and shown, since the alert may stay open for long and
      // the hours may change meanwhile.
      const seen = listHours(shown);
      const { id, text, agreeTerm } = (await readDisclaimer(owner.orgId)) ?? {};
      // Whoever has left the page during these reads gets no alert elsewhere, and nothing is sent.
      if (!isMounted.current) return;
      if (id && text && agreeTerm) {
        // The alert returns at once, so this run is over before the employee answers. Agreeing
        // starts submit, which has its own single run and handles its own errors; going back sends
        // nothing.
        const buttons = [
          { text: t('No, go back'), style: 'cancel' as const },
          { text: agreeTerm, onPress: () => void submit({ ...sheet, seen, legalDisclaimerId: id }) },
        ];
        Alert.alert(t('Submit Timesheet'), text, buttons, { cancelable: true });
      } else await submit({ ...sheet, seen });
    } catch (error) {
      notifyUnsent(error);
    }
  });

  return {
    role,
    canSubmit: isSubmittable(timesheet),
    submitLoading: isSubmitting || isPreparing,
    buttonLabel: t('Submit'),
    onSubmit,
  };
}
