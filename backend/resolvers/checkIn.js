/*
 * Answers the check-in report for one organisation and day: it filters the active employees,
 * builds a row for each through checkInRow and pages the result.
 */
import { checkInRow } from '../rules/checkIn.js';
import { positionsOf } from '../rules/schedule.js';
import { hasAny, isNamed, page } from './lists.js';

const byName = (a, b) => a.lastName.localeCompare(b.lastName) || a.firstName.localeCompare(b.firstName);

export const checkIn = {
  CheckInReportQueries: {
    paged(
      _,
      { orgId, date, locationIds, positionTypeIds, present, statuses, nameSearchText, ...paging },
      { district },
    ) {
      // Filters on the member run before checkInRow; those on present and status need the finished
      // row. present may be false, so only null or undefined switches that filter off.
      const rows = district
        .where('OrgUser', { orgId, isEmployee: true, active: true })
        .filter((member) => {
          const positions = positionsOf(district, member, date);
          return (
            isNamed(member, nameSearchText) &&
            hasAny(locationIds, ...positions.flatMap((position) => position.locationIds)) &&
            hasAny(positionTypeIds, ...positions.map((position) => position.positionTypeId))
          );
        })
        .sort(byName)
        .map((member) => checkInRow(district, member, date))
        .filter(
          (row) =>
            (present == null || row.present === present) &&
            hasAny(statuses, ...row.positions.map((one) => one.checkInStatus)),
        );
      return page(rows, paging);
    },
  },
};
