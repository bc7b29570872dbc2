import { dayOf } from './calendar.js';
import { numberFrom } from './chance.js';

/** A person's employee, administrator and substitute records are one with the membership, and so are their ids. */
const keptAs = { Employee: 'OrgUser', Administrator: 'OrgUser', Substitute: 'OrgUser' };

/** Absences and vacancies are numbered apart, so that one of each may bear the same id. */
const numberedLike = { Vacancy: 'Absence' };

/**
 * Everything that the district keeps, by the type's name in the contract and by id.
 *
 * @param {() => string} now the local date-time
 * @param {object} [source]
 * @param {ReturnType<typeof createRecords>} [source.original] records of which these are a copy, made type by type
 * @param {(type: string) => void} [source.prepare] is called before records of a type are read
 */
export function createRecords(now, { original, prepare } = {}) {
  const tables = {};
  let count = 0;
  const usedIds = new Set();
  /** The original's records with their copies: a record that others hold is theirs in the copy too. */
  const copies = new Map();

  /** What is frozen never changes and is everybody's. */
  function copy(value) {
    if (typeof value !== 'object' || value === null || Object.isFrozen(value)) return value;
    if (Array.isArray(value)) return value.map(copy);
    const known = copies.get(value);
    if (known) return known;
    const own = { ...value };
    if (own.rowVersion) copies.set(value, own);
    for (const key in own) if (typeof own[key] === 'object') own[key] = copy(own[key]);
    return own;
  }

  function table(type) {
    const name = keptAs[type] ?? type;
    tables[name] ??= { records: new Map(), taken: 0 };
    const own = tables[name];
    if (original && own.seenCount !== original.count) {
      const source = original.read(name);
      if (source.size > own.taken) {
        for (const [id, record] of [...source].slice(own.taken)) own.records.set(id, copy(record));
      }
      own.taken = source.size;
      own.seenCount = original.count;
    }
    return own.records;
  }

  function read(type) {
    prepare?.(keptAs[type] ?? type);
    return table(type);
  }

  const isUsed = (type, id) => usedIds.has(`${type} ${id}`) || Boolean(original?.isUsed(type, id));

  return {
    now,
    get today() {
      return dayOf(now());
    },
    read,
    isUsed,
    /** How many records were ever added. A copy that has seen as many has missed none. */
    get count() {
      return count;
    },
    get: (type, id) => read(type).get(String(id)),
    all: (type) => [...read(type).values()],
    where(type, values) {
      const wanted = Object.entries(values);
      const found = [];
      search: for (const record of read(type).values()) {
        for (const [key, value] of wanted) if (record[key] !== value) continue search;
        found.push(record);
      }
      return found;
    },
    /** An id that follows from what tells a record apart from others of its type, whatever else the district keeps. */
    newId(type, ...key) {
      table(type);
      for (let number = 1; ; number++) {
        const id = String(
          10_000_000 + (numberFrom([numberedLike[type] ?? type, ...key, number].join(' ')) % 90_000_000),
        );
        if (isUsed(type, id)) continue;
        usedIds.add(`${type} ${id}`);
        return id;
      }
    },
    /**
     * Takes the object as it is, with an id and a version.
     *
     * @param {string} type
     * @param {object} record
     * @param {(string | number)[]} [key] what tells it apart: by itself all texts and numbers that it is added with
     */
    add(type, record, key = Object.values(record).filter((value) => /string|number/.test(typeof value))) {
      record.id ??= this.newId(type, ...key);
      record.rowVersion = '1';
      table(type).set(record.id, record);
      count++;
      return record;
    },
    /** Fields without a value stay as they are. */
    change(record, values = {}) {
      for (const [key, value] of Object.entries(values)) if (value !== undefined) record[key] = value;
      record.rowVersion = String(Number(record.rowVersion) + 1);
      return record;
    },
    remove: (type, id) => table(type).delete(String(id)),
  };
}
