import { DrawerActions } from '@react-navigation/native';
import { use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UserInterfaceType } from '#/core/constants/interface';
import { dispatch as navigateBy } from '#/core/routes/navigationRef';
import { UserContext } from '#/core/session/contexts';
import { updateUserInterfaceTypeAction } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';
import { userChangedRole } from '#/core/store/userChangedRole';
import { t } from '#/core/text';
import { PickerOption } from '#/ui/android/PickerOption';
import { ModalContainer } from '#/ui/modals/ModalContainer';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { nextPicture } from '../nextPicture';
import { useRoles } from '../useRoles';
import { DrawerRow } from './DrawerRow';

/** Switches between the roles of a person who has several. */
export function RoleSelector() {
  const [isOpen, setIsOpen] = useState(false);
  const dispatch = useAppDispatch();
  const { role, options, canSwitchRole, selectMembershipFor } = useRoles();
  if (!use(UserContext) || !canSwitchRole) return null;

  const choose = async (choice: UserInterfaceType) => {
    setIsOpen(false);
    navigateBy(DrawerActions.closeDrawer());
    await nextPicture();
    if (choice !== role) dispatch(userChangedRole());
    // Also for the role that one has: so an administrator can choose the organisation anew.
    selectMembershipFor(choice);
    dispatch(updateUserInterfaceTypeAction(choice));
  };

  return (
    <>
      <DrawerRow label={t('switchRole')} onPress={() => setIsOpen(true)} />
      <ModalContainer visible={isOpen} setVisibility={setIsOpen} withBackdropPress style={styles.centred}>
        <View accessibilityRole="radiogroup" style={styles.list}>
          {options.map(({ value, label }) => (
            <PickerOption key={value} label={label} selected={value === role} onPress={() => choose(value)} />
          ))}
        </View>
      </ModalContainer>
    </>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center' },
  list: { width: getResponsiveValue(345), maxWidth: '100%' },
});
