/*
 * Fills the right end of the Android header with the page's optional menu and the notification
 * bell. The bell needs two things: the page must not hide it, and the user's role must lead to a
 * notifications route. Role and access come from the store, the unread count from its own hook,
 * and navigation goes through the shared reference.
 */
import { DrawerActions } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { UserInterfaceType } from '#/core/constants/interface';
import { dispatch, navigate } from '#/core/routes/navigationRef';
import {
  NOTIFICATIONS_LIST_ROUTE,
  NOTIFICATIONS_ROUTE_ADMIN,
  NOTIFICATIONS_ROUTE_EMPLOYEE,
  NOTIFICATIONS_ROUTE_SUB,
} from '#/core/routes/routeNames';
import { useAppSelector } from '#/core/store/rootState';
import { t } from '#/core/text';
import { useUnreadNotificationCount } from '#/core/unread/useUnreadNotificationCount';
import { PopupMenu } from '../modals/PopupMenu';
import { colors } from '../theme/colors';
import { getResponsiveValue } from '../theme/getResponsiveValue';
import { MATERIAL_ICON_SET, MaterialIcon } from '../theme/MaterialIcon';
import { bellLabel, UnreadDot } from '../UnreadDot';
import { HeaderButton, headerButtonStyle } from './HeaderButton';

/**
 * Read-only, so a page may pass a constant list. An empty one draws no menu button at all.
 */
export type MenuOptions = readonly { text: string; handler: () => void }[];

type Props = { menuOpts?: MenuOptions; hideBell?: boolean };

/** The page's own menu, and the bell that opens the list of notifications. */
export const HeaderRight = ({ menuOpts = [], hideBell = false }: Props) => (
  <View style={styles.row}>
    {menuOpts.length > 0 && <HeaderDropdown menuOpts={menuOpts} />}
    {!hideBell && <Bell />}
  </View>
);

/**
 * Takes the buttons' square and icon size, so it lines up with the bell.
 */
export const HeaderDropdown = ({ menuOpts }: { menuOpts: MenuOptions }) => (
  <PopupMenu options={menuOpts} style={headerButtonStyle}>
    <MaterialIcon set={MATERIAL_ICON_SET} name="more-vert" color={colors.white} size={getResponsiveValue(28)} />
  </PopupMenu>
);

/**
 * Keyed by each interface type, because `BellButton` derives its prop type from this map. A new
 * role needs an entry here to have a bell.
 */
const notificationRoutes = {
  [UserInterfaceType.ADMIN_TYPE]: NOTIFICATIONS_ROUTE_ADMIN,
  [UserInterfaceType.EMPLOYEE_TYPE]: NOTIFICATIONS_ROUTE_EMPLOYEE,
  [UserInterfaceType.SUBSTITUTE_TYPE]: NOTIFICATIONS_ROUTE_SUB,
};

/** A system administrator has no notifications page, and before the role is known there is none. */
const Bell = () => {
  // The selector returns the route itself, not an object built anew, so unrelated changes in the
  // store don't render the bell again.
  const route = useAppSelector(({ user: { interfaceType, userAccess } }) =>
    interfaceType && !userAccess?.isSysAdmin ? notificationRoutes[interfaceType] : undefined,
  );
  return route ? <BellButton route={route} /> : null;
};

/**
 * Kept apart from `Bell` so that the unread hook runs only once there is a route. Hooks can't be
 * called conditionally, but a component can be rendered conditionally.
 */
const BellButton = ({ route }: { route: (typeof notificationRoutes)[UserInterfaceType] }) => {
  const unread = useUnreadNotificationCount();
  const open = () => {
    navigate(route, { screen: NOTIFICATIONS_LIST_ROUTE });
    // Where that page is in front already, the menu would stay open above it.
    dispatch(DrawerActions.closeDrawer());
  };
  // `Boolean` matters: a bare count of 0 would itself be rendered, and React Native doesn't allow
  // a number outside a `Text`. The label leaves out the count at 0 too.
  return (
    <HeaderButton icon="notifications" label={bellLabel(t('notifications'), unread)} onPress={open}>
      {Boolean(unread) && <UnreadDot />}
    </HeaderButton>
  );
};

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
