import type { ErrorLike } from '@apollo/client';
import { ApprovalAction } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { useDecision as useAnyDecision } from '#/ui/approval/useDecision';

type Send = () => Promise<{ error?: ErrorLike }>;

/** Without any approval that the decision covers there is nothing to decide. */
interface Options extends Pick<Parameters<typeof useAnyDecision>[0], 'seen' | 'read' | 'comment'> {
  /** Until when it can be rejected. Nothing bars the approval. */
  approveByLocal?: string | null;
  approve: Send;
  reject: Send;
}

export type Decision = ReturnType<typeof useDecision>;

const texts = () => ({
  failed: t('This timesheet is still undecided'),
  unknown: t('This timesheet may have been decided'),
  page: t('Time sheet approvals'),
});

/** Approves or rejects a timesheet, and returns to the inbox when that is done. */
export function useDecision({ approveByLocal, approve, reject, ...asked }: Options) {
  const { deciding, decide } = useAnyDecision({
    ...asked,
    send: (action) => (action === ApprovalAction.Approve ? approve() : reject()),
    texts,
  });
  const isBarred = deciding !== undefined || asked.seen.states.length === 0;
  return {
    onApprove: () => decide(ApprovalAction.Approve),
    onReject: () => decide(ApprovalAction.Deny),
    isApproving: deciding === ApprovalAction.Approve,
    isRejecting: deciding === ApprovalAction.Deny,
    approveDisabled: isBarred,
    rejectDisabled: isBarred || Boolean(approveByLocal && readDate(approveByLocal) < new Date()),
  };
}
