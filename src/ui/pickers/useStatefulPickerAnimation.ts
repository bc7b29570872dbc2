import { useState } from 'react';
import { isIos } from '#/core/platform';
import { usePanelOffset } from './usePanelOffset';

/** As `usePickerAnimation`, for a screen whose state tells which picker is open, if any. */
export const useStatefulPickerAnimation = <State>(initialState: State, isStateVisible: (state: State) => boolean) => {
  const [pickerState, storeState] = useState(initialState);
  const [pickerPopupRef, move] = usePanelOffset(isStateVisible(initialState));
  const setPickerState = (state: State) => {
    storeState(() => state);
    if (isIos) move(isStateVisible(state));
  };
  return { pickerState, pickerPopupRef, setPickerState, isPickerVisible: isStateVisible(pickerState) };
};
