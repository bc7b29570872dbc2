import { dayOf, toLocal, toUtc } from './calendar.js';
import * as features from './features.js';
import { addOrganisations } from './organisations.js';
import { createRecords } from './records.js';
import { addStaff } from './staff.js';

const originals = new Map();

/**
 * Two school districts, the same each time but for their dates, which lie around the day that `now` gives.
 * They are built once for each day; everybody gets a copy.
 *
 * @param {() => Date} now
 * @param {{ employees?: number }} [size] how many people the larger district employs
 */
export function createDistrict(now, { employees = 63 } = {}) {
  const midnight = `${dayOf(toLocal(now()))}T00:00:00`;
  const key = `${toUtc(midnight)} ${employees}`;
  if (!originals.has(key)) originals.set(key, createOriginal(midnight, employees));
  return createRecords(() => toLocal(now()), { original: originals.get(key) });
}

/** Schools and staff are always there. What a feature adds is built when something of it is first asked for. */
function createOriginal(midnight, employees) {
  /** What is still to be built before records of a type can be read. */
  const missing = new Map();
  const district = createRecords(() => midnight, {
    prepare(type) {
      const fills = missing.get(type) ?? [];
      missing.delete(type);
      for (const fill of fills) fill();
    },
  });
  addStaff(district, addOrganisations(district), employees);
  for (const { types, fill } of Object.values(features)) {
    let isFilled = false;
    const fillOnce = () => {
      if (isFilled) return;
      isFilled = true;
      fill(district);
    };
    for (const type of types) missing.set(type, [...(missing.get(type) ?? []), fillOnce]);
  }
  return district;
}
