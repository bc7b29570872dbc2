/*
 * Chooses the header's left button: an arrow when the page gives a way back, otherwise the burger,
 * which toggles the drawer through the shared navigation reference.
 */
import { DrawerActions } from '@react-navigation/native';
import { dispatch } from '#/core/routes/navigationRef';
import { t } from '#/core/text';
import { Burger } from './Burger';
import { HeaderButton } from './HeaderButton';

export const HeaderLeft = ({ goBack }: { goBack?: () => void }) =>
  goBack ? (
    <HeaderButton icon="arrow-back" label={t('back')} onPress={goBack} />
  ) : (
    <Burger onPress={() => dispatch(DrawerActions.toggleDrawer())} />
  );
