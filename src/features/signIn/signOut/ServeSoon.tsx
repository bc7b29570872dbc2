import { useEffect, useEffectEvent } from 'react';
import { dispatch } from '#/core/routes/navigationRef';
import { adminLoginNavigationAction } from '#/core/routes/routeNames';
import { t } from '#/core/text';
import { unregister } from '#/device/push';
import { NoticePage } from '../notices/NoticePage';
import { attempt } from './attempt';
import { useSignOut } from './useSignOut';

const SIGNS_OUT_AFTER_MS = 5000;

/** Tells people for whom there is nothing in the app yet, and signs them out. */
export const ServeSoon = () => {
  const { deleteDevice, endSession, forgetPerson } = useSignOut();
  const signOut = useEffectEvent(async () => {
    try {
      await endSession();
    } catch {
      return;
    }
    await attempt(unregister);
    await deleteDevice();
    await forgetPerson();
    dispatch(adminLoginNavigationAction);
  });
  // Not cleared: whoever leaves the page is signed out all the same.
  useEffect(() => void setTimeout(signOut, SIGNS_OUT_AFTER_MS), []);

  return <NoticePage headline={t('serveYouSoon')} message={t('loginSubtitle')} />;
};
