import type { Action, Store } from 'redux';
import { isAndroid } from '#/core/platform';
import { processMessage } from '#/core/store/actions';
import type { Persistor } from '#/core/store/persist';
import type { RootState } from '#/core/store/rootState';
import { onNotificationButton } from '#/device/notifications';
import { onBackgroundMessage } from '#/device/push';
import { displayNotification } from './displayNotification';
import { onNotificationActionPress } from './onNotificationActionPress';

/**
 * Answers messages and buttons while no screen is open. Called as the app loads, since one of them may be what
 * starts it.
 */
export function answerInBackground(store: Store<RootState, Action>, { whenRestored, flush }: Persistor) {
  onNotificationButton(onNotificationActionPress(store, whenRestored));
  onBackgroundMessage(async (message) => {
    if (isAndroid) await displayNotification(message);
    await whenRestored;
    // The phone may stop the app as soon as this is over.
    await new Promise<void>((onProcessed) => store.dispatch(processMessage({ message, onProcessed })));
    await flush();
  });
}
