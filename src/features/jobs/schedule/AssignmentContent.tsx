import type { ReactNode } from 'react';
import { EmptyList } from '#/ui/EmptyList';
import { LoadFailed } from '#/ui/LoadFailed';
import { PageLoading } from '#/ui/PageLoading';
import type { useScheduleAssignment } from './useScheduleAssignment';

type Props = {
  assignment: ReturnType<typeof useScheduleAssignment>;
  assignmentId?: string;
  /** Nothing when the assignment, or the day asked for, isn't there any more. */
  children?: ReactNode;
};

export const AssignmentContent = ({ assignment: { state, retry }, assignmentId, children }: Props) => {
  if (state === 'loading') return <PageLoading />;
  if (state === 'failed') return <LoadFailed onRetry={retry} />;
  return children || <EmptyList title={`Assignment C#${assignmentId} is not available`} />;
};
