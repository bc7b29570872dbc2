/*
 * Prints a typed document into a JSON body, posts it with the caller's bearer token and returns
 * the `data` of the answer. GraphQL errors end as `CombinedGraphQLErrors` whether they came with a
 * success or a failure status, and an answer without them must pass `checkFields` before its data
 * is handed on.
 */
import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { CombinedGraphQLErrors } from '@apollo/client/errors';
import { print } from '@apollo/client/utilities';
import type { FormattedExecutionResult } from 'graphql';
import { APPLICATION_JSON } from '#/core/constants/app';
import { settings } from '#/core/settings';
import { checkFields } from './checkFields';
import { hasGraphqlErrors, type RequestError } from './errors';
import { post } from './post';

interface Operation<Data, Variables extends OperationVariables> {
  Document: TypedDocumentNode<Data, Variables>;
}

/**
 * Sends an operation past the GraphQL client, as the person who is signed in, whomever they act as. It fails as the
 * client does.
 */
export async function postOperation<Data, Variables extends OperationVariables>(
  accessToken: string,
  { Document }: Operation<Data, Variables>,
  variables: NoInfer<Variables>,
): Promise<Data> {
  const { answer } = await post<FormattedExecutionResult>(settings.SERVER_API, {
    headers: {
      Accept: APPLICATION_JSON,
      'Content-Type': APPLICATION_JSON,
      Authorization: `Bearer ${accessToken}`,
    },
    body: JSON.stringify({ query: print(Document), variables }),
  }).catch((error: RequestError) => {
    // An answer that carries GraphQL errors rejoins the normal path, so that the check below
    // throws the client's kind of error. Other failures keep their `RequestError`.
    if (hasGraphqlErrors(error.answer)) return { answer: error.answer };
    throw error;
  });
  if (hasGraphqlErrors(answer)) throw new CombinedGraphQLErrors(answer);
  checkFields(Document, answer?.data);
  return answer.data as Data;
}
