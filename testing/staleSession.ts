import type { Backend } from './startPhone';

/** A session whose access token has expired, as the phone has stored it. */
export function staleSession(backend: Backend, email: string) {
  backend.control({ tokenSeconds: -60 });
  const credentials = backend.signIn(email);
  backend.control({ tokenSeconds: 3600 });
  return { credentials, refreshToken: credentials.refresh_token };
}
