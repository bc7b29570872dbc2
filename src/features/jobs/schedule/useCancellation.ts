import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { use, useState } from 'react';
import { useCanDo } from '#/core/access/useCanDo';
import { findOut, type Outcome } from '#/core/api/findOut';
import { markGone } from '#/core/api/gone';
import { type QueriesToRefetch, refetch } from '#/core/api/refetch';
import { PermissionEnum } from '#/core/api/schema.generated';
import { UserContext } from '#/core/session/contexts';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { notify } from '#/ui/notify';
import { notifyFailure } from '#/ui/notifyFailure';
import { useIsMounted } from '#/ui/useIsMounted';
import { syncCalendar } from '../calendar/syncCalendar';
import {
  type CancelAssignmentMutation,
  type EmployeeAssignment,
  GetSpecificAssignmentDocument,
} from '../operations.generated';
import { usePaused } from '../usePaused';
import { type AssignedDay, planCancellation } from './planCancellation';
import { useAssignmentCancellationReasons } from './useAssignmentCancellationReasons';
import { useCancelAssignment } from './useCancelAssignment';

interface Assignment {
  assignmentId: string;
  rowVersion: string;
}

/** What can be cancelled. */
export interface Cancellable extends Assignment {
  /** Of somebody who took the days one by one: what goes with the first assignment. */
  others?: readonly Assignment[];
  /** All days that it has: those that are settled stay. */
  days?: readonly AssignedDay[];
  /**
   * The days to cancel, for those who may cancel single days; for others it is the whole assignment. An administrator's
   * page names none.
   */
  vacancyDetailIds?: string[];
  orgId?: string | null;
  /** Asks the server after a lost answer. Without it, it is asked as the substitute. */
  isCancelled?: (assignmentId: string) => Promise<boolean>;
  onCompleted?: (answer: CancelAssignmentMutation) => void;
  refetchQueries?: QueriesToRefetch;
}

/** What a substitute can cancel of an assignment, of which these are all days: everything, or those that are chosen. */
export const toCancellable = (days: readonly EmployeeAssignment[], chosen = days) => ({
  assignmentId: chosen[0]?.assignment?.id ?? '',
  rowVersion: chosen[0]?.assignment?.rowVersion ?? '',
  days,
  vacancyDetailIds: chosen.map(({ id }) => id),
  orgId: chosen[0]?.orgId,
});

export interface CancelAssignmentProps extends Cancellable {
  modalVisibility: boolean;
  setModalVisibility: (isVisible: boolean) => void;
}

const NO_REASON = { id: '', name: '(None)' };

/** What both looks of the dialog hold. A closed dialog keeps what was typed, for another try. */
export function useCancellation({
  assignmentId,
  rowVersion,
  others = [],
  vacancyDetailIds,
  days = vacancyDetailIds?.map((id) => ({ id })) ?? [],
  orgId,
  isCancelled,
  modalVisibility,
  setModalVisibility,
  onCompleted,
  refetchQueries = [],
}: CancelAssignmentProps) {
  const client = useApolloClient();
  const store = useAppStore();
  const userId = use(UserContext)?.id;
  const canDo = useCanDo();
  const { assignmentCancellationReasons } = useAssignmentCancellationReasons(orgId);
  const [reasonId, setReasonId] = useState<string>();
  const [comment, setComment] = useState('');
  const [isCancelling, setIsCancelling] = useState(false);
  const isMounted = useIsMounted();
  const { cancelAssignment } = useCancelAssignment();

  const { dayIds, question, partCancelled } = planCancellation({
    days,
    chosenIds: vacancyDetailIds,
    canChoose: canDo([PermissionEnum.AbsVacRemoveSubDay], orgId),
  });

  /** Ends with the first that fails. */
  const cancel = async () => {
    let outcome = await cancelOne({ assignmentId, rowVersion });
    for (const other of others) if (outcome.type === 'done') outcome = await cancelOne(other);
    return outcome;
  };

  const cancelOne = async (one: Assignment): Promise<Outcome<CancelAssignmentMutation>> => {
    const isOthers = ({ assignmentId: id }: AssignedDay) => others.length > 0 && id !== one.assignmentId;
    const othersIds = days.filter(isOthers).map(({ id }) => id);
    let failure: ErrorLike | undefined;
    const { data } = await cancelAssignment({
      variables: {
        cancelRequest: {
          ...one,
          comment,
          ...(dayIds && { vacancyDetailIds: dayIds.filter((id) => !othersIds.includes(id)) }),
          ...(reasonId !== undefined && { assignmentCancellationReasonId: reasonId }),
        },
      },
      onError: (error) => {
        failure = error;
      },
    });
    return data ? { type: 'done', done: data } : findOut(failure, () => lookForIt(one));
  };

  /** Also brings the pages that show the assignment up to date: they can't cancel an older version of it. */
  const lookForIt = async ({ assignmentId, rowVersion }: Assignment) => {
    const answer = (cancelledAtUtc: string | null) => ({
      assignment: { cancelAssignment: { id: assignmentId, rowVersion, cancelledAtUtc } },
    });
    const now = new Date().toISOString();
    if (isCancelled) return (await isCancelled(assignmentId)) ? answer(dayIds ? null : now) : undefined;
    if (!userId || !vacancyDetailIds) throw new Error('Only substitutes can look at their assignments');
    const { data } = await client.query({
      query: GetSpecificAssignmentDocument,
      variables: { id: userId, assignmentId },
      fetchPolicy: 'network-only',
    });
    const left = data?.employee?.employeeSpecificAssignment;
    if (!left) throw new Error('The answer has no days');
    const isKept = left.some((day) => day && (dayIds?.includes(day.id) ?? true) && !day.assignment?.cancelledAtUtc);
    if (isKept) return undefined;
    // Of a cancelled assignment there may be no days left.
    return answer(left[0] ? (left[0].assignment?.cancelledAtUtc ?? null) : now);
  };

  const confirm = async () => {
    setIsCancelling(true);
    const outcome = await cancel();
    if (outcome.type === 'done') {
      markGone(...(dayIds?.map((id) => `VacancyDetail ${id}` as const) ?? [`Assignment ${assignmentId}` as const]));
      const isWhole = outcome.done.assignment?.cancelAssignment?.cancelledAtUtc;
      notify({
        alertType: 'success',
        title: isWhole ? t('assignmentCancelled') : partCancelled,
        description: `#C${assignmentId}`,
      });
      onCompleted?.(outcome.done);
    } else {
      notifyFailure(outcome, {
        failed: t('Assignment not cancelled'),
        unknown: t('This assignment may have been cancelled'),
        page: t(isCancelled ? 'home' : 'mySchedule'),
      });
    }
    void refetch(client, refetchQueries);
    void syncCalendar(store);
    // The page may by now show the dialog of another assignment.
    if (!isMounted.current) return;
    setIsCancelling(false);
    setModalVisibility(false);
  };

  return {
    // What was cancelled has left the assignment before the dialog is gone.
    question: usePaused(question, isCancelling || !modalVisibility),
    reasons: [NO_REASON, ...assignmentCancellationReasons],
    reasonId: reasonId ?? NO_REASON.id,
    setReasonId,
    comment,
    setComment,
    isCancelling,
    confirm,
  };
}
