/*
 * Asks before an open absence with changes is replaced. The buttons dispatch nothing themselves:
 * they close the modal, and its onClose sends whatever answer the ref holds, so the answer goes
 * out in one place.
 */
import { useRef } from 'react';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { FloatingModal } from '#/ui/modals/FloatingModal';
import { AbsenceV2Action } from '../machine';
import { Dialog } from '../screen/Dialog';
import { DialogButton } from '../screen/DialogButton';

/** Asks whether the changes of the open absence may give way to the one that was asked for. */
export function ClearWarningDialog({ movingToCreate }: { movingToCreate: boolean }) {
  const dispatch = useAppDispatch();
  const host = useTypedNavigation();
  // Cancelling is the answer until Continue is pressed, so closing in another way keeps the
  // changes. Nothing on the screen depends on it, so a ref does without another render.
  const answer = useRef<AbsenceV2Action>(AbsenceV2Action.userCancelledClear());
  return (
    <FloatingModal isOpen label={t('Are you sure?')} onClose={() => dispatch(answer.current)}>
      {(closeModal) => (
        <Dialog
          question={t('Are you sure?')}
          lines={[
            movingToCreate
              ? t('Creating this absence will discard your current changes.')
              : t('Editing this absence will discard your current changes.'),
          ]}
        >
          {host.canGoBack() && (
            <DialogButton
              title={t('Go back')}
              variant="primary"
              onPress={() => {
                // The answer is left at cancelling, so going back does not discard the changes.
                closeModal();
                host.goBack();
              }}
            />
          )}
          <DialogButton title={t('View changes')} variant="primary" onPress={() => closeModal()} />
          <DialogButton
            title={t('Continue')}
            variant="danger"
            onPress={() => {
              // Has to come before closing, since onClose reads the ref; otherwise a cancel could
              // be sent.
              answer.current = AbsenceV2Action.userConfirmedClear();
              closeModal();
            }}
          />
        </Dialog>
      )}
    </FloatingModal>
  );
}
