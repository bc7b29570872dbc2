import { getNamedType, getNullableType, isListType, Kind, print } from 'graphql';
import { label } from './documentFaults.mjs';

/**
 * Objects that operations select without an id, and not all with the same fields. The app's cache holds such an object
 * only as a part of the record around it, where the later answer would wipe out what an earlier one knew.
 *
 * `schema/withoutId.json` says what becomes of those that are known, by type or by `Type.field`:
 * - `sameOfItsRecord`: always the same object, so what the answers know of it stands side by side
 * - `sameInTheirOrder`: lists whose entries are the same each time, so the same holds for each entry
 * - `replacedAsWhole`: the later answer wins; pages that are open at once had better select the same fields
 * - `idsOfOtherRecords`: types whose id doesn't tell two objects apart
 */
export function cacheFaults(
  schema,
  documents,
  { sameOfItsRecord, sameInTheirOrder, replacedAsWhole, idsOfOtherRecords },
) {
  const definitions = documents.flatMap((document) => document.definitions);
  const fragments = new Map(definitions.filter(({ operation }) => !operation).map((one) => [one.name.value, one]));
  const known = new Set([...sameOfItsRecord, ...sameInTheirOrder, ...replacedAsWhole]);
  const seen = new Map();
  const faults = new Map();

  /** The fields of a selection, grouped as the cache holds them: by name and arguments. */
  function group(type, selections, found = new Map()) {
    for (const selection of selections) {
      if (selection.kind === Kind.FIELD) {
        const key = [selection.name.value, ...selection.arguments.map(print)].join(' ');
        const field = type.getFields?.()[selection.name.value];
        if (field) found.set(key, { type, field, nodes: [...(found.get(key)?.nodes ?? []), selection] });
      } else {
        const { typeCondition, selectionSet } = fragments.get(selection.name?.value) ?? selection;
        group(typeCondition ? schema.getType(typeCondition.name.value) : type, selectionSet.selections, found);
      }
    }
    return found;
  }

  /** Notes what an operation selects of the objects in these fields, and returns it as text. */
  function read(operation, place, fields) {
    const shapes = [...fields].map(([key, { type, field, nodes }]) => {
      const selections = nodes.flatMap(({ selectionSet }) => selectionSet?.selections ?? []);
      if (selections.length === 0) return key;
      const own = getNamedType(field.type);
      const inner = group(own, selections);
      const hasId = inner.has('id') && !idsOfOtherRecords.includes(own.name);
      const isList = isListType(getNullableType(field.type));
      // A list is replaced with all that it holds.
      const innerPlace = hasId ? own.name : place && !isList ? `${place}.${key}` : undefined;
      const shape = `${key} {${read(operation, innerPlace, inner)}}`;
      if (place)
        compare(operation, `${place}.${key}`, { type, field, own, hasId, isList, shape, keys: [...inner.keys()] });
      return hasId ? key : shape;
    });
    return shapes.sort().join(' ');
  }

  function compare(operation, place, { type, field, own, hasId, isList, shape, keys }) {
    const name = `${type.name}.${field.name}`;
    if (known.has(name) || known.has(own.name)) return;
    const use = { operation, hasId, text: isList ? shape : keys.sort().join(' ') };
    const others = seen.get(place) ?? [];
    seen.set(place, [...others, use]);
    const other = others.find((one) => !(one.hasId && hasId) && one.text !== use.text);
    if (!other || faults.has(name)) return;
    const [without, beside] = hasId ? [other, use] : [use, other];
    faults.set(
      name,
      `${label(without.operation)}: It selects ${name} without an id, and ${label(beside.operation)} selects other fields of it. Select the id in both, or say in schema/withoutId.json what the cache does with it.`,
    );
  }

  for (const definition of definitions) {
    if (!definition.operation) continue;
    const root = schema.getRootType(definition.operation);
    for (const [, { field, nodes }] of group(root, definition.selectionSet.selections)) {
      const groupType = getNamedType(field.type);
      const selections = nodes.flatMap(({ selectionSet }) => selectionSet?.selections ?? []);
      // The answer of a mutation is no place that another would look at; the records in it are.
      const place = definition.operation === 'query' ? groupType.name : undefined;
      read(definition, place, group(groupType, selections));
    }
  }
  return [...faults.values()];
}
