import { StackActions } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { errorText } from '#/core/api/errors';
import { isAndroid } from '#/core/platform';
import { dispatch as navigationDispatch, navigationRef } from '#/core/routes/navigationRef';
import { LOGOUT_ROUTE } from '#/core/routes/routeNames';
import { leaveForSignIn } from '#/core/session/openSignInPage';
import { selectPhoneOwner } from '#/core/session/selectSender';
import { registerFCMDevice, setSigningOut } from '#/core/store/actions';
import { useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { setMonitoredUser } from '#/device/monitoring';
import { unregister } from '#/device/push';
import { saveDeviceSettings } from '#/features/jobs';
import { notify } from '#/ui/notify';
import { colors } from '#/ui/theme/colors';
import { getResponsiveValue } from '#/ui/theme/getResponsiveValue';
import { attempt } from './attempt';
import { useSignOut } from './useSignOut';

/** Signs out as soon as it opens, and leaves in any case. */
export const LogoutPage = () => {
  const { dispatch, getState } = useAppStore();
  const { deleteDevice, endSession, forgetPerson } = useSignOut();

  const processLogout = useEffectEvent(async () => {
    // Wished before the app was closed, or had crashed: there is nothing to go back to.
    const isOverdue = getState().auth.isSigningOut;
    dispatch(setSigningOut(true));
    const isDeleted = await deleteDevice();
    try {
      await endSession();
    } catch (error) {
      if (!isOverdue) return stay(error);
    }
    await attempt(() => saveDeviceSettings(getState()));
    // iOS keeps its registration, unless the server would go on to send this person's messages here.
    if (isAndroid || !isDeleted) void attempt(unregister);
    const forgotten = forgetPerson();
    setMonitoredUser();
    leaveForSignIn();
    await forgotten;
  });
  useEffect(() => void processLogout(), []);

  const stay = (error: unknown) => {
    dispatch(setSigningOut(false));
    notify({ alertType: 'error', title: errorText(error) });
    const state = getState();
    dispatch(registerFCMDevice(selectPhoneOwner(state), state.user.externalId));
    leave();
  };

  return (
    <View style={styles.page}>
      <Text style={styles.text}>{t('Logging out...')}</Text>
      <ActivityIndicator size="large" color={colors.red} />
    </View>
  );
};

/** Goes back to where the page was opened. A sign-in that an expired token has opened above it closes too. */
function leave() {
  const root = navigationRef.getRootState();
  if (!root) return;
  const { routes, key } = root;
  const position = routes.findIndex(({ name }) => name === LOGOUT_ROUTE);
  if (position > 0) navigationDispatch({ ...StackActions.pop(routes.length - position), target: key });
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white },
  text: { marginBottom: getResponsiveValue(16), color: colors.black, fontSize: getResponsiveValue(17) },
});
