import { act, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { AppRegistry, AppState, View as MockView } from 'react-native';
import { shown } from '#/device/notifications/index.web';
import { deliver } from '#/device/push/index.web';

// As in a build, what the app's root uses loads when it is first drawn.
jest.mock('./App', () => ({ App: () => <MockView testID="app" /> }));

test('a message that wakes the closed app is shown, though nothing is drawn', async () => {
  // Android tells the root that it has no screen, iOS the app that it is in the background.
  AppState.currentState = 'background';
  const listened = jest.spyOn(AppState, 'addEventListener');
  const registered = jest.spyOn(AppRegistry, 'registerComponent');
  require('../../index');
  const Root = registered.mock.lastCall?.[1]() as ComponentType<{ isHeadless: boolean }>;
  render(<Root isHeadless />);
  expect(screen.toJSON()).toBeNull();
  await deliver({ title: 'New job', body: 'Maths', inBackground: true });
  expect([...shown.values()]).toEqual([expect.objectContaining({ title: 'New job', body: 'Maths' })]);

  AppState.currentState = 'active';
  act(() => {
    for (const [, onChange] of listened.mock.calls) onChange('active');
  });
  screen.rerender(<Root isHeadless={false} />);
  expect(screen.getByTestId('app')).toBeOnTheScreen();
});
