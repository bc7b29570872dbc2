/*
 * Shows a drawer row that opens a dialog with the person's roles, and renders nothing without a
 * user or when there is no role to switch to. A choice closes the drawer, waits for a frame and
 * then hands the role to `workAs`.
 */
import { DrawerActions } from '@react-navigation/native';
import { use, useState } from 'react';
import type { UserInterfaceType } from '#/core/constants/interface';
import { dispatch as navigateBy } from '#/core/routes/navigationRef';
import { UserContext } from '#/core/session/contexts';
import { workAs } from '#/core/session/workAs';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { nextFrame } from '#/core/utils/nextFrame';
import { ChoiceDialog } from '#/ui/modals/ChoiceDialog';
import { useRoles } from '../useRoles';
import { DrawerRow } from './DrawerRow';

/** Switches between the roles of a person who has several. */
export function RoleSelector() {
  const [isOpen, setIsOpen] = useState(false);
  const store = useAppStore();
  const { role, options, canSwitchRole } = useRoles();
  // Stays below the other hooks, which must run in the same order on each render; `use` is exempt
  // from that rule.
  if (!use(UserContext) || !canSwitchRole) return null;

  // The close action is meant for the drawer that is in front now, so it has to go out before
  // `workAs` changes the role and with it the pages.
  const choose = async (choice: UserInterfaceType) => {
    navigateBy(DrawerActions.closeDrawer());
    await nextFrame();
    // Also for the role that one has: so an administrator can choose the organisation anew.
    workAs(store, { role: choice });
  };

  return (
    <>
      <DrawerRow label={t('switchRole')} onPress={() => setIsOpen(true)} />
      <ChoiceDialog
        label={t('switchRole')}
        isOpen={isOpen}
        setIsOpen={setIsOpen}
        options={options}
        value={role}
        onChange={choose}
      />
    </>
  );
}
