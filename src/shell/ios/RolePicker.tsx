/*
 * Lets a person turn a wheel to another role and applies it when the panel is closed. Until then
 * the choice lives in local state; `close` moves it to the store, together with the matching
 * membership, and then closes picker and menu.
 */
import { useState } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { PickerSelectorType, type UserInterfaceType } from '#/core/constants/interface';
import { toggleUiTypePickerAction, updateUserInterfaceTypeAction } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { userChangedRole } from '#/core/store/userChangedRole';
import { t } from '#/core/text';
import { PickerWrapper } from '#/ui/ios/PickerWrapper';
import { ListWheel } from '#/ui/widgets/ListWheel';
import { nextPicture } from '../nextPicture';
import { useRoles } from '../useRoles';

interface Props {
  popupRef: SharedValue<number>;
  slideOut: () => void;
  /** Closes the menu that holds the panel. */
  closeMenu: () => void;
}

/** The panel with the person's roles. The choice counts when it is closed by "Done". */
export function RolePicker({ popupRef, slideOut, closeMenu }: Props) {
  const dispatch = useAppDispatch();
  // The store notes which picker is meant, and the wheel is drawn only while that is the one for
  // roles.
  const wasOpened = useAppSelector((state) => state.user.uiTypePickerSelector === PickerSelectorType.ROLE);
  const { role, options, selectMembershipFor } = useRoles();
  // Keeps the role the wheel was turned from, so that a choice lapses when the role changes
  // underneath. Turned from administrator to substitute while the role becomes employee, the wheel
  // shows employee.
  const [turned, setTurned] = useState<{ from: UserInterfaceType | null; to: UserInterfaceType | null }>();
  // A notification may have changed the role since.
  const choice = turned?.from === role ? turned.to : role;

  // The panel starts to slide out before the wait, ahead of the dispatches that redraw the pages.
  // The change is announced and the membership selected before the new role is set. Without a
  // choice the role stays as it is, but picker and menu still close.
  const close = async () => {
    slideOut();
    await nextPicture();
    if (choice && choice !== role) {
      dispatch(userChangedRole());
      selectMembershipFor(choice);
    }
    if (choice) dispatch(updateUserInterfaceTypeAction(choice));
    dispatch(toggleUiTypePickerAction({ isOpen: false, type: PickerSelectorType.ROLE }));
    setTurned(undefined);
    closeMenu();
  };

  return (
    <PickerWrapper popupRef={popupRef} onDonePress={close}>
      {wasOpened && (
        <ListWheel
          label={t('switchRole')}
          options={options}
          value={choice}
          onChange={(to) => setTurned({ from: role, to })}
        />
      )}
    </PickerWrapper>
  );
}
