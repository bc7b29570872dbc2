import { jobs } from '../resolvers/jobs.js';
import { assignedDays, daysOfAssignment } from '../rules/jobs.js';

export const jobFinders = (district) => {
  const find = {
    /**
     * The next assignment of a substitute that is not over: of today, or of so many days.
     *
     * @param {string} email
     * @param {{ isToday?: boolean, days?: number }} [wishes]
     */
    assignment(email, { isToday = false, days: count } = {}) {
      const [user] = district.where('User', { loginEmail: email });
      const ids = new Set(assignedDays(district, user).map((day) => day.assignmentId));
      return [...ids]
        .map((id) => district.get('Assignment', id))
        .find((assignment) => {
          const days = daysOfAssignment(district, assignment);
          const isWanted = isToday ? days[0].startDate === district.today : days[0].startDate >= district.today;
          return isWanted && (!count || days.length === count);
        });
    },
    /** The days that an assignment still has, in their order. */
    assignedDays: (assignment) => daysOfAssignment(district, assignment),
    /**
     * An open job of so many days that a substitute can take, as a whole only or also in part. It is the only one that the
     * list of jobs has for the last name of the colleague who is absent.
     *
     * @param {string} email
     * @param {{ days?: number, isDividable?: boolean, organisation?: string, date?: string }} [wishes]
     */
    openJob(email, { days = 1, isDividable = false, organisation, date } = {}) {
      const [user] = district.where('User', { loginEmail: email });
      const orgIds = organisation && district.where('Organization', { name: organisation }).map(({ id }) => id);
      const found = jobs.VacancyQueries.subJobSearch(
        null,
        { id: user.id, orgIds, limit: Infinity },
        { district },
      ).results;
      const absentIn = ({ vacancy }) => vacancy.absenceId && find.absentColleague(vacancy).lastName;
      const job = found.find(
        (one) =>
          one.vacancy.details.length === days &&
          (!date || one.vacancy.details[0].startDate === date) &&
          Boolean(one.vacancy.allowSubToAcceptPart) === isDividable &&
          absentIn(one) &&
          found.filter((other) => absentIn(other) === absentIn(one)).length === 1,
      );
      return job && district.get('Vacancy', job.vacancy.id);
    },
    /** The colleague for whom a substitute is sought. */
    absentColleague: ({ absenceId }) => district.get('Employee', district.get('Absence', absenceId).employeeId),
  };
  return find;
};
