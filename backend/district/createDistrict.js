import { toLocal } from './calendar.js';
import { createChance } from './chance.js';
import { addDaysAround } from './daysAround.js';
import { addMessages } from './messages.js';
import { addOrganisations } from './organisations.js';
import { createRecords } from './records.js';
import { addStaff } from './staff.js';
import { addWishes } from './wishes.js';

/** Two school districts, the same each time but for their dates, which lie around the day that `now` gives. */
export function createDistrict(now) {
  const district = createRecords(() => toLocal(now()));
  const chance = createChance(2026);
  addStaff(district, addOrganisations(district), chance);
  addDaysAround(district, chance);
  addWishes(district, chance);
  addMessages(district);
  return district;
}
