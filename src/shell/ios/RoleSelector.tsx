import { useDrawerStatus } from '@react-navigation/drawer';
import { DrawerActions } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { PickerSelectorType, type UserInterfaceType } from '#/core/constants/interface';
import { dispatch as navigateBy } from '#/core/routes/navigationRef';
import { toggleUiTypePickerAction, updateUserInterfaceTypeAction } from '#/core/store/actions';
import { useAppDispatch, useAppSelector } from '#/core/store/rootState';
import { userChangedRole } from '#/core/store/userChangedRole';
import { t } from '#/core/text';
import { nextFrame } from '#/core/utils/nextFrame';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { useRoles } from '../useRoles';
import { MoreRow } from './MoreRow';

/** Switches between the roles of a person who has several. Only "Done" does it: whatever else closes the panel drops the choice. */
export function RoleSelector() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector((state) => state.user.uiTypePickerOpened);
  const { role, options, canSwitchRole, selectMembershipFor } = useRoles();
  const [turned, setTurned] = useState<{ from: UserInterfaceType | null; to: UserInterfaceType | null }>();
  // A notification may have changed the role since the panel was last open.
  const choice = turned?.from === role ? turned.to : role;

  const toggle = (open: boolean) => {
    dispatch(toggleUiTypePickerAction({ isOpen: open, type: PickerSelectorType.ROLE }));
    setTurned(undefined);
  };

  const isMenuOpen = useDrawerStatus() === 'open';
  const leave = useEffectEvent(() => isOpen && toggle(false));
  useEffect(() => {
    if (!isMenuOpen) leave();
  }, [isMenuOpen]);

  const choose = async () => {
    toggle(false);
    await nextFrame();
    if (choice && choice !== role) {
      dispatch(userChangedRole());
      selectMembershipFor(choice);
    }
    if (choice) dispatch(updateUserInterfaceTypeAction(choice));
    navigateBy(DrawerActions.closeDrawer());
  };

  if (!canSwitchRole) return null;
  return (
    <>
      <MoreRow name={t('switchRole')} onPress={() => toggle(true)} />
      <WheelPanel
        isOpen={isOpen}
        onClose={() => toggle(false)}
        onDone={choose}
        label={t('switchRole')}
        options={options}
        value={choice}
        onChange={(to) => setTurned({ from: role, to })}
      />
    </>
  );
}
