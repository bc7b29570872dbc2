/*
 * Sends the same failing write through the Apollo client and through `postOperation`, and expects
 * both to end alike. Each case sets what the fake server replies, then compares the text for
 * people and whether the write may have been carried out. The last test fails before sending,
 * which only the client's token step can cause.
 */
import { gql, type TypedDocumentNode } from '@apollo/client';
import { fakeServer } from '#testing/fakeServer';
import { configureGraphqlClient } from './client';
import { errorText, isLost } from './errors';
import { postOperation } from './postOperation';

/**
 * The field lies in a group, so an answer can hold `user` and still lack `save`.
 */
const Document: TypedDocumentNode<{ user: object }, object> = gql`mutation Save { user { save } }`;
const getActingUserId = () => null;

const byClient = (getAccessToken = async () => 'token') =>
  configureGraphqlClient({ getAccessToken, getActingUserId, getSender: () => '' }).mutate({ mutation: Document });
const byHand = () => postOperation('token', { Document }, {});

const offline = 'Your device is offline. Please reconnect and try again';
const unclear = 'Something went wrong';
const refusal = { errors: [{ message: 'You work that day.' }] };
const page = (status: number) => new Response('<html>Welcome</html>', { status });

const ways: [string, () => Promise<unknown>][] = [
  ['by the client', byClient],
  ['by hand', byHand],
];
describe.each(ways)('a write sent %s', (_, send) => {
  // The flag follows the kind of failure: `unsuccessful` counts 403 as refused, so not lost, but
  // 502 as unreadable, so lost.
  test.each([
    ['finds no server', () => new TypeError('Network request failed'), offline, true],
    ['meets a gateway’s page', () => page(502), unclear, true],
    ['meets a network’s own sign-in', () => page(200), unclear, true],
    ['gets none of its fields', () => ({ data: {} }), unclear, true],
    ['gets only the group of its field', () => ({ data: { user: { __typename: 'UserMutations' } } }), unclear, true],
    ['is refused', () => refusal, 'You work that day.', false],
    ['is refused with an error status', () => Response.json(refusal, { status: 400 }), 'You work that day.', false],
    ['is forbidden', () => page(403), unclear, false],
  ])('that %s says so, and whether it may have been carried out', async (__, reply, text, lost) => {
    fakeServer(reply);
    const error = await send().then(
      () => undefined,
      (reason) => reason,
    );
    expect([errorText(error), isLost(error)]).toEqual([text, lost]);
  });
});

// `failUnsent` keeps the message of the token's failure but marks it "unsent". The text therefore
// equals that of the offline case above, while `isLost` gives false instead of true.
test('what never left the phone was not carried out', async () => {
  const error = await byClient(() => Promise.reject(new Error(offline))).catch((reason) => reason);
  expect([errorText(error), isLost(error)]).toEqual([offline, false]);
});
