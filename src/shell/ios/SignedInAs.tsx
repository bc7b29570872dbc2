/*
 * Shows the person's name and role, for administrators also the organisation, and a logout button.
 * The name comes from context, the role and organisation from their own hooks, so each part can be
 * missing without the others. The button stays even when there is no user to name.
 */
import { use } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useUserInterfaceType } from '#/core/access/useCanDo';
import { UserInterfaceType } from '#/core/constants/interface';
import { navigate } from '#/core/routes/navigationRef';
import { LOGOUT_ROUTE } from '#/core/routes/routeNames';
import { UserContext } from '#/core/session/contexts';
import { leaveWork } from '#/core/session/unsavedWork';
import { useAppSelector, useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { Button } from '#/ui/Button';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { SIDE_PADDING_IOS } from '#/ui/theme/sizes';

/**
 * The texts are looked up once, when the module loads. A new role needs an entry here, or its
 * label has nothing to show.
 */
const roleLabels = {
  [UserInterfaceType.ADMIN_TYPE]: t('admin'),
  [UserInterfaceType.SUBSTITUTE_TYPE]: t('substitute'),
  [UserInterfaceType.EMPLOYEE_TYPE]: t('employee'),
};

/** The foot of "More": who is signed in, and the way out. */
export function SignedInAs() {
  // The store itself is taken instead of a selector, so the state is read at the moment of the
  // press and its changes don't redraw the foot. Going to the logout page is passed to leaveWork
  // as a callback, which leaves it to decide when that runs.
  const store = useAppStore();
  const user = use(UserContext);
  const role = useUserInterfaceType();
  const organisation = useAppSelector((state) => state.user.selectedOrgUser?.organization?.name);
  return (
    <View style={styles.foot}>
      {user && (
        <>
          <Text style={styles.text}>{t('loggedinAs')}</Text>
          <Text style={[styles.text, styles.name]}>
            {`${user.firstName} ${user.lastName}`}
            {role && ` (${roleLabels[role]})`}
          </Text>
        </>
      )}
      {role === UserInterfaceType.ADMIN_TYPE && <Text style={styles.text}>{organisation}</Text>}
      <Button
        label={t('logout')}
        onPress={() => leaveWork(store.getState(), () => navigate(LOGOUT_ROUTE))}
        backgroundColor={colors.red}
        width="100%"
        style={styles.button}
      />
    </View>
  );
}

/**
 * The automatic margin takes up the free height above the foot.
 */
const styles = StyleSheet.create({
  foot: { marginTop: 'auto', padding: SIDE_PADDING_IOS },
  text: { fontSize: getResponsiveValue(17), color: colors.black },
  name: { fontWeight: 'bold' },
  button: { marginTop: getResponsiveValue(16) },
});
