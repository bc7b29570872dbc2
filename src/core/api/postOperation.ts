import { APPLICATION_JSON } from '#/core/constants/app';
import { settings } from '#/core/settings';
import { timeLimit } from './timeLimit';

/** Sends an operation past the GraphQL client, as the person who is signed in, whomever they act as. */
export const postOperation = (accessToken: string, query: string, variables: object) =>
  fetch(settings.SERVER_API, {
    method: 'POST',
    headers: {
      Accept: APPLICATION_JSON,
      'Content-Type': APPLICATION_JSON,
      Authorization: `Bearer ${accessToken}`,
    },
    body: JSON.stringify({ query, variables }),
    signal: timeLimit(),
  });
