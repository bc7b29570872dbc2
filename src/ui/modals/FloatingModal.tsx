import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ModalWindow } from './ModalWindow';
import { useCloseModal } from './useCloseModal';

type Props = {
  isOpen: boolean;
  /** What the screen reader calls it. */
  label: string;
  disableBackdropClick?: boolean;
  /** Runs when the dialog has closed itself and is gone. */
  onClose?: () => void;
  children: (closeModal: (skipCallback?: boolean) => void) => ReactNode;
};

/** A dialog in the middle of the screen. To open it again its owner sets `isOpen` to false first. */
export const FloatingModal = ({ isOpen, label, disableBackdropClick = false, onClose, children }: Props) => {
  const { isVisible, closeModal, onHidden } = useCloseModal(isOpen, onClose);
  return (
    <ModalWindow
      label={label}
      visible={isVisible}
      onHidden={onHidden}
      onDismiss={disableBackdropClick ? undefined : () => closeModal()}
      style={styles.column}
    >
      {children(closeModal)}
    </ModalWindow>
  );
};

const styles = StyleSheet.create({ column: { alignItems: 'center' } });
