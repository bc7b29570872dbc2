/*
 * Takes each message that arrives while the app is open: on iOS it becomes a banner inside the
 * app, elsewhere a notification that is awaited. Only then is the message dispatched to the store
 * for processing.
 */
import { useEffect } from 'react';
import { isIos } from '#/core/platform';
import { processMessage } from '#/core/store/actions';
import { useAppDispatch } from '#/core/store/rootState';
import { onForegroundMessage, type PushMessage } from '#/device/push';
import { notify } from '#/ui/notify';
import { displayNotification } from './displayNotification';

/** Shows the messages that come while the app is open, and has them processed. */
export function useOnMessage() {
  const dispatch = useAppDispatch();
  useEffect(
    () =>
      onForegroundMessage(async (message) => {
        if (isIos) showBanner(message);
        else await displayNotification(message);
        dispatch(processMessage({ message }));
      }),
    [dispatch],
  );
}

function showBanner({ notification, data }: PushMessage) {
  // The notification's own title and body go before those in the data. Title "A" and body "B" show
  // as "A. B", a lone title as "A", and with neither there is no banner.
  const texts = [notification?.title || data?.Title, notification?.body || data?.Body].filter(Boolean);
  if (texts.length > 0) notify({ alertType: 'info', title: texts.join('. ') });
}
