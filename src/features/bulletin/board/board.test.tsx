/*
 * Runs the board as a substitute against a test backend, from opening a post to acknowledging it
 * and returning to the list. openPost first reduces the backend to two posts, so that titles and
 * counts are unambiguous. askedFor gives the requests that were sent, and openings reduces the
 * saves to pairs of id and flag, in which undefined means opened and true means acknowledged.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { goBack, navigate } from '#/core/routes/navigationRef';
import { BULLETIN_BOARD_SINGLE_POST_ROUTE, BULLETIN_BOARD_SUB } from '#/core/routes/routeNames';
import { openPageAs } from '#testing/openPageAs';
import { sara } from '#testing/people';
import { type Backend, startBackend } from '#testing/startPhone';

/**
 * Takes the first match. A title missing from the test data gives undefined, and openPost then
 * throws on reading its id.
 */
const findPost = ({ district }: Backend, title: string) => district.where('Post', { title })[0];
const closing = 'Schools close at noon on Friday';
const flu = 'Flu shots for everybody';

/**
 * With initial set to false the board lies beneath the post, which lets goBack reach the list.
 */
const inside = (postId: string) =>
  ({ screen: BULLETIN_BOARD_SINGLE_POST_ROUTE, params: { postId }, initial: false }) as const;

/** A substitute has a post in front, above a board with one other. */
async function openPost(title: string, control?: Parameters<Backend['control']>[0]) {
  const backend = startBackend();
  // The other posts are removed before the page opens, or it could load them.
  const kept = [findPost(backend, closing), findPost(backend, flu)];
  for (const other of backend.district.all('Post')) {
    if (!kept.includes(other)) backend.district.remove('Post', other.id);
  }
  const post = findPost(backend, title);
  const phone = await openPageAs(sara, BULLETIN_BOARD_SUB, inside(post.id), { backend, control });
  return { ...phone, post };
}
const openings = (asked: Record<string, unknown>[]) =>
  asked.map(({ postId, isAcknowledged }) => [postId, isAcknowledged]);

test('a post is opened, read and acknowledged, and stands among the acknowledged ones', async () => {
  const { askedFor, post } = await openPost(closing);
  fireEvent.press(await screen.findByRole('button', { name: 'Acknowledge' }));
  // The second press comes while the first save is under way, and must not send another: just one
  // pair with true is expected below.
  fireEvent.press(screen.getByRole('button', { name: 'Acknowledge' }));
  await waitFor(() => expect(screen.queryByText('Acknowledge')).not.toBeOnTheScreen());
  expect(openings(askedFor('SavePostAcknowledgement'))).toEqual([
    [post.id, undefined],
    [post.id, true],
  ]);
  act(goBack);
  await screen.findByText('Acknowledged');
  // The heading is found by its text and the check mark by its label, so a single match means that
  // only this post carries the mark.
  expect(screen.getAllByLabelText('Acknowledged').length).toBe(1);
});

test('each post that is shown is told as opened, also when it takes the place of another', async () => {
  const { backend, askedFor, post } = await openPost(closing);
  await screen.findByText(closing);
  const other = findPost(backend, flu);
  // Goes to the second post without going back first, so the hook has to notice that the id
  // changed.
  act(() => navigate(BULLETIN_BOARD_SUB, inside(other.id)));
  await screen.findByText(flu);
  await waitFor(() =>
    expect(openings(askedFor('SavePostAcknowledgement'))).toEqual([
      [post.id, undefined],
      [other.id, undefined],
    ]),
  );
});

test('nobody acknowledges a post that could not be loaded', async () => {
  await openPost(closing, { fail: { operation: 'GetPostById', isLasting: true } });
  await screen.findByText('Try again');
  expect(screen.queryByText('Acknowledge')).not.toBeOnTheScreen();
});

test('a link without a post leads to none, and doesn’t load for ever', async () => {
  const { askedFor } = await openPageAs(sara, BULLETIN_BOARD_SUB, inside(''));
  await screen.findByText('No posts found');
  expect(askedFor('SavePostAcknowledgement')).toEqual([]);
});

// Each row names the trouble, the banners expected and the number of buttons left. After a refusal
// the reason is shown and the button stays. When only the answer is lost, the hook asks the
// server, finds the post acknowledged and says nothing, and the button goes.
test.each([
  ['was refused', { fail: { operation: 'SavePostAcknowledgement', text: 'Not today.' } }, ['Not today.'], 1],
  ['got lost on its way back', { lose: { operation: 'SavePostAcknowledgement' } }, [], 0],
])('an acknowledgement that %s shows as what it is', async (_, trouble, said, buttons) => {
  const { backend, askedFor, banners } = await openPost(closing);
  await screen.findByText('Acknowledge');
  // The board is fetched after the save on opening has been answered. Waiting for it makes the
  // trouble hit the acknowledgement and not the opening.
  await waitFor(() => expect(askedFor('GetPostsForUser')).toHaveLength(1));
  backend.control(trouble);
  fireEvent.press(screen.getByText('Acknowledge'));
  await waitFor(() => expect(banners.map(([, title]) => title)).toEqual(said));
  await waitFor(() => expect(screen.queryAllByText('Acknowledge').length).toBe(buttons));
});

test('a board that can’t be loaded says so instead of being empty', async () => {
  // This failure isn't lasting, so the retry gets through without lifting it.
  await openPageAs(sara, BULLETIN_BOARD_SUB, undefined, { control: { fail: { operation: 'GetPostsForUser' } } });
  fireEvent.press(await screen.findByText('Try again'));
  await screen.findAllByText(closing);
});
