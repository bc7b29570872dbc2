/*
 * Answers sign-in requests and issues HMAC-signed tokens, keeping its state in memory. Requests
 * enter through answer, which routes by path: authorize hands out a code, grantToken trades a
 * password, code or refresh token for what issue builds, and readToken later turns an access token
 * back into a user id. Codes and refresh tokens share the one map keys, while access tokens are
 * not stored and stand on their signature and expiry alone.
 */
import { createHmac, randomBytes } from 'node:crypto';
import { password, people } from './people.js';

const encode = (value) => Buffer.from(JSON.stringify(value)).toString('base64url');

/**
 * Plays the identity service: signs people in and out, and knows whose token a request carries.
 *
 * @param {(email: string) => { id: string } | undefined} findUser
 * @param {() => Date} now
 */
export function createIdentity(findUser, now) {
  // Token times are whole seconds, while a Date counts as milliseconds in arithmetic: 5,900 ms
  // becomes 5.
  const seconds = () => Math.floor(now() / 1000);
  // Drawn anew for each identity, so a token signed by one instance does not pass readToken of
  // another.
  const secret = randomBytes(32);
  const sign = (text) => createHmac('sha256', secret).update(text).digest('base64url');
  /** Refresh tokens and authorisation codes, with the user for whom each was given out. */
  const keys = new Map();
  const newKey = (userId) => {
    const key = randomBytes(16).toString('hex');
    keys.set(key, userId);
    return key;
  };

  // The default runs newKey only when no refresh token is passed, so a refresh grant stores no
  // second key. Reading identity, declared further down, works because issue runs only after
  // createIdentity has set it.
  function issue(userId, refreshToken = newKey(userId)) {
    const iat = seconds();
    const claims = { sub: userId, iat, exp: iat + identity.tokenSeconds };
    const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
    return {
      access_token: `${content}.${sign(content)}`,
      expires_in: identity.tokenSeconds,
      refresh_token: refreshToken,
      token_type: 'Bearer',
      userId,
    };
  }

  const refuse = (error, error_description) => Response.json({ error, error_description }, { status: 400 });

  function grantToken(form) {
    switch (form.get('grant_type')) {
      case 'password': {
        const missing = ['username', 'password'].find((name) => !form.get(name));
        if (missing) return refuse('invalid_request', `Missing required parameters: ${missing}`);
        // A wrong password skips findUser and ends in the same answer as an unknown user.
        const user = form.get('password') === password && findUser(form.get('username'));
        return user ? Response.json(issue(user.id)) : refuse('invalid_grant', 'The user credentials are invalid.');
      }
      case 'refresh_token': {
        const token = form.get('refresh_token');
        const userId = keys.get(token);
        // The same refresh token goes back to the client and stays in keys, so it can be used
        // again until a logout removes it.
        return userId ? Response.json(issue(userId, token)) : refuse('invalid_grant', 'The refresh token is invalid.');
      }
      case 'authorization_code': {
        const userId = keys.get(form.get('code'));
        // Deleted before the outcome is known, so a code works once.
        keys.delete(form.get('code'));
        if (userId) return Response.json(issue(userId));
        return Response.json({ generalErrors: [{ message: 'The code is invalid.' }] }, { status: 400 });
      }
      default:
        return refuse('unsupported_grant_type', 'This grant is not known.');
    }
  }

  /** The page of the system browser: one picks a person and is sent back to the app with a code. */
  function authorize(url) {
    const target = url.searchParams.get('redirect_uri') ?? '';
    // A missing or relative address cannot be parsed and ends here, so new URL(target) below does
    // not throw.
    if (!URL.canParse(target) || /^(javascript|data):/i.test(target)) return new Response('Where to?', { status: 400 });
    const user = findUser(url.searchParams.get('email') ?? '');
    if (user) {
      const back = new URL(target);
      back.searchParams.set('code', newKey(user.id));
      if (url.searchParams.has('state')) back.searchParams.set('state', url.searchParams.get('state'));
      return new Response(null, { status: 302, headers: { location: back.href } });
    }
    const links = people.map((person) => {
      // Each link repeats the request's own parameters and adds the email, so following it comes
      // back to authorize and takes the redirect branch.
      const choice = new URL(url);
      choice.searchParams.set('email', person.email);
      return `<li><a href="${choice.search.replaceAll('&', '&amp;')}">${person.name}</a>, ${person.role}</li>`;
    });
    const page = `<!DOCTYPE html><meta name="viewport" content="width=device-width"><title>Sign in</title>
      <h1>Sign in as</h1><ul>${links.join('')}</ul>`;
    return new Response(page, { headers: { 'content-type': 'text/html' } });
  }

  const identity = {
    tokenSeconds: 3600,
    signIn: (email) => issue(findUser(email).id),

    /** The id of the user for whom the token was given out, unless it is forged or has expired. */
    readToken(token = '') {
      const [head, body, signature] = token.split('.');
      // Checked before the body is parsed, so JSON.parse only meets claims that issue encoded. An
      // empty token has no signature and stops here too.
      if (signature !== sign(`${head}.${body}`)) return undefined;
      const { sub, exp } = JSON.parse(Buffer.from(body, 'base64url'));
      // The last second is excluded: issued at 1000 with 3600 seconds to live, a token holds at
      // 4599 and not at 4600.
      return exp > seconds() ? sub : undefined;
    },

    async answer(request, url) {
      switch (url.pathname) {
        case '/oauth2/token': {
          const isForm = request.headers.get('content-type')?.startsWith('application/x-www-form-urlencoded');
          return grantToken(isForm ? new URLSearchParams(await request.text()) : url.searchParams);
        }
        case '/.well-known/openid-configuration':
          return Response.json({
            issuer: url.origin,
            authorization_endpoint: `${url.origin}/oauth2/authorize`,
            token_endpoint: `${url.origin}/oauth2/token`,
          });
        case '/oauth2/authorize':
          return authorize(url);
        case '/api/user/forgot-password':
          return Response.json({}, { status: findUser((await request.json()).loginId) ? 200 : 404 });
        case '/api/logout':
          keys.delete((await request.json()).refreshToken);
          return new Response(null);
        default:
          // No Response means that the path is none of the above.
          return undefined;
      }
    },
  };
  return identity;
}
