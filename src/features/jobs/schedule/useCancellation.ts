import { useState } from 'react';
import { useCanDo } from '#/core/access/useCanDo';
import { PermissionEnum } from '#/core/api/schema.generated';
import { useIsMounted } from '#/ui/useIsMounted';
import type { CancelAssignmentMutation } from '../operations.generated';
import { useAssignmentCancellationReasons } from './useAssignmentCancellationReasons';
import { useCancelAssignment } from './useCancelAssignment';

export interface CancelAssignmentProps {
  assignmentId: string;
  rowVersion: string;
  /** The days to cancel, for those who may cancel single days; for others it is the whole assignment. */
  vacancyDetailIds?: string[];
  orgId?: string | null;
  modalVisibility: boolean;
  setModalVisibility: (isVisible: boolean) => void;
  onCompleted?: (answer: CancelAssignmentMutation) => void;
  refetchQueries?: string[];
}

const NO_REASON = { id: '', name: '(None)' };

/** What both looks of the dialog hold. A closed dialog keeps what was typed, for another try. */
export function useCancellation({
  assignmentId,
  rowVersion,
  vacancyDetailIds,
  orgId,
  setModalVisibility,
  onCompleted,
  refetchQueries,
}: CancelAssignmentProps) {
  const canDo = useCanDo();
  const { assignmentCancellationReasons } = useAssignmentCancellationReasons(orgId);
  const [reasonId, setReasonId] = useState<string>();
  const [comment, setComment] = useState('');
  const isMounted = useIsMounted();
  const { cancelAssignment, loading } = useCancelAssignment({
    onCompleted,
    awaitRefetchQueries: false,
    refetchQueries,
  });

  const confirm = async () => {
    const mayCancelDays = canDo([PermissionEnum.AbsVacRemoveSubDay]);
    await cancelAssignment({
      variables: {
        cancelRequest: {
          assignmentId,
          rowVersion,
          comment,
          ...(mayCancelDays && vacancyDetailIds && { vacancyDetailIds }),
          ...(reasonId !== undefined && { assignmentCancellationReasonId: reasonId }),
        },
      },
    });
    // The page may by now show the dialog of another assignment.
    if (isMounted.current) setModalVisibility(false);
  };

  return {
    reasons: [NO_REASON, ...assignmentCancellationReasons],
    reasonId: reasonId ?? NO_REASON.id,
    setReasonId,
    comment,
    setComment,
    isCancelling: loading,
    confirm,
  };
}
