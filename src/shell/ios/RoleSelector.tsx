/*
 * Shows a row that opens a wheel of roles, and switches role on "Done". Whether the panel is open
 * is kept in the store, while the turned wheel is local state. All ways out pass through `toggle`,
 * which clears both, and only `choose` goes on to workAs.
 */
import { useDrawerStatus } from '@react-navigation/drawer';
import { DrawerActions } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { PickerSelectorType, type UserInterfaceType } from '#/core/constants/interface';
import { dispatch as navigateBy } from '#/core/routes/navigationRef';
import { workAs } from '#/core/session/workAs';
import { toggleUiTypePickerAction } from '#/core/store/actions';
import { useAppSelector, useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { nextFrame } from '#/core/utils/nextFrame';
import { WheelPanel } from '#/ui/pickers/WheelPanel';
import { useRoles } from '../useRoles';
import { MoreRow } from './MoreRow';

/** Switches between the roles of a person who has several. Only "Done" does it: whatever else closes the panel drops the choice. */
export function RoleSelector() {
  const store = useAppStore();
  const isOpen = useAppSelector((state) => state.user.uiTypePickerOpened);
  const { role, options, canSwitchRole } = useRoles();
  const [turned, setTurned] = useState<{ from: UserInterfaceType | null; to: UserInterfaceType | null }>();
  // A notification may have changed the role since the panel was last open.
  const choice = turned?.from === role ? turned.to : role;

  // The turned choice is dropped on opening as well as on closing, so the wheel starts at the
  // current role.
  const toggle = (open: boolean) => {
    store.dispatch(toggleUiTypePickerAction({ isOpen: open, type: PickerSelectorType.ROLE }));
    setTurned(undefined);
  };

  const isMenuOpen = useDrawerStatus() === 'open';
  // Reads the latest isOpen without making it a dependency, so the effect below reacts to the
  // drawer alone. When the menu closes, an open panel closes with it.
  const leave = useEffectEvent(() => isOpen && toggle(false));
  useEffect(() => {
    if (!isMenuOpen) leave();
  }, [isMenuOpen]);

  // `toggle` clears the state, but `choice` still holds the value of this render after the wait.
  // The frame lets the panel close before the switch begins. For a new role, closing the menu is
  // handed to workAs; for the same role it happens here.
  const choose = async () => {
    toggle(false);
    await nextFrame();
    const closeMenu = () => navigateBy(DrawerActions.closeDrawer());
    if (choice && choice !== role) workAs(store, { role: choice }, closeMenu);
    else closeMenu();
  };

  // Stands below the hooks because React needs them to run in the same order on each render.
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
