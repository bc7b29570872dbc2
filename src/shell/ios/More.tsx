/*
 * The button that opens the drawer, or closes it if it is open. It keeps no state: the bar passes
 * in isOpen, which sets both the colour and what a screen reader announces.
 */
import { DrawerActions } from '@react-navigation/native';
import { dispatch } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { MATERIAL_ICON_SET } from '#/ui/theme/MaterialIcon';
import { TabButton } from './TabButton';

export const More = ({ isOpen }: { isOpen: boolean }) => (
  <TabButton
    icon={{ set: MATERIAL_ICON_SET, name: 'more-horiz' }}
    label={t('more')}
    isActive={isOpen}
    accessibilityRole="button"
    aria-expanded={isOpen}
    onPress={() => dispatch(DrawerActions.toggleDrawer())}
  />
);
