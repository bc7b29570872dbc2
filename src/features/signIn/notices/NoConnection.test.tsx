/*
 * Replaces the phone's network listener and reports states by hand to see when the bar shows.
 */
import { act, render, screen } from '@testing-library/react-native';
import * as network from '#/device/network';
import { NoConnection } from './NoConnection';

test('the bar shows while the phone says that it has no network', () => {
  let report: network.OnNetwork = () => {};
  const leave = jest.fn();
  jest.spyOn(network, 'onNetworkChange').mockImplementation((tell) => {
    report = tell;
    return leave;
  });
  const { unmount } = render(<NoConnection />);
  const shows = (isConnected?: boolean | null) => {
    act(() => report(isConnected));
    return screen.queryByText('No Internet Connection') !== null;
  };
  // Unknown, given as null, counts as connected: it shows no bar at the start and takes away one
  // that is there.
  expect([null, false, true, false, null].map(shows)).toEqual([false, true, false, true, false]);
  unmount();
  expect(leave).toHaveBeenCalled();
});
