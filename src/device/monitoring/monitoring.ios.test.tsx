/*
 * Runs the monitoring service against a native part that only notes each call in a list. The one
 * test starts the provider, sends a request, presses a button and signs a person in and out, and
 * looks into the list after each step. The steps share that list, so a check that a name is absent
 * covers every call noted until then.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Pressable, TurboModuleRegistry } from 'react-native';
import { settings } from '#/core/settings';

type Service = typeof import('./index');

/** The part of the service that is built into the phone: it notes what it is told. */
const told: [call: string, ...values: unknown[]][] = [];
/**
 * Whatever method is read from it gives an async function that notes its own name and values, so
 * one object can stand for all modules whose names start with "Dd".
 */
const phone = new Proxy(
  {},
  {
    get:
      (_, call: string) =>
      async (...values: unknown[]) =>
        void told.push([call, ...values]),
  },
);

test('requests are told without what their address asks for, taps without whom they are about, and a sign-out', async () => {
  settings.DATADOG_CLIENT_TOKEN = 'token';
  const getModule = TurboModuleRegistry.get;
  jest
    .spyOn(TurboModuleRegistry, 'get')
    .mockImplementation((name) => (name.startsWith('Dd') ? (phone as never) : getModule(name)));
  global.XMLHttpRequest = class {} as never;
  global.fetch = jest.fn(async () => new Response('{}'));
  // Loaded here and not by an import at the top, which would run before the token, the spy and the
  // fake fetch are in place.
  const { MonitoringProvider, setMonitoredUser } = require('./index') as Service;
  render(<MonitoringProvider />);
  await waitFor(() => expect(told).toContainEqual(['initialize', expect.anything()]));

  await fetch('https://velmora.test/mobile/isSso?emailDomain=ann%40school.test#code');
  await waitFor(() =>
    expect(told).toContainEqual([
      'startResource',
      expect.any(String),
      'GET',
      'https://velmora.test/mobile/isSso',
      expect.anything(),
      expect.any(Number),
    ]),
  );
  // The address holds the name as `ann%40school.test`: the bare "ann" is found in it whether
  // encoded or not.
  expect(JSON.stringify(told)).not.toContain('ann');

  const label = 'Remove Garcia, Mark';
  render(<Pressable accessibilityLabel={label} onPress={() => {}} />);
  const tapped = { elementType: 'Pressable', memoizedProps: { accessibilityLabel: label } };
  fireEvent.press(screen.getByLabelText(label), { _targetInst: tapped });
  await waitFor(() => expect(told).toContainEqual(['addAction', 'TAP', 'Pressable', null, {}, expect.any(Number)]));
  expect(JSON.stringify(told)).not.toContain('Garcia');

  setMonitoredUser({ id: '7', email: 'ann@school.test' });
  setMonitoredUser();
  await waitFor(() => expect(told.at(-1)?.[0]).toBe('clearUserInfo'));
});
