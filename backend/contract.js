import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildASTSchema, GraphQLError, parse } from 'graphql';

// npm and Jest start every program in the project's root.
const contract = readdirSync('schema', { recursive: true })
  .filter((file) => file.endsWith('.graphql'))
  .map((file) => readFileSync(join('schema', file), 'utf8'))
  .join('\n');

export const schema = buildASTSchema(parse(contract, { noLocation: true }), { assumeValid: true });

const readDate = (length) => (value) => {
  if (/^\d{4}-\d\d-\d\d(T|$)/.test(value)) return value.slice(0, length);
  throw new GraphQLError(`"${value}" is not a date.`);
};
schema.getType('Date').parseValue = readDate(10);
schema.getType('DateTime').parseValue = readDate();

/** The values of an enumeration, without the one that stands for none of them. */
export const valuesOf = (name) =>
  schema
    .getType(name)
    .getValues()
    .map((value) => value.name)
    .filter((value) => value !== 'INVALID' && value !== 'NONE');
