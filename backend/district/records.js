import { dayOf } from './calendar.js';

/** A person's employee, administrator and substitute records are one with the membership, and so are their ids. */
const keptAs = { Employee: 'OrgUser', Administrator: 'OrgUser', Substitute: 'OrgUser' };

/** Absences and vacancies are numbered apart, so that one of each may bear the same id. */
const numberedLike = { Vacancy: 'Absence' };

/**
 * Everything that the district keeps, by the type's name in the contract and by id.
 *
 * @param {() => string} now the local date-time
 */
export function createRecords(now) {
  const tables = {};

  function table(type) {
    const name = keptAs[type] ?? type;
    if (!tables[name]) {
      const firstId = numberedLike[name]
        ? table(numberedLike[name]).firstId
        : (Object.keys(tables).length + 1) * 10_000;
      tables[name] = { records: new Map(), firstId, nextId: firstId };
    }
    return tables[name];
  }

  return {
    now,
    get today() {
      return dayOf(now());
    },
    get: (type, id) => table(type).records.get(String(id)),
    all: (type) => [...table(type).records.values()],
    where(type, values) {
      const wanted = Object.entries(values);
      return this.all(type).filter((record) => wanted.every(([key, value]) => record[key] === value));
    },
    newId: (type) => String(table(type).nextId++),
    /** Takes the object as it is, with an id and a version. */
    add(type, record) {
      record.id ??= this.newId(type);
      record.rowVersion = '1';
      table(type).records.set(record.id, record);
      return record;
    },
    /** Fields without a value stay as they are. */
    change(record, values = {}) {
      for (const [key, value] of Object.entries(values)) if (value !== undefined) record[key] = value;
      record.rowVersion = String(Number(record.rowVersion) + 1);
      return record;
    },
    remove: (type, id) => table(type).records.delete(String(id)),
  };
}
