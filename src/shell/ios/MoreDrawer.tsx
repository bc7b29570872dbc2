import { ScrollView, StyleSheet } from 'react-native';
import { PickerSelectorType } from '#/core/constants/interface';
import { navigate } from '#/core/routes/navigationRef';
import { ADMIN_SELECT_ORG_USER_ROUTE } from '#/core/routes/routeNames';
import { toggleUiTypePickerAction } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';
import { t } from '#/core/text';
import { IosImpersonationNavigationButton } from '#/features/signIn';
import { PageTitle } from '#/ui/ios/PageTitle';
import { usePickerAnimation } from '#/ui/modals/usePickerAnimation';
import { ScreenWrapper } from '#/ui/ScreenWrapper';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { navigateHelpCenter } from '../navigateHelpCenter';
import { openPage } from '../openPage';
import { useRoles } from '../useRoles';
import { getPages } from './getPages';
import { MoreRow } from './MoreRow';
import { RolePicker } from './RolePicker';
import type { DrawerRow } from './rows';
import { SignedInAs } from './SignedInAs';
import { useIosRoleNavigation } from './useIosRoleNavigation';

/** What has no room in the tab bar. */
export function MoreDrawer({ close }: { close: () => void }) {
  const dispatch = useAppDispatch();
  const { drawerMenuItems } = useIosRoleNavigation();
  const { canSwitchRole, canSwitchOrganisation } = useRoles();
  const { pickerPopupRef, togglePickerAnimation } = usePickerAnimation();
  const open = ({ route, resetOnNavigate, onPress }: DrawerRow) => {
    const pages = getPages();
    if (pages) openPage(pages, { name: route, resetOnNavigate });
    onPress?.(dispatch);
  };
  const openRoles = () => {
    dispatch(toggleUiTypePickerAction({ isOpen: true, type: PickerSelectorType.ROLE }));
    togglePickerAnimation(true);
  };
  return (
    <ScreenWrapper>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <PageTitle title={t('more')} style={styles.title} />
        <IosImpersonationNavigationButton />
        {drawerMenuItems.map((item) => (
          <MoreRow
            key={item.value.route}
            name={item.value.name}
            onPress={() => (item.type === 'actionOnly' ? item.action(dispatch) : open(item.value))}
          />
        ))}
        {canSwitchRole && <MoreRow name={t('switchRole')} onPress={openRoles} />}
        {canSwitchOrganisation && (
          <MoreRow name={t('switchOrg')} onPress={() => navigate(ADMIN_SELECT_ORG_USER_ROUTE)} />
        )}
        <MoreRow name={t('Help')} icon="help-outline" onPress={navigateHelpCenter} />
        <SignedInAs />
      </ScrollView>
      {canSwitchRole && (
        <RolePicker popupRef={pickerPopupRef} slideOut={() => togglePickerAnimation(false)} closeMenu={close} />
      )}
    </ScreenWrapper>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  title: { marginBottom: getResponsiveValue(16) },
});
