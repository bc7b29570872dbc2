import { serverRefusals } from '#/core/api/errors';
import { truthy } from '#/core/utils/typing';

/** What the server says of a failed request, each thing once; "" when it wasn't reached. */
export function ConvertApolloErrors(error: unknown) {
  const texts = serverRefusals(error)
    .map(({ text, code }) => text ?? code)
    .filter(truthy)
    .map((text) => (text.endsWith('.') ? text : `${text}.`));
  return [...new Set(texts)].join(', ');
}
