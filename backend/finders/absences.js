import { vacanciesOf } from '../rules/absence.js';
import { isDenied as wasDenied } from '../rules/approval.js';

export const absenceFinders = (district) => ({
  /**
   * The next absence of an employee: one that a substitute covers, or one that was denied.
   *
   * @param {string} email
   * @param {{ isDenied?: boolean }} [wishes]
   */
  absence(email, { isDenied = false } = {}) {
    const [{ id: employeeId }] = district.where('OrgUser', { email, isEmployee: true });
    const isWanted = (absence) =>
      isDenied
        ? wasDenied(district, absence)
        : vacanciesOf(district, absence).some(({ details }) => details.some((day) => day.assignmentId));
    return district
      .where('Absence', { employeeId })
      .filter(({ details }) => details[0].startDate > district.today)
      .find(isWanted);
  },
});
