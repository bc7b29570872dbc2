/*
 * Finds the word for an approval action and has it translated; no action, or one without a word in
 * the table, gives an empty text.
 */
import { ApprovalAction } from '#/core/api/schema.generated';

const words: Partial<Record<ApprovalAction, string>> = {
  [ApprovalAction.Approve]: 'Approved',
  [ApprovalAction.Deny]: 'Denied',
  [ApprovalAction.Skip]: 'Skipped',
};

export const getDecisionText = (
  approvalActionId: ApprovalAction | null | undefined,
  translate: (key: string) => string,
) => {
  const word = approvalActionId && words[approvalActionId];
  return word ? translate(word) : '';
};
