import type { createBackend } from './createBackend';

type Backend = ReturnType<typeof createBackend>;

/** Asks the stand-in server in the name of one of its people; gives the answer with its errors. */
export async function ask(
  backend: Backend,
  { loginEmail }: { loginEmail: string },
  query: string,
  variables?: object,
  headers?: object,
) {
  const { access_token: token } = backend.signIn(loginEmail);
  const response = await backend.fetch('http://velmora.test/graphql', {
    method: 'POST',
    headers: { authorization: `Bearer ${token}`, vmClient: 'IOSApp', ...headers },
    body: JSON.stringify({ query, variables }),
  });
  return response.json();
}
