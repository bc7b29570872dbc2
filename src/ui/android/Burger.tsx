/*
 * Shows the menu button and follows the drawer's state through context. Outside a drawer the
 * context has no value, so the button counts as closed and still renders.
 */
import { DrawerStatusContext } from '@react-navigation/drawer';
import { use } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '#/core/text';
import { HeaderButton } from './HeaderButton';

/** The menu button, turned while the drawer around it is open. */
export const Burger = ({ onPress }: { onPress: () => void }) => {
  const isOpen = use(DrawerStatusContext) === 'open';
  return (
    <HeaderButton
      icon="menu"
      label={t('Menu')}
      isExpanded={isOpen}
      onPress={onPress}
      iconStyle={isOpen && styles.turned}
    />
  );
};

/**
 * A quarter turn to the left stands the three bars upright.
 */
const styles = StyleSheet.create({ turned: { transform: [{ rotate: '-90deg' }] } });
