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
import { type CancelAssignmentMutation, GetSpecificAssignmentDocument } from '../operations.generated';
import { useAssignmentCancellationReasons } from './useAssignmentCancellationReasons';
import { useCancelAssignment } from './useCancelAssignment';

/** What can be cancelled. */
export interface Cancellable {
  assignmentId: string;
  rowVersion: string;
  /**
   * The days to cancel, for those who may cancel single days; for others it is the whole assignment. An administrator's
   * page names none.
   */
  vacancyDetailIds?: string[];
  orgId?: string | null;
  /** Asks the server after a lost answer. Without it, it is asked as the substitute. */
  isCancelled?: () => Promise<boolean>;
  onCompleted?: (answer: CancelAssignmentMutation) => void;
  refetchQueries?: QueriesToRefetch;
}

export interface CancelAssignmentProps extends Cancellable {
  modalVisibility: boolean;
  setModalVisibility: (isVisible: boolean) => void;
}

const NO_REASON = { id: '', name: '(None)' };

/** What both looks of the dialog hold. A closed dialog keeps what was typed, for another try. */
export function useCancellation({
  assignmentId,
  rowVersion,
  vacancyDetailIds,
  orgId,
  isCancelled,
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

  const dayIds = canDo([PermissionEnum.AbsVacRemoveSubDay]) ? vacancyDetailIds : undefined;

  const cancel = async (): Promise<Outcome<CancelAssignmentMutation>> => {
    let failure: ErrorLike | undefined;
    const { data } = await cancelAssignment({
      variables: {
        cancelRequest: {
          assignmentId,
          rowVersion,
          comment,
          ...(dayIds && { vacancyDetailIds: dayIds }),
          ...(reasonId !== undefined && { assignmentCancellationReasonId: reasonId }),
        },
      },
      onError: (error) => {
        failure = error;
      },
    });
    return data ? { type: 'done', done: data } : findOut(failure, lookForIt);
  };

  /** Also brings the pages that show the assignment up to date: they can't cancel an older version of it. */
  const lookForIt = async () => {
    const gone = { id: assignmentId, rowVersion, cancelledAtUtc: new Date().toISOString() };
    if (isCancelled) return (await isCancelled()) ? { assignment: { cancelAssignment: gone } } : undefined;
    if (!userId || !vacancyDetailIds) throw new Error('Only substitutes can look at their assignments');
    const { data } = await client.query({
      query: GetSpecificAssignmentDocument,
      variables: { id: userId, assignmentId },
      fetchPolicy: 'network-only',
    });
    const days = data?.employee?.employeeSpecificAssignment;
    if (!days) throw new Error('The answer has no days');
    const isKept = days.some((day) => day && (dayIds?.includes(day.id) ?? true) && !day.assignment?.cancelledAtUtc);
    if (isKept) return undefined;
    // Of a cancelled assignment there may be no days left.
    const cancelledAtUtc = days[0] ? (days[0].assignment?.cancelledAtUtc ?? null) : gone.cancelledAtUtc;
    return { assignment: { cancelAssignment: { ...gone, cancelledAtUtc } } };
  };

  const confirm = async () => {
    setIsCancelling(true);
    const outcome = await cancel();
    if (outcome.type === 'done') {
      markGone(...(dayIds?.map((id) => `VacancyDetail ${id}` as const) ?? [`Assignment ${assignmentId}` as const]));
      const isWhole = outcome.done.assignment?.cancelAssignment?.cancelledAtUtc;
      notify({
        alertType: 'success',
        title: t(isWhole ? 'assignmentCancelled' : 'This day has been cancelled'),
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
    reasons: [NO_REASON, ...assignmentCancellationReasons],
    reasonId: reasonId ?? NO_REASON.id,
    setReasonId,
    comment,
    setComment,
    isCancelling,
    confirm,
  };
}
