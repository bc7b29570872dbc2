/*
 * Shows the empty page with the assignment's number when the type is 'missing', without looking at
 * the query; for other types QueryContent gets the query and decides when the children are drawn.
 */
import type { ReactNode } from 'react';
import { EmptyList } from '#/ui/page/EmptyList';
import { QueryContent } from '#/ui/page/QueryContent';
import type { AssignmentPage } from './useScheduleAssignment';

type Props = { page: Pick<AssignmentPage, 'type' | 'query'>; assignmentId?: string; children: ReactNode };

/** What an assignment's page shows, or what stands in its place. */
export const AssignmentContent = ({ page: { type, query }, assignmentId, children }: Props) =>
  type === 'missing' ? (
    <EmptyList title={`Assignment C#${assignmentId} is not available`} />
  ) : (
    <QueryContent query={query}>{() => children}</QueryContent>
  );
