import { CombinedGraphQLErrors, ServerError, ServerParseError } from '@apollo/client/errors';

/** What the server says of one thing that it refused or warns about. */
export interface ServerRefusal {
  code?: string;
  text?: string;
  severity?: string;
}

/** What the server refused, in its order; empty when it was never reached or didn't answer with errors of its own. */
export const serverRefusals = (error: unknown): ServerRefusal[] =>
  CombinedGraphQLErrors.is(error)
    ? error.errors.map(({ extensions }) => ({ ...(extensions?.data as ServerRefusal | null | undefined) }))
    : [];

/** Whether the request itself was answered with HTTP status 403. */
export const isForbidden = (error: unknown) =>
  (ServerError.is(error) || ServerParseError.is(error)) && error.statusCode === 403;
