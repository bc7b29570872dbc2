import type { ErrorLike } from '@apollo/client';
import { ApprovalAction } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { type DecidedState, useDecision as useAnyDecision } from '#/ui/approval/useDecision';

type Send = () => Promise<{ error?: ErrorLike }>;
/** What must be done first. Where it fails, nothing is decided. */
type Prepare = () => Promise<boolean>;
const nothing: Prepare = async () => true;

interface Options {
  /** The approvals that the decision covers. Without any there is nothing to decide. */
  states: readonly DecidedState[];
  /** Until when it can be rejected. Nothing bars the approval. */
  approveByLocal?: string | null;
  approve: Send;
  reject: Send;
  /** Reads the approvals anew from the server. */
  readStates: () => Promise<readonly DecidedState[] | undefined>;
}

export type Decision = ReturnType<typeof useDecision>;

const texts = () => ({
  failed: t('This timesheet is still undecided'),
  unknown: t('This timesheet may have been decided'),
  page: t('Time sheet approvals'),
});

/** Approves or rejects a timesheet, and returns to the inbox when that is done. */
export function useDecision({ states, approveByLocal, approve, reject, readStates }: Options) {
  const { deciding, decide } = useAnyDecision({
    states,
    readStates,
    send: (action) => (action === ApprovalAction.Approve ? approve() : reject()),
    texts,
  });
  const isBarred = deciding !== undefined || states.length === 0;
  return {
    onApprove: (prepare = nothing) => void decide(ApprovalAction.Approve, prepare),
    onReject: (prepare = nothing) => void decide(ApprovalAction.Deny, prepare),
    isApproving: deciding === ApprovalAction.Approve,
    isRejecting: deciding === ApprovalAction.Deny,
    approveDisabled: isBarred,
    rejectDisabled: isBarred || Boolean(approveByLocal && readDate(approveByLocal) < new Date()),
  };
}
