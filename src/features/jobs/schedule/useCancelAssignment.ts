import type { MutationOptions } from '#/core/api/queryLayer';
import { notifyGqlError } from '#/ui/notify';
import {
  type CancelAssignmentMutation,
  type CancelAssignmentMutationVariables,
  useCancelAssignmentMutation,
} from '../operations.generated';

type Options = Pick<
  MutationOptions<CancelAssignmentMutation, CancelAssignmentMutationVariables>,
  'onCompleted' | 'awaitRefetchQueries' | 'refetchQueries'
>;

/** Takes a substitute off an assignment. A refusal is said in a banner, and the promise settles without data. */
export const useCancelAssignment = (options: Options = {}) => {
  const [cancelAssignment, { loading }] = useCancelAssignmentMutation({ ...options, onError: notifyGqlError });
  return { cancelAssignment, loading };
};
