import type { ApolloClient } from '@apollo/client';
import type { Store } from 'redux';
import { selectCanDo } from '#/core/access/useCanDo';
import { logoutAction } from '#/core/store/actions';
import { loginWithPasswordAction } from '#/features/signIn';
// From the start Escape is Android's back button, not only once a page has asked for it.
import '#/device/backButton';
import { openLink } from '#/device/links/index.web';

type Wish = { signIn?: { email: string; password: string }; openLink?: string };

/**
 * Lets the page around the phone sign somebody in, as if the person had typed it, or open a link with the app. Lets
 * measurements reach the store.
 */
export function listenToPreview(store: Store, client: ApolloClient) {
  Object.assign(globalThis, { velmora: { store, selectCanDo } });
  addEventListener('message', async ({ origin, data }: MessageEvent<{ velmora?: Wish }>) => {
    if (origin !== location.origin || !data?.velmora) return;
    if (data.velmora.openLink) openLink(data.velmora.openLink);
    if (!data.velmora.signIn) return;
    const { email, password } = data.velmora.signIn;
    await client.clearStore();
    store.dispatch(logoutAction());
    store.dispatch(loginWithPasswordAction({ username: email, password }));
  });
}
