/*
 * Carries out a press on a substitute or on the row that frees the shift. For a new absence it
 * puts the choice in the form and goes back, with the status left at idle. For a saved one it
 * takes the shift from its present holder, if there is one, and then assigns the new person, in
 * that order. A failed write isn't believed at once: the shift is read again to find out whether
 * the change went through after all. The outcome ends up in the status, which the page watches to
 * leave.
 */
import type { ErrorLike } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { findOut, type Outcome } from '#/core/api/findOut';
import type { QueriesToRefetch } from '#/core/api/refetch';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import type { LoadingModalStatus } from '#/ui/modals/LoadingModal';
import { notify } from '#/ui/notify';
import { notifyAssignmentFailure } from '#/ui/notifyFailure';
import type { SubstituteCandidate } from '#/ui/redesign/SubstituteRow';
import { AbsencePrearrangeAction, AbsenceVacancyAction } from '../machine';
import {
  GetAbsenceDocument,
  useCancelAbsenceVacancyAssignmentMutation,
  useCreateAbsenceVacancyAssignmentMutation,
} from '../operations.generated';
import { useMolecule } from '../screen/scopes';
import { useDispatchVacancyAction } from '../vacancy/useVacancyActions';
import { absenceV2AssignmentPressSelectors } from './absenceV2AssignmentPressSelectors';

/**
 * Shared by both mutations. Their promises resolve after GetAbsence has been fetched again, so the
 * status stays at loading until then.
 */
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
  // A selector that is run against the store at the moment of a press, so a press works with the
  // latest state and not with that of the last render.
  const selectPress = useMolecule(absenceV2AssignmentPressSelectors);
  const dispatchVacancyAction = useDispatchVacancyAction();
  const [cancelAssignment] = useCancelAbsenceVacancyAssignmentMutation(refetched);
  const [createAssignment] = useCreateAbsenceVacancyAssignmentMutation(refetched);
  const [status, setStatus] = useState<LoadingModalStatus>('idle');

  const prearrange = ({ id, firstName, lastName, avatarUrl }: SubstituteCandidate) => {
    const { vacancyDetail } = selectPress(store.getState());
    const substitute = { id, firstName, lastName, avatarUrl: avatarUrl ?? undefined };
    // With a shift in scope just that one gets the substitute; for a whole vacancy all its shifts
    // do.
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
    // Nothing is sent to the server here, so no success status will follow that could close the
    // page.
    goBack();
  };

  /** Ends with the first step that fails. */
  const assign = async (shiftId: string, candidate?: SubstituteCandidate) => {
    // Read once, before any write. After the cancellation has refetched the absence,
    // currentAssignment still tells who had the shift, which the failure message depends on.
    const { absenceId, currentAssignment, cancelData, orgId, vacancyId } = selectPress(store.getState());

    /** Who has the shift. The open absence learns of it, too. */
    const readAssignment = async () => {
      // Has to come from the network, as the cache may still hold the state from before the write.
      const answer = await client.query({
        query: GetAbsenceDocument,
        variables: { id: absenceId ?? '' },
        fetchPolicy: 'network-only',
      });
      const shift = answer.data?.absence?.byId?.vacancies
        ?.flatMap((vacancy) => vacancy?.details ?? [])
        .find((detail) => detail?.id === shiftId);
      // A lost shift must not pass for a free one: both would give an undefined employee, and a
      // failed cancellation would then look as if it had worked.
      if (!shift) throw new Error('The absence has no such shift');
      return shift.assignment;
    };
    // Turns a write into true or false and reports a failure to the user. The employeeId is the
    // one expected on the shift afterwards; for a cancellation it is left out, so the check holds
    // when the shift has no assignment. A mismatch is passed on as undefined, not as false.
    const settle = async (step: 'cancel' | 'assign', write: Promise<unknown>, employeeId?: string) => {
      const outcome = await write.then(
        (): Outcome<true> => ({ type: 'done', done: true }),
        (failure: ErrorLike) =>
          findOut(failure, async () => (await readAssignment())?.employeeId === employeeId || undefined),
      );
      if (outcome.type !== 'done') {
        // True when the old assignment had to be taken back before this step, so the message can
        // differ from that for a shift that was free.
        const isTaken = step === 'assign' && currentAssignment !== undefined;
        notifyAssignmentFailure(outcome, { step, isTaken, page: t('Edit absence') });
      }
      return outcome.type === 'done';
    };

    // The present holder goes first, with the reason and comment given earlier. If this fails,
    // nobody new is assigned.
    if (currentAssignment) {
      const { assignmentId, rowVersion, originalId } = currentAssignment;
      const assignment = {
        assignmentId,
        rowVersion,
        vacancyDetailIds: [originalId],
        assignmentCancellationReasonId: cancelData?.cancellationReasonId,
        comment: cancelData?.comment,
      };
      if (!(await settle('cancel', cancelAssignment({ variables: { assignment } })))) return false;
    }
    // Freeing the shift ends here, and also counts as done when nobody had it.
    if (!candidate) return true;
    const assignment = { orgId, vacancyId, employeeId: candidate.id, vacancyDetailIds: [shiftId] };
    return settle('assign', createAssignment({ variables: { assignment } }), candidate.id);
  };

  // Rules out the cases that need no server call, in order, before a write starts.
  const onPress = async (candidate?: SubstituteCandidate) => {
    if (status === 'loading') return;
    const { isCreate, currentAssignment, cancelData, vacancyDetail } = selectPress(store.getState());
    // In a new absence the press that frees the shift has nothing to do, and the page doesn't
    // offer it there.
    if (isCreate) {
      if (candidate) prearrange(candidate);
      return;
    }
    // Without a saved shift there is no id to send, so a whole vacancy of a saved absence can't be
    // assigned from here.
    if (!vacancyDetail?.originalId) return;
    // The reason was given for one particular assignment. If it was for A and the shift now
    // belongs to B, or no reason was noted at all, the press stops here. A free shift passes.
    if (currentAssignment && currentAssignment.assignmentId !== cancelData?.assignmentId) {
      // The page behind shows who it is, and asks for a reason before that one loses the shift.
      notify({ alertType: 'warn', title: t('Somebody else has been assigned meanwhile') });
      goBack();
      return;
    }
    setStatus('loading');
    // Success makes the page's modal go back; after a failure this hook doesn't leave the page.
    setStatus((await assign(vacancyDetail.originalId, candidate)) ? 'success' : 'failure');
  };
  return { onPress, status };
}
