import type { DocumentNode, SelectionSetNode } from 'graphql';
import { RequestError } from './errors';

/**
 * Fails when an answer lacks what was asked for: the server's groups (`vacancy`, `user`, …) and the fields asked of
 * each, which may be null but never absent. A server that gets these right gets the rest right.
 */
export function checkFields({ definitions }: DocumentNode, data: unknown) {
  const operation = definitions.find((definition) => definition.kind === 'OperationDefinition');
  if (!operation) return;
  for (const { name, selectionSet } of fieldsOf(operation.selectionSet)) {
    const group = readField(data, name);
    if (group === null || Array.isArray(group)) continue;
    for (const field of fieldsOf(selectionSet)) readField(group, field.name);
  }
}

function readField(record: unknown, name: string): unknown {
  const value = Object(record)[name];
  if (value === undefined) throw new RequestError('unreadable', undefined, { cause: `No "${name}" in the answer` });
  return value;
}

/** Without those that a directive or the type of the record may leave out. */
const fieldsOf = (selectionSet?: SelectionSetNode) =>
  (selectionSet?.selections ?? [])
    .filter((field) => field.kind === 'Field')
    .filter(({ directives }) => !directives?.length)
    .map(({ alias, name, selectionSet: inner }) => ({ name: (alias ?? name).value, selectionSet: inner }));
