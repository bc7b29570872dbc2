import { GraphQLError } from 'graphql';

/** The answer to a request that the server does not carry out. A warning can be overridden, an error can't. */
export const refusal = (code, text, severity = 'Error') =>
  new GraphQLError(text, { extensions: { data: { code, text, severity } } });

export function refuse(...reason) {
  throw refusal(...reason);
}

/** Refuses with all faults found, unless they are mere warnings that the person chose to ignore. */
export function refuseFaults(faults, ignoreWarnings) {
  const isError = ({ extensions }) => extensions.data.severity === 'Error';
  if (faults.some(isError) || (faults.length > 0 && !ignoreWarnings)) throw new AggregateError(faults);
}

/** Nobody overwrites what somebody else has changed since it was read. */
export function checkVersion(record, rowVersion) {
  if (!record) refuse('NotFound', 'This record does not exist any more.');
  if (rowVersion != null && rowVersion !== record.rowVersion) {
    refuse('RowVersionMismatch', 'Somebody else has changed this record. Load it again and repeat your change.');
  }
}
