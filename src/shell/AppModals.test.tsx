/*
 * Opens the timesheet disclaimer in a store of its own and closes it in four ways. What counts is
 * the list of actions that each way leaves behind: an agreement also accepts, the others only
 * close.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { ModalAction, ModalState } from '#/core/store/modal';
import { Providers } from '#testing/Providers';
import { startPhone } from '#testing/startPhone';
import { AppModals } from './AppModals';

const disclaimer = ModalState.timesheetV2Disclaimer({ text: 'I certify …', agreeTerm: 'I agree', forAction: 'submit' });

const open = () => {
  // The spy has to be there before the render, so that it records the listeners which the dialog
  // adds.
  const listened = jest.spyOn(AppState, 'addEventListener');
  const phone = startPhone();
  const { store, actions } = phone;
  render(
    <Providers phone={phone}>
      <AppModals />
    </Providers>,
  );
  act(() => void store.dispatch(ModalAction.setState(disclaimer)));
  // Emptied in place, because the phone keeps writing to this same array; the action that opened
  // the dialog is left out.
  actions.length = 0;
  const toBackground = () => {
    // Plays the system's part by telling the recorded listeners that the app went to the
    // background.
    for (const [, tell] of listened.mock.calls) tell('background');
  };
  return { actions, toBackground };
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

// Closing comes first even for an agreement: accepting is dispatched only after the sheet has been
// dealt with.
test.each([
  ['an agreement', () => fireEvent.press(screen.getByText('I agree')), ['@modal/close', '@timesheetV2/acceptDialog']],
  ['a refusal', () => fireEvent.press(screen.getByText('No, go back')), ['@modal/close']],
  [
    'a press beside it',
    () => {
      act(() => jest.advanceTimersByTime(1000));
      fireEvent.press(screen.getByRole('button', { name: 'Dismiss dialog' }));
    },
    ['@modal/close'],
  ],
  ['a visit to another app', (toBackground: () => void) => act(toBackground), ['@modal/close']],
])('the disclaimer closes with %s', async (_, close, types) => {
  const { actions, toBackground } = open();
  close(toBackground);
  // Lets pending promises settle, so that a late accept is counted, and an unwanted one would be
  // too.
  await act(async () => {});
  expect(actions.map(({ type }) => type)).toEqual(types);
  expect(screen.queryByText('I certify …')).not.toBeOnTheScreen();
});
