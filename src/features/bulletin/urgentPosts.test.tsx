/*
 * Renders the banner with posts from a context and a role from a store, and checks its texts,
 * where a press leads and which colour it falls back to. The order in which posts take turns is
 * checked on nextTurn alone, without rendering.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import type { UserInterfaceType } from '#/core/constants/interface';
import { navigate } from '#/core/routes/navigationRef';
import { type UrgentPost, UrgentPostsContext } from '#/core/unread/contexts';
import { colors } from '#/ui/theme/colors';
import { startPhone } from '#testing/startPhone';
import { nextTurn } from './UrgentPosts';
import { UrgentPostsBanner } from './UrgentPostsBanner';

jest.mock('#/core/routes/navigationRef', () => ({ dispatch: jest.fn(), navigate: jest.fn() }));

/**
 * Without a name the post has no organisation at all; with '' it has one whose name is empty.
 */
const post = (id: number, name?: string) =>
  ({ id: String(id), title: `Post ${id}`, color: '#C62828', org: name === undefined ? null : { name } }) as UrgentPost;

const frame = { x: 0, y: 0, width: 375, height: 812 };
const metrics = { frame, insets: { top: 47, left: 0, right: 0, bottom: 34 } };

/**
 * The default role applies only when the argument is left out: an explicit null reaches the store
 * as null.
 */
const banner = (posts: UrgentPost[], interfaceType: UserInterfaceType | null = 'ADMIN_TYPE') => (
  <SafeAreaProvider initialMetrics={metrics}>
    <Provider store={startPhone({ stored: { user: { interfaceType } } }).store}>
      <UrgentPostsContext value={posts}>
        <UrgentPostsBanner />
      </UrgentPostsContext>
    </Provider>
  </SafeAreaProvider>
);

test('a post tells who wrote it, and opens on the bulletin board of the role', () => {
  const { rerender } = render(banner([post(1, 'North'), post(2, '')], null));
  expect(screen.getByText('From North')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('From Velmora Staff'));
  // The store holds no role here, and the press still leads to the employee's board. With initial:
  // false, the board's own first screen stays beneath the post, so there is something to go back
  // to.
  expect(navigate).toHaveBeenCalledWith('BULLETIN_BOARD_EMPLOYEE', {
    screen: 'BULLETIN_BOARD_SINGLE_POST_ROUTE',
    params: { postId: '2' },
    initial: false,
  });
  rerender(banner([post(2)]));
  expect(screen.queryByText('Post 1')).not.toBeOnTheScreen();
  rerender(banner([]));
  expect(screen.queryByRole('button')).not.toBeOnTheScreen();
});

// First an unreadable colour must not break a strip of two posts; then the post stands alone, so
// the background measured is its own.
test.each([null, 'Red', 'FF5555', '#12', 'url(x)'])('the colour %s can’t be read: the posts show on red', (color) => {
  render(banner([{ ...post(1), color }, post(2)]));
  expect(screen.getByText('Post 1')).toBeOnTheScreen();
  screen.rerender(banner([{ ...post(1), color }]));
  expect(StyleSheet.flatten(screen.getByTestId('urgent_strip').props.style).backgroundColor).toBe(colors.red);
});

// Turns go back and forth instead of jumping from last to first: with four posts, 3 is followed by
// 2, and 0 by 1. Position 3 with only two posts left is out of range, and the next turn is 0.
test.each([
  ['two posts', 2, 0, [1, 0, 1, 0]],
  ['four', 4, 0, [1, 2, 3, 2, 1, 0, 1]],
  ['two, after others have left', 2, 3, [0, 1, 0]],
])('turns of %s', (_, count, position, turns) => {
  let turn = { position, isForward: true };
  for (const next of turns) {
    turn = nextTurn(turn, count);
    expect(turn.position).toBe(next);
  }
});
