import { useState } from 'react';
import { usePanelOffset } from './usePanelOffset';

/**
 * A picker's visibility, and the offset of the panel that shows it in the iOS look. The two are changed
 * separately: the Android look shows a modal by the flag alone.
 */
export const usePickerAnimation = () => {
  const [isPickerVisible, togglePickerVisibility] = useState(false);
  const [pickerPopupRef, move] = usePanelOffset();
  const togglePickerAnimation = (show = !isPickerVisible) => move(show);
  return { isPickerVisible, togglePickerVisibility, pickerPopupRef, togglePickerAnimation };
};

export const useOldPickerAnimation = usePickerAnimation;
