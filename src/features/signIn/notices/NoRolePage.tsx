/*
 * Tells a person without a role whom to turn to and offers logging out as the only button here.
 * The button ends no session itself; it navigates to LOGOUT_ROUTE and leaves the work to that
 * page.
 */
import { StyleSheet } from 'react-native';
import { navigate } from '#/core/routes/navigationRef';
import { LOGOUT_ROUTE } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { NoticePage } from './NoticePage';

/** For who belongs to no organisation any more, or has yet to get a role there. */
export const NoRolePage = () => (
  <NoticePage
    headline={t('You have no role at the moment')}
    message={t('Your school district decides what you can do here. Please ask its office.')}
  >
    <Button
      look="ios"
      label={t('logout')}
      onPress={() => navigate(LOGOUT_ROUTE)}
      backgroundColor={colors.red}
      width="100%"
      style={styles.button}
    />
  </NoticePage>
);

/**
 * Sets the button apart from the message above it, scaled like the other sizes.
 */
const styles = StyleSheet.create({ button: { marginTop: getResponsiveValue(32) } });
