import { useEffect, useRef, useState } from 'react';

/**
 * Lets a dialog close itself and tell its owner afterwards. Give `onHidden` to the dialog's window: the owner
 * hears of the close when the dialog has gone, so that it may open the next one at once.
 */
export const useCloseModal = (isOpen: boolean, onClosed?: () => void) => {
  const [isVisible, setIsVisible] = useState(isOpen);
  const [lastIsOpen, setLastIsOpen] = useState(isOpen);
  if (isOpen !== lastIsOpen) {
    setLastIsOpen(isOpen);
    setIsVisible(isOpen);
  }

  const owesCall = useRef(false);
  useEffect(() => {
    // Opened again before it had gone: its owner knows.
    if (isVisible) owesCall.current = false;
  }, [isVisible]);

  const closeModal = (skipCallback = false) => {
    if (!skipCallback) owesCall.current = true;
    setIsVisible(false);
  };
  const onHidden = () => {
    if (!owesCall.current) return;
    owesCall.current = false;
    onClosed?.();
  };
  return { isVisible, closeModal, onHidden };
};
