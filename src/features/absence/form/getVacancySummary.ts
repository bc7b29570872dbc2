/*
 * Boils a vacancy down to what fits on its card: how far it is filled, which days are open, and
 * labels for days, shifts and places. The shifts are looked up once by day and then read in two
 * forms, grouped for comparing the days and flat for everything else.
 */
import { t } from '#/core/text';
import { minutesFromMidnightToFormatString } from '#/core/time/minutesFromMidnight';
import { dateStr } from '../machine';
import { type AbsenceVacancyView, type AbsenceVacancyViewRow, findShift } from '../screen/getVacancyViews';

export type FillStatus = 'unfilled' | 'partial' | 'filled' | 'noSubNeeded';

type Vacancy = Pick<AbsenceVacancyView, 'detailLookup' | 'detailStructure' | 'locationLookup' | 'subLookup'>;

/** The vacancy of one position in a few words. */
export function getVacancySummary({ detailLookup, detailStructure, locationLookup, subLookup }: Vacancy) {
  const dates = Object.keys(detailStructure);
  // An id without a shift in the lookup is dropped, while its date still counts in the days label.
  const shiftsByDay = Object.values(detailStructure).map((ids) =>
    ids.flatMap((id) => findShift(detailLookup, id) ?? []),
  );
  const shifts = shiftsByDay.flat();
  const [onlyDate] = dates;
  return {
    fillStatus: getFillStatus(shifts),
    openDates: [
      ...new Set(
        shifts.filter((shift) => shift.detail.needsReplacement && !shift.substituteId).map(({ date }) => date),
      ),
    ],
    daysLabel:
      dates.length === 1 && onlyDate
        ? dateStr.toDayOfWeekFormat(onlyDate)
        : t('{{count}} days', { count: dates.length }),
    shiftLabel: getShiftLabel(shiftsByDay),
    locationLabel: getLocationLabel(shifts, locationLookup),
    // Whoever had only days that were taken out has none any more.
    subs: Object.values(subLookup).filter(({ id }) => shifts.some(({ substituteId }) => substituteId === id)),
  };
}

function getFillStatus(shifts: readonly AbsenceVacancyViewRow[]): FillStatus {
  // This comes first because it also covers an empty list, which would otherwise pass the next
  // check and count as filled.
  if (!shifts.some(({ detail }) => detail.needsReplacement)) return 'noSubNeeded';
  if (shifts.every(({ substituteId }) => substituteId)) return 'filled';
  return shifts.some(({ substituteId }) => substituteId) ? 'partial' : 'unfilled';
}

function getShiftLabel([first, ...others]: readonly AbsenceVacancyViewRow[][]) {
  if (!first) return '';
  // Days are compared by their formatted times alone. Two days with 8 to 11 and 12 to 15 give "2
  // shifts", but 8 to 15 beside 8 to 12 gives "Varies by day", even though each has one shift.
  const textsOf = (day: readonly AbsenceVacancyViewRow[]) =>
    day.map(({ detail: { times } }) => {
      const [from, to] = [times.from, times.to].map(minutesFromMidnightToFormatString);
      return t('{{from}} - {{to}}', { from, to });
    });
  const texts = textsOf(first);
  if (others.some((day) => textsOf(day).join() !== texts.join())) return t('Varies by day');
  return texts.length === 1 ? (texts[0] ?? '') : t('{{count}} shifts', { count: texts.length });
}

function getLocationLabel(shifts: readonly AbsenceVacancyViewRow[], locations: Vacancy['locationLookup']) {
  // Shifts without a location share one entry. Two different ids give "2 locations" without
  // looking up a name, and a single id that the lookup lacks is called unknown.
  const ids = new Set(shifts.map(({ detail }) => detail.locationId ?? ''));
  if (ids.size !== 1) return t('{{count}} locations', { count: ids.size });
  const [id = ''] = ids;
  return locations[id]?.name ?? t('Unknown location');
}
