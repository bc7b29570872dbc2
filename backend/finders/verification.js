import { positionTypeOf } from '../rules/jobs.js';

export const verificationFinders = (district) => {
  const find = {
    /** Who stands in on a day. */
    substituteOn: ({ assignmentId }) => district.get('Employee', district.get('Assignment', assignmentId)?.employeeId),
    /**
     * The latest day that an administrator has still to verify, paid by the day or by the hour. Nobody else of that day
     * has the substitute's last name.
     *
     * @param {string} email
     * @param {{ payTypeId?: 'DAILY' | 'HOURLY' }} [wishes]
     */
    dayToVerify(email, { payTypeId = 'DAILY' } = {}) {
      const [{ orgId }] = district.where('OrgUser', { email, isAdmin: true });
      const worked = district
        .where('VacancyDetail', { orgId })
        .filter((day) => day.assignmentId && day.startDate < district.today)
        .sort((a, b) => b.startDate.localeCompare(a.startDate));
      const lastName = (day) => find.substituteOn(day).lastName;
      return worked.find(
        (day) =>
          !day.verifiedAtLocal &&
          positionTypeOf(district, district.get('Vacancy', day.vacancyId)).payTypeId === payTypeId &&
          !worked.some(
            (other) => other !== day && other.startDate === day.startDate && lastName(other) === lastName(day),
          ),
      );
    },
  };
  return find;
};
