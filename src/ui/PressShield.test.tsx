/*
 * Checks when PressShield covers its window: after page changes that have a transition, and when a
 * window opens, closes or is dropped. Fake timers let a test end the hold at once.
 */
import type { NavigationState, PartialState } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { PressShield } from './PressShield';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

type State = PartialState<NavigationState>;
/**
 * A navigator's state with a single route, whose key doubles as its name.
 */
const at = (type: string, key: string, state?: State, history?: object[]) =>
  ({ type, index: 0, routes: [{ key, name: key, state }], history }) as State;
const inTab = (tab: string, screenKey: string) => at('stack', 'main', at('tab', tab, at('stack', screenKey)));
/**
 * The shield is all that is rendered, so any output at all means that presses are held.
 */
const isHeld = () => screen.toJSON() !== null;

test.each([
  ['a page that opens above another', inTab('jobs', 'list'), inTab('jobs', 'job'), true],
  ['a page that changes its title', inTab('jobs', 'list'), inTab('jobs', 'list'), false],
  ['another tab', inTab('jobs', 'list'), inTab('schedule', 'days'), false],
  ['a menu that opens', at('drawer', 'jobs'), at('drawer', 'jobs', undefined, [{ status: 'open' }]), true],
  ['a page from the menu', at('drawer', 'jobs'), at('drawer', 'schedule'), true],
])('%s', (_, before, after, holds) => {
  // The first render only notes the pages; nothing has moved yet, so nothing is held.
  render(<PressShield pages={before} />);
  expect(isHeld()).toBe(false);
  screen.rerender(<PressShield pages={after} />);
  expect(isHeld()).toBe(holds);
  act(() => jest.runAllTimers());
  expect(isHeld()).toBe(false);
});

test('a window that opens, that closes, and that its owner drops', () => {
  render(<PressShield />);
  // The same key keeps one shield mounted, so only `isOpen` changes from one render to the next.
  for (const tree of [<PressShield key="window" isOpen />, <PressShield key="window" />]) {
    screen.rerender(tree);
    expect(isHeld()).toBe(true);
    act(() => jest.runAllTimers());
    expect(isHeld()).toBe(false);
  }
  screen.rerender(<PressShield key="window" isOpen />);
  act(() => jest.runAllTimers());
  // Another key unmounts the open window's shield. Its cleanup starts the hold, and the new shield
  // shows it because the hold is shared by all shields.
  screen.rerender(<PressShield key="page" />);
  expect(isHeld()).toBe(true);
});
