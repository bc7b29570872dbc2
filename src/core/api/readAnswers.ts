import { ApolloLink } from '@apollo/client';
import { catchError, map, of, throwError } from 'rxjs';
import { checkFields } from './checkFields';
import { serverWasLost, serverWasReached } from './connection';
import { hasGraphqlErrors, isLost, toRequestError } from './errors';
import { learnFromAnswer } from './learnFromAnswer';

/**
 * Lets only whole answers and the server's own errors through to the GraphQL client. Everything else fails with a
 * `RequestError`.
 */
export const readAnswers = new ApolloLink((operation, forward) =>
  forward(operation).pipe(
    map((answer) => {
      if (!hasGraphqlErrors(answer)) checkFields(operation.query, answer.data);
      serverWasReached();
      learnFromAnswer(operation, answer.data);
      return answer;
    }),
    catchError((cause) => {
      const error = toRequestError(cause);
      if (hasGraphqlErrors(error.answer)) return of(error.answer);
      if (isLost(error)) serverWasLost();
      return throwError(() => error);
    }),
  ),
);
