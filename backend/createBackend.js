import { GraphQLError } from 'graphql';
import { answerOperation, nameOfOperation } from './answerOperation.js';
import { createControl } from './control.js';
import { createDistrict } from './district/createDistrict.js';
import { sendFile, takeUpload } from './files.js';
import { createFinders } from './finders/index.js';
import { createIdentity } from './identity.js';
import { people } from './people.js';
import { makePushes } from './pushes.js';

const notAuthenticated = new GraphQLError(
  'GraphQL.Validation.ValidationError: You are not authorized to run this query.\nCaller is not authenticated',
);

/**
 * A stand-in for all servers that the app talks to, with two school districts in memory.
 *
 * @param {object} [options]
 * @param {() => Date} [options.now] The district's dates lie around the day that it gives at the start.
 * @param {number} [options.employees] how many people the larger district employs: thousands, to measure
 */
export function createBackend({ now = () => new Date(), employees } = {}) {
  let district = createDistrict(now, { employees });
  const findUser = (email) =>
    district.all('User').find(({ loginEmail }) => loginEmail.toLowerCase() === email.trim().toLowerCase());
  const identity = createIdentity(findUser, now);
  const control = createControl({
    identity,
    getDistrict: () => district,
    reset() {
      district = createDistrict(now, { employees });
    },
  });

  /** Who asks, and for whom. */
  function identify({ headers }, { origin }) {
    const userId = identity.readToken(headers.get('authorization')?.replace(/^Bearer /, ''));
    const actualUser = userId && district.get('User', userId);
    if (!actualUser) throw notAuthenticated;
    const client = headers.get('vmClient');
    if (client && !/^(IOS|Android)App$/.test(client)) throw new GraphQLError(`The client "${client}" is not known.`);
    const actingId = headers.get('vmActingUserId');
    const user = actingId ? actualUser.isSystemAdministrator && district.get('User', actingId) : actualUser;
    if (!user) throw new GraphQLError('You are not allowed to act as this user.');
    return { district, origin, actualUser, user };
  }

  async function answerGraphql(operation, request, url) {
    try {
      const context = identify(request, url);
      control.failIfToldTo(nameOfOperation(operation));
      return await answerOperation(operation, context);
    } catch (error) {
      if (error instanceof GraphQLError) return { errors: [error] };
      throw error;
    }
  }

  async function answer(request, url) {
    const { pathname } = url;
    if (pathname === '/graphql') {
      const operation = await request.json();
      const body = await answerGraphql(operation, request, url);
      // Whose token has expired sends the operation again, and that one is meant.
      const isRefused = body.errors?.[0] === notAuthenticated;
      return (!isRefused && control.loseIfToldTo(nameOfOperation(operation))) || Response.json(body);
    }
    if (pathname === '/version/minMobile') {
      const message = 'This version of Velmora is too old for the server.';
      return Response.json({ minVersion: control.minVersion, headline: 'Time for an update', message });
    }
    if (pathname === '/mobile/isSso') return Response.json(/@sso\./.test(url.searchParams.get('emailDomain')));
    if (pathname.startsWith('/files/')) return sendFile(district, pathname);
    if (/^\/api\/(Absence|Vacancy)FileUpload$|^\/api\/AvatarUpload$/.test(pathname)) {
      try {
        return await takeUpload(request, url, identify(request, url));
      } catch (error) {
        return new Response(error.message, { status: error === notAuthenticated ? 401 : 400 });
      }
    }
    return (await identity.answer(request, url)) ?? new Response('There is no such page.', { status: 404 });
  }

  /** Answers a request as the global `fetch` would. */
  async function fetch(input, init) {
    const request = new Request(input, init);
    const url = new URL(request.url);
    if (url.pathname === '/control/people') return Response.json(people);
    if (url.pathname === '/control/pushes') return Response.json(makePushes(district));
    if (url.pathname === '/control') return Response.json(control.change(await request.json()));
    await control.waitIfToldTo();
    return answer(request, url);
  }

  return {
    fetch,
    control: control.change,
    /** What the identity service answers when this person signs in. */
    signIn: identity.signIn,
    get district() {
      return district;
    },
    /** Finds records in the district for tests. */
    get find() {
      return createFinders(district);
    },
  };
}
