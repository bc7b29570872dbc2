import { hide as hideSplash } from 'expo-splash-screen';
import { useEffect } from 'react';
import { useUserInterfaceType } from '#/core/access/useCanDo';
import { useSetMyUserAccess } from '#/core/access/useSetMyUserAccess';
import { networkIsBack } from '#/core/api/connection';
import { onReturn } from '#/core/onReturn';
import { useSetupSchoolYears } from '#/core/organisation/useSetupSchoolYears';
import { navigationRef } from '#/core/routes/navigationRef';
import { LOGOUT_ROUTE } from '#/core/routes/routeNames';
import { interfaceTypesOf } from '#/core/session/interfaceTypesOf';
import { useGetUser } from '#/core/session/useGetUser';
import { followServer } from '#/core/session/workAs';
import { registerFCMDevice } from '#/core/store/actions';
import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/rootState';
import { useGetUrgentPosts } from '#/core/unread/useGetUrgentPosts';
import { onNetworkChange } from '#/device/network';
import { selectAbsenceOrgId } from '#/features/absence';
import { syncCalendar } from '#/features/jobs';
import { useGetInitialNotification, useOnMessage } from '#/features/push';
import { leavePhone, onAuthAction } from '#/features/signIn';
import { checkMinimumVersion } from './checkMinimumVersion';
import { takeLink } from './takeLink';
import { useDataDogContext } from './useDataDogContext';
import { useSubscribeLinking } from './useSubscribeLinking';

/** What both routers do for as long as the app runs: they load the signed-in person and listen to the phone. */
export function useStartUp() {
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const refreshToken = useAppSelector((state) => state.auth.refreshToken);
  const { data, userForContext: user, userFailure } = useGetUser();
  const urgentPosts = useGetUrgentPosts({ refreshToken });
  useSetMyUserAccess(() => leavePhone(store.getState()));
  useGetInitialNotification();
  useOnMessage();
  useSubscribeLinking((link) => takeLink(store, link));
  const membership = user?.orgUsers?.[0];
  // Whoever administers one organisation and works in another enters absences in the other's years.
  const role = useUserInterfaceType();
  const workplace = user?.orgUsers?.find((orgUser) => orgUser && role && interfaceTypesOf([orgUser]).includes(role));
  const absenceOrgId = useAppSelector(selectAbsenceOrgId);
  useSetupSchoolYears({ orgId: absenceOrgId ?? (workplace ?? membership)?.orgId });

  useEffect(() => {
    dispatch(onAuthAction());
    hideSplash();
    checkMinimumVersion();
  }, [dispatch]);

  useEffect(() => onNetworkChange((isConnected) => isConnected && networkIsBack()), []);

  const userId = data?.userAccess?.me?.id;
  const externalId = membership?.externalId;
  useEffect(() => {
    // Whoever is on the way out must not get this phone's messages back.
    if (userId && navigationRef.getCurrentRoute()?.name !== LOGOUT_ROUTE) {
      dispatch(registerFCMDevice(userId, externalId));
    }
  }, [userId, externalId, dispatch]);

  useEffect(() => {
    if (!userId) return;
    // While the app was closed or behind another one, a message may have got lost.
    void syncCalendar(store);
    return onReturn(() => void syncCalendar(store));
  }, [userId, store]);

  useEffect(() => {
    if (user) followServer(store, user);
  }, [user, store]);

  useDataDogContext(data);

  return { user, userFailure, urgentPosts };
}
