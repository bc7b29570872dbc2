import { ModalWindow } from '../modals/ModalWindow';
import { useCloseModal } from '../modals/useCloseModal';
import { OptionPicker, type OptionPickerProps } from './OptionPicker';

type Props = OptionPickerProps & {
  modalVisible: boolean;
  /** What the screen reader calls it. */
  label: string;
  /** Runs when the modal has closed itself and is gone, after a choice or without one. */
  afterModalHide?: () => void;
};

export const OptionPickerModal = ({ modalVisible, label, afterModalHide, onSelect, ...picker }: Props) => {
  const { isVisible, closeModal, onHidden } = useCloseModal(modalVisible, afterModalHide);
  return (
    <ModalWindow label={label} visible={isVisible} onHidden={onHidden} onDismiss={() => closeModal()}>
      <OptionPicker
        {...picker}
        onSelect={(option) => {
          onSelect(option);
          closeModal();
        }}
      />
    </ModalWindow>
  );
};
