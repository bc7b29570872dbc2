import type { DocumentNode } from '@apollo/client';
import type { InMemoryCache, StoreObject } from '@apollo/client/cache';
import { Kind, type NameNode, visit } from 'graphql';

const VERSION = 'rowVersion';

/** The documents with which the cache is read and written. */
const ownDocuments = new WeakMap<DocumentNode, DocumentNode>();

/**
 * To the cache the version is another field in each operation, and in each fragment: wherever that is used, the version
 * comes with the same fields. Nobody else sees these names.
 */
function withOwnVersions(document: DocumentNode) {
  const known = ownDocuments.get(document);
  if (known) return known;
  const definitions = document.definitions.map((definition) => {
    const owner = 'name' in definition ? definition.name?.value : '';
    const name: NameNode = { kind: Kind.NAME, value: `${VERSION}In${owner}` };
    return visit(definition, {
      Field: (field) =>
        field.name.value === VERSION ? { ...field, name, alias: field.alias ?? field.name } : undefined,
    });
  });
  const own = { ...document, definitions };
  ownDocuments.set(document, own);
  return own;
}

/**
 * A record's version tells the server what its sender has seen. So each query keeps the versions of its own answers:
 * another one's newer version, which came without the fields that this one shows, would have old values pass for new.
 */
export function separateVersions(cache: InMemoryCache) {
  for (const name of ['read', 'write', 'diff'] as const) {
    const access = cache[name].bind(cache) as (options: never) => never;
    cache[name] = (options: { query: DocumentNode }) =>
      access({ ...options, query: withOwnVersions(cache.transformDocument(options.query)) } as never);
  }
}

interface Fields {
  [name: string]: unknown;
}

function* listRecords(value: unknown): Generator<Fields> {
  if (typeof value !== 'object' || value === null) return;
  if (!Array.isArray(value)) yield value as Fields;
  for (const part of Object.values(value)) yield* listRecords(part);
}

/** Whoever has seen the version that a write named has also seen what it made of the record. */
export function followWrite(cache: Pick<InMemoryCache, 'identify' | 'modify'>, sent: unknown, answer: unknown) {
  const named = new Set<string>();
  for (const record of listRecords(sent)) {
    const version = record[VERSION];
    if (version) for (const id of Object.values(record)) named.add(`${id} ${version}`);
  }
  for (const record of listRecords(answer)) {
    const { id, [VERSION]: version } = record;
    if (!version) continue;
    cache.modify({
      id: cache.identify(record as StoreObject),
      fields: (value, { fieldName }) =>
        fieldName.startsWith(VERSION) && named.has(`${id} ${value}`) ? version : value,
    });
  }
}
