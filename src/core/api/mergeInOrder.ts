import {
  type FieldFunctionOptions,
  type FieldMergeFunction,
  isReference,
  type StoreObject,
} from '@apollo/client/cache';

type Tools = Pick<FieldFunctionOptions, 'mergeObjects' | 'readField'>;

/**
 * For lists whose entries stand for the same things in the same order each time, such as the weeks of a pay period: what
 * one answer knows of an entry stands beside what another does. A list of another length is a new one.
 */
export const mergeInOrder: FieldMergeFunction = (existing, incoming, tools) => mergeLists(existing, incoming, tools);

function mergeLists(existing: unknown, incoming: unknown, tools: Tools): unknown {
  if (!Array.isArray(existing) || !Array.isArray(incoming) || existing.length !== incoming.length) return incoming;
  return incoming.map((entry, index) => mergeEntries(existing[index], entry, tools));
}

function mergeEntries(existing: StoreObject, incoming: StoreObject, tools: Tools) {
  if (!existing || !incoming || (isReference(existing) && isReference(incoming))) return incoming;
  // Where only one answer gave the entry's id, the fields of the other go to that record.
  const [record, part] = isReference(incoming) ? [incoming, existing] : [existing, incoming];
  const fields = Object.entries(part).map(([name, value]) => {
    const [before, now] = [existing, incoming].map((entry) => tools.readField(name, entry));
    const known = Array.isArray(value) ? mergeLists(before, now, tools) : now;
    return [name, known === undefined ? value : known];
  });
  return tools.mergeObjects(record, Object.fromEntries(fields));
}
