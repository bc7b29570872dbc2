import type { ErrorLike } from '@apollo/client';
import { CombinedGraphQLErrors, ServerError, ServerParseError } from '@apollo/client/errors';
import type { FormattedExecutionResult } from 'graphql';
import { t } from '#/core/text';

/**
 * How far a request got that gave no data.
 * - "unsent": it never left the phone, since the session could not be used
 * - "refused": the server said no
 * - "offline": nothing answered in time
 * - "unreadable": something answered, but not with what was asked for
 * - "left": somebody else uses the phone by now
 */
type Kind = 'unsent' | 'refused' | 'offline' | 'unreadable' | 'left';

/** What a request of somebody who has left failed with. It says so also where only its text is left, and nobody reads it. */
export const SENDER_LEFT = 'Whoever sent this has left the phone';

interface Details {
  /** The HTTP status, when there was an answer. */
  status?: number;
  /** The answer's body, read if it was JSON. */
  answer?: unknown;
  cause?: unknown;
}

/** A request that gave no data. Its message is a text for people. */
export class RequestError extends Error {
  override readonly name = 'RequestError';
  readonly status?: number;
  readonly answer?: unknown;

  constructor(
    readonly kind: Kind,
    text?: string,
    { status, answer, cause }: Details = {},
  ) {
    const known = kind === 'left' ? SENDER_LEFT : t(kind === 'offline' ? 'deviceOffline' : 'somethingWentWrong');
    super(text || known, { cause });
    this.status = status;
    this.answer = answer;
  }

  /** For logs, which need more than people do, but nothing of what was sent or answered. */
  override toString() {
    const cause = this.cause instanceof Error ? this.cause.name : this.cause;
    return `${this.name}: ${this.message} (${[this.kind, this.status, cause].filter(Boolean).join(', ')})`;
  }
}

/** Timed out, and asked too often: the same request may succeed later. */
const askLater = [408, 429];

/** The error for an answer without success. A gateway's page, for one, doesn't say what the server behind it did. */
export function unsuccessful(status: number, body: string) {
  const isRefusal = status >= 400 && status < 500 && !askLater.includes(status);
  return new RequestError(isRefusal ? 'refused' : 'unreadable', undefined, { status, answer: parse(body) });
}

const parse = (body: string): unknown => {
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
};

/** What the GraphQL client or the phone tell of a request that failed on its way, in the app's own words. */
export function toRequestError(error: unknown): RequestError {
  if (error instanceof RequestError) return error;
  if (ServerError.is(error) && error.statusCode >= 300) return unsuccessful(error.statusCode, error.bodyText);
  const isAnswered = ServerError.is(error) || ServerParseError.is(error);
  return new RequestError(isAnswered ? 'unreadable' : 'offline', undefined, { cause: error });
}

/** The failure of a request that has not left, since what had to come before it failed. */
export const toUnsent = (error: unknown) =>
  new RequestError('unsent', error instanceof Error ? error.message : undefined, { cause: error });

export const failUnsent = (error: unknown) => Promise.reject(toUnsent(error));

/** Whether an answer tells of errors of the server's own. */
export const hasGraphqlErrors = (answer: unknown): answer is FormattedExecutionResult & { errors: readonly object[] } =>
  typeof answer === 'object' && answer !== null && Array.isArray(Reflect.get(answer, 'errors'));

/** What people read about a failed request, whichever way it was sent. Never empty. */
export function errorText(error: unknown): string {
  const text = CombinedGraphQLErrors.is(error)
    ? error.errors.map(({ message }) => message).join('\n')
    : (error as ErrorLike | null | undefined)?.message;
  return text || t('somethingWentWrong');
}

/** Whether the server said no, so that it will say so again. */
export const isRefusal = (error: unknown) =>
  CombinedGraphQLErrors.is(error) || (error instanceof RequestError && error.kind === 'refused');

/**
 * Whether a write that failed may have been carried out all the same, because its answer got lost. That is no refusal:
 * ask the server what is so, then say that.
 */
export const isLost = (error: unknown) =>
  !isRefusal(error) && !(error instanceof RequestError && error.kind === 'unsent');

/** Whether nobody is there any more whom a failure concerns. */
export const hasSenderLeft = (error: unknown) => error instanceof RequestError && error.kind === 'left';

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

const UNAUTHENTICATED =
  'GraphQL.Validation.ValidationError: You are not authorized to run this query.\nCaller is not authenticated';

/** Whether the server refused the token, whatever was asked for. Takes failures and answers. */
export const isTokenRefused = (outcome: unknown) =>
  (outcome instanceof RequestError && outcome.status === 401) ||
  ((CombinedGraphQLErrors.is(outcome) || hasGraphqlErrors(outcome)) &&
    outcome.errors.some((error) => Reflect.get(error, 'message') === UNAUTHENTICATED));

/** Whether the request itself was answered with HTTP status 403. */
export const isForbidden = (error: unknown) => error instanceof RequestError && error.status === 403;
