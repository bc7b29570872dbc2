/*
 * Checks merging, order and wording together, by turning each entry into a line of text and
 * comparing the whole list. The input is not sorted by time, and a comment and a decision share
 * 09:05, so both the sorting and the rule for equal times show in the result.
 */
import { ApprovalAction } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { getAllCommentsAndDecisions, getApprovalActionText, getApproverName } from './getAllCommentsAndDecisions';

const ann = { id: '1', firstName: 'Ann', lastName: 'Reed' };
const bob = { id: '2', firstName: 'Bob', lastName: 'Silva' };

test('comments and decisions stand in one list, the newest first, each with who acted for whom', () => {
  const by = (time: string, actingUser = ann, actualUser = actingUser) => ({
    id: time,
    createdLocal: `2027-03-01T${time}:00`,
    actingUser,
    actualUser,
  });
  const decide = (approvalActionId: ApprovalAction, said: ReturnType<typeof by>) => ({
    ...said,
    approvalActionId,
    approverGroupHeader: { name: 'Grade 3 Team' },
  });
  const comments = [
    { ...by('09:05'), comment: 'Why?', commentIsPublic: false },
    { ...by('10:00', bob), comment: 'Ill', commentIsPublic: true },
  ];
  // The approval has Bob acting in Ann's name, which must name both. Reset has no wording of its
  // own, so its line is left with the name only.
  const decisions = [
    decide(ApprovalAction.Approve, by('09:05', ann, bob)),
    decide(ApprovalAction.Skip, by('11:30')),
    decide(ApprovalAction.Reset, by('08:00')),
  ];
  const lines = getAllCommentsAndDecisions(comments, decisions).map(
    (entry) =>
      `${getApprovalActionText(t, entry.approvalActionId, entry.approverGroupHeaderName) ?? ''}${getApproverName(entry)}: ${entry.comment ?? ''}`,
  );
  // The times run 11:30, 10:00, 09:05, 09:05, 08:00. Of the two at 09:05 the comment 'Why?' comes
  // before the approval.
  expect(lines).toEqual([
    'Grade 3 Team Skipped by Ann Reed: ',
    'Bob Silva: Ill',
    'Ann Reed: Why?',
    'Approved by Bob Silva on behalf of Ann Reed: ',
    'Ann Reed: ',
  ]);
});
