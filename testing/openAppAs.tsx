import { act, fireEvent, render } from '@testing-library/react-native';
import { navigationRef } from '#/core/routes/navigationRef';
import { nextFrame } from '#/core/utils/nextFrame';
import { AppRouter } from '#/shell/AppRouter';
import { Providers } from './Providers';
import { type PersonOptions, restartAs } from './startAs';
import { startPhone } from './startPhone';

/** Opens the whole app as one of the stand-in server's people, who has signed in some day before, or as nobody. */
export async function openAppAs(email?: string, options: PersonOptions = {}) {
  const phone = email ? await restartAs(email, options) : startPhone(options);
  render(
    <Providers phone={phone}>
      <AppRouter />
    </Providers>,
  );
  return { ...phone, route: () => navigationRef.getCurrentRoute() };
}

/** Presses something of the shell, and waits for the page or role that comes after its answer. */
export async function press(element: Parameters<typeof fireEvent.press>[0]) {
  fireEvent.press(element);
  await act(nextFrame);
}
