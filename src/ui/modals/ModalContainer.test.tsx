/*
 * Catches the listener that `ModalContainer` gives to `AppState` and calls it by hand, to check
 * which app states ask the owner to close.
 */
import { render } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { ModalContainer } from './ModalContainer';

test('closes when the app goes to the background, even while it is hidden', () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const setVisibility = jest.fn();
  render(<ModalContainer label="Notice" visible={false} setVisibility={setVisibility} />);
  // The newest registration; its second argument is the handler.
  const report = listen.mock.calls.at(-1)?.[1];
  report?.('inactive');
  expect(setVisibility).not.toHaveBeenCalled();
  report?.('background');
  expect(setVisibility).toHaveBeenCalledWith(false);
});
