import { useState } from 'react';
import { usePickerAnimation } from '#/ui/pickers/usePickerAnimation';

/** A panel for several pickers of which one shows. It keeps the last one while it slides away. */
export function usePickerPanel<Key>() {
  const [picker, setPicker] = useState<Key>();
  const { isPickerVisible, togglePickerVisibility, pickerPopupRef, togglePickerAnimation } = usePickerAnimation();
  const toggle = (show: boolean) => {
    togglePickerVisibility(show);
    togglePickerAnimation(show);
  };
  return {
    picker,
    isOpen: isPickerVisible,
    popupRef: pickerPopupRef,
    /** In an open panel it only changes places with the one that is there. */
    open(key: Key) {
      setPicker(() => key);
      if (!isPickerVisible) toggle(true);
    },
    close: () => toggle(false),
  };
}
