/*
 * Lies over the form during a save: a spinner while it works, a question for warnings, a message
 * for errors. The modal stays the same one while its content follows the type of the mutation. The
 * buttons only dispatch, and the modal goes when the state no longer says that a save is active.
 */
import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { ActivityIndicator } from 'react-native';
import { refetch } from '#/core/api/refetch';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { FloatingModal } from '#/ui/modals/FloatingModal';
import { colorsV2 } from '#/ui/theme/colors';
import {
  AbsenceV2Action,
  type AbsenceV2ActiveMutationState,
  AbsenceV2MutationAction,
  type AbsenceV2MutationErrorCode,
} from '../machine';
import { Dialog } from '../screen/Dialog';
import { DialogButton } from '../screen/DialogButton';
import { translateErrorCodeToMessage } from '../screen/translateErrorCodeToMessage';

/** What a save is doing, and what the server had to say to it. */
export const MutationModal = ({ mutation }: { mutation: AbsenceV2ActiveMutationState }) => {
  // Needed for the cleanup below, which runs when the modal goes, whether the save went through or
  // was given up. Fetched when the modal appears, the count could still be the one from before the
  // save.
  const client = useApolloClient();
  // There may be another absence to approve now, or one less.
  useEffect(() => () => void refetch(client, ['GetCountOfAbsVacNeedingApproval']), [client]);
  // A press beside the modal does nothing, so the way out is through the buttons of the content.
  return (
    <FloatingModal isOpen label={t('Save')} disableBackdropClick>
      {() => <Content mutation={mutation} />}
    </FloatingModal>
  );
};

function Content({ mutation }: { mutation: AbsenceV2ActiveMutationState }) {
  const dispatch = useAppDispatch();
  // Cancelling after warnings and closing after errors send the same action.
  const close = () => dispatch(AbsenceV2Action.mutationAction(AbsenceV2MutationAction.userClosedDialog()));
  const confirm = () => dispatch(AbsenceV2Action.mutationAction(AbsenceV2MutationAction.userConfirmedWarnings()));
  switch (mutation.type) {
    case 'warnings':
      return (
        <Dialog
          question={t('Hmm, we found a possible issue. Would you like to continue?')}
          lines={toLines(mutation.errorCodes)}
        >
          <DialogButton title={t('Cancel')} variant="secondary" onPress={close} />
          <DialogButton title={t('Continue')} variant="primary" onPress={confirm} />
        </Dialog>
      );
    // Unlike warnings, errors can't be confirmed, so the only button leads back to the form.
    case 'errors':
      return (
        <Dialog question={t('Oops, something went wrong.')} lines={toLines(mutation.errorCodes)}>
          <DialogButton title={t('Close')} variant="primary" onPress={close} />
        </Dialog>
      );
    // The types without a case of their own show the spinner, whose colour sets the initial save
    // apart from the rest.
    default:
      return (
        <ActivityIndicator
          accessibilityLabel={t('Saving')}
          accessibilityRole="progressbar"
          color={mutation.type === 'executingInitialSave' ? colorsV2.red100 : colorsV2.deepRed100}
          size="large"
        />
      );
  }
}

/** What is wrong with several days is said once. */
const toLines = (errors: readonly AbsenceV2MutationErrorCode[]) => [...new Set(errors.map(toLine))];

/**
 * A code without a translation is shown as it is, so no error goes without a line. The texts are
 * made before repeats are dropped: two codes with the same translation give one line, as does one
 * code on three days.
 */
const toLine = (error: AbsenceV2MutationErrorCode) =>
  error.type === 'message' ? error.payload : (translateErrorCodeToMessage(error.payload, t) ?? error.payload);
