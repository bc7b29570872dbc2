import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { findOut, type Outcome } from '#/core/api/findOut';
import type { QueriesToRefetch } from '#/core/api/refetch';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import type { LoadingModalStatus } from '#/ui/modals/LoadingModal';
import { notifyFailure } from '#/ui/notifyFailure';
import type { SubstituteCandidate } from '#/ui/redesign/SubstituteRow';
import { AbsencePrearrangeAction, AbsenceVacancyAction } from '../engine';
import {
  GetAbsenceDocument,
  useCancelAbsenceVacancyAssignmentMutation,
  useCreateAbsenceVacancyAssignmentMutation,
} from '../operations.generated';
import { useMolecule } from '../screen/scopes';
import { useDispatchVacancyAction } from '../vacancy/useVacancyActions';
import { absenceV2AssignmentPressSelectors } from './absenceV2AssignmentPressSelectors';

const refetched: { refetchQueries: QueriesToRefetch; awaitRefetchQueries: true } = {
  refetchQueries: ['GetAbsence'],
  // The page behind shows who has the shift.
  awaitRefetchQueries: true,
};

/**
 * Gives the job to whoever is pressed, or to nobody. Before the absence exists it is noted in its form; later the server
 * does it at once, and takes the job back from the one who has it.
 */
export function useItemOnPress(goBack: () => void) {
  const client = useApolloClient();
  const store = useAppStore();
  const selectPress = useMolecule(absenceV2AssignmentPressSelectors);
  const dispatchVacancyAction = useDispatchVacancyAction();
  const [cancelAssignment] = useCancelAbsenceVacancyAssignmentMutation(refetched);
  const [createAssignment] = useCreateAbsenceVacancyAssignmentMutation(refetched);
  const [status, setStatus] = useState<LoadingModalStatus>('idle');

  const prearrange = ({ id, firstName, lastName, avatarUrl }: SubstituteCandidate) => {
    const { vacancyDetail } = selectPress(store.getState());
    const substitute = { id, firstName, lastName, avatarUrl: avatarUrl ?? undefined };
    dispatchVacancyAction(
      AbsenceVacancyAction.prearrangeAction(
        vacancyDetail
          ? AbsencePrearrangeAction.prearrangeOne({
              date: vacancyDetail.date,
              id: vacancyDetail.detailId,
              substitute,
            })
          : AbsencePrearrangeAction.prearrangeAll({ substitute }),
      ),
    );
    goBack();
  };

  const assign = async (candidate?: SubstituteCandidate): Promise<Outcome<true>> => {
    const { absenceId, currentAssignment, cancelData, orgId, vacancyId, vacancyDetail } = selectPress(store.getState());
    const shiftId = vacancyDetail?.originalId;
    if (!absenceId || !shiftId) return { type: 'failed' };

    /** Who has the shift. The open absence learns of it, too. */
    const readAssignment = async () => {
      const answer = await client.query({
        query: GetAbsenceDocument,
        variables: { id: absenceId },
        fetchPolicy: 'network-only',
      });
      const shift = answer.data?.absence?.byId?.vacancies
        ?.flatMap((vacancy) => vacancy?.details ?? [])
        .find((detail) => detail?.id === shiftId);
      if (!shift) throw new Error('The absence has no such shift');
      return shift.assignment;
    };
    const settle = async (
      write: Promise<unknown>,
      isDone: (has: Awaited<ReturnType<typeof readAssignment>>) => boolean,
    ) =>
      write.then(
        (): Outcome<true> => ({ type: 'done', done: true }),
        (failure: ErrorLike) => findOut(failure, async () => isDone(await readAssignment()) || undefined),
      );

    if (currentAssignment) {
      const { assignmentId, rowVersion, originalId } = currentAssignment;
      const cancelled = await settle(
        cancelAssignment({
          variables: {
            assignment: {
              assignmentId,
              rowVersion,
              vacancyDetailIds: [originalId],
              assignmentCancellationReasonId: cancelData?.cancellationReasonId,
              comment: cancelData?.comment,
            },
          },
        }),
        (has) => has?.id !== assignmentId,
      );
      if (cancelled.type !== 'done' || !candidate) return cancelled;
    }
    if (!candidate) return { type: 'done', done: true };
    return settle(
      createAssignment({
        variables: { assignment: { orgId, vacancyId, employeeId: candidate.id, vacancyDetailIds: [shiftId] } },
      }),
      (has) => has?.employeeId === candidate.id,
    );
  };

  const onPress = async (candidate?: SubstituteCandidate) => {
    if (status === 'loading') return;
    if (selectPress(store.getState()).isCreate) {
      if (candidate) prearrange(candidate);
      return;
    }
    setStatus('loading');
    const outcome = await assign(candidate);
    setStatus(outcome.type === 'done' ? 'success' : 'failure');
    if (outcome.type !== 'done') {
      notifyFailure(outcome, {
        failed: t('Substitute not assigned'),
        unknown: t('This substitute may have been assigned'),
        page: t('Edit absence'),
      });
    }
  };
  return { onPress, status };
}
