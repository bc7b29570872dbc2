/*
 * Runs a GraphQL operation against the contract and gives its data and errors. Texts are parsed
 * and validated once and kept by their exact wording, which naming an operation and answering it
 * share. A text that can't be parsed throws from `readDocument` and isn't kept; one that breaks
 * the contract is kept with its faults and never executed.
 */
import { execute, GraphQLError, parse, validate } from 'graphql';
import { answerField } from './answerField.js';
import { schema } from './contract.js';

const documents = new Map();

/** Parses and checks each text once. */
function readDocument(text) {
  if (!documents.has(text)) {
    const document = parse(text);
    documents.set(text, { document, faults: validate(schema, document) });
  }
  return documents.get(text);
}

export function nameOfOperation({ query, operationName }) {
  const { definitions } = readDocument(query).document;
  return operationName ?? definitions.find(({ kind }) => kind === 'OperationDefinition')?.name?.value;
}

export async function answerOperation({ query, operationName, variables: variableValues }, contextValue) {
  const { document, faults } = readDocument(query);
  if (faults.length > 0) return { errors: faults };
  const answer = await execute({
    schema,
    document,
    operationName,
    variableValues,
    contextValue,
    fieldResolver: answerField,
  });
  // Without errors this stays undefined, and JSON leaves the key out.
  return { ...answer, errors: answer.errors?.flatMap(report) };
}

/** Several refusals at once are several errors. What nobody meant to refuse is told to the developer as well. */
function report(error) {
  const { originalError, path } = error;
  if (originalError instanceof AggregateError) {
    // Each refusal keeps the path of the field that failed.
    return originalError.errors.map(({ message, extensions }) => new GraphQLError(message, { path, extensions }));
  }
  if (originalError && !(originalError instanceof GraphQLError)) console.error(originalError);
  return error;
}
