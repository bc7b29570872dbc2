import type { AuthorisationRequest } from '#/core/session/identity';

/** Opens the identity service's page in a second window, which comes back to an address of this same origin. */
export async function authorise({ issuer, clientId, redirectUri, scopes, loginHint }: AuthorisationRequest) {
  const query = new URLSearchParams({
    client_id: clientId,
    redirect_uri: redirectUri,
    response_type: 'code',
    scope: scopes.join(' '),
    login_hint: loginHint,
  });
  const page = window.open(`${issuer}/oauth2/authorize?${query}`, 'sign-in', 'popup');
  while (page && !page.closed) {
    const code = page.location.href.startsWith(redirectUri) && new URL(page.location.href).searchParams.get('code');
    if (code) {
      page.close();
      return code;
    }
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  throw new Error('Not signed in');
}

/** The page that asks stays open beside the second window. */
export const takeLateAnswer = async (_link: string): Promise<string | undefined> => undefined;
