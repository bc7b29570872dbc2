import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { logoutAction } from '#/core/store/actions';
import * as announcing from '#/ui/announce';
import { meetTrouble, refusalText, troubles } from './meetTrouble';
import { type Backend, type Phone, startBackend } from './startPhone';

export const offline = 'Your device is offline. Please reconnect and try again';

export const button = (name: RegExp | string) => screen.findByRole('button', { name });
export const press = async (name: RegExp | string) => fireEvent.press(await button(name));
export const seeText = (text: RegExp) => screen.findByText(text);
/** Presses a button in the moment in which it is found open: what arrives right after that may close it again. */
export const pressWhenOpen = (name: string | RegExp) =>
  waitFor(() => {
    const found = screen.getByRole('button', { name });
    expect(found).toBeEnabled();
    fireEvent.press(found);
  });

interface Write {
  operation: string;
  /** Opens the page, ready for the write. */
  open: (backend: Backend) => Promise<Pick<Phone, 'banners' | 'store'>>;
  send: () => Promise<void>;
  /** Waits until the page shows that it is done. */
  seeDone: () => Promise<unknown>;
  /** What is said when it was lost on its way. */
  failed: string;
  /** What a colleague writes a moment before, which is nearly the same. */
  vary?: (variables: never, backend: Backend) => object;
  /** What is said then, where the page tells what the colleague has written. */
  overtaken?: string;
}

/** Tests what is said of each write when it meets each trouble. */
export function testWrites(writes: Record<string, Write>) {
  // Lists draw more rows by themselves.
  const cells = Object.entries(writes).flatMap(([name, write]) =>
    troubles
      .filter((trouble) => trouble !== 'overtaken' || write.vary)
      .map((trouble) => [name, trouble, write] as const),
  );

  test.each(cells)('%s: %s', async (_, trouble, { operation, open, send, seeDone, vary, ...texts }) => {
    const backend = startBackend();
    const { banners, store } = await open(backend);
    banners.length = 0;
    const announce = jest.spyOn(announcing, 'announce');
    const leave = jest.fn(() => {
      screen.unmount();
      act(() => void store.dispatch(logoutAction()));
      announce.mockClear();
    });
    meetTrouble({ operation, trouble, vary: (variables) => vary?.(variables, backend) ?? {}, leave });
    await send();
    if (trouble.endsWith('to the next person')) {
      await waitFor(() => expect(leave).toHaveBeenCalled());
      await new Promise((resolve) => setTimeout(resolve, 200));
      expect([...banners, ...announce.mock.calls]).toEqual([]);
      return;
    }
    const isDone = trouble === 'answer lost' || trouble === 'sent twice';
    if (isDone) {
      await seeDone();
      expect(banners.filter(([type]) => type !== 'success')).toEqual([]);
      return;
    }
    const { failed, overtaken = failed } = texts;
    const said = trouble === 'refused' ? refusalText : trouble === 'overtaken' ? overtaken : failed;
    await waitFor(() =>
      expect([...banners.map(([, title]) => title), screen.queryByText(said) && said]).toContain(said),
    );
    expect([...banners.filter(([type]) => type === 'success'), screen.queryByText(/^Confirmed #/)]).toEqual([null]);
  });
}
