import { isOpenToSubs } from '../rules/jobs.js';

export const vacancyFinders = (district) => ({
  /**
   * The next vacancy of so many days that stands for no absence, in an administrator's district: one that is open to
   * substitutes, or that one substitute has.
   *
   * @param {string} email
   * @param {{ days?: number, isFilled?: boolean }} [wishes]
   */
  vacancy(email, { days = 1, isFilled = false } = {}) {
    const [{ orgId }] = district.where('OrgUser', { email, isAdmin: true });
    return district
      .where('Vacancy', { orgId, isNormalVacancy: true })
      .filter((vacancy) => vacancy.details.length === days && vacancy.details[0].startDate > district.today)
      .sort((a, b) => a.details[0].startDate.localeCompare(b.details[0].startDate))
      .find((vacancy) => Boolean(vacancy.details[0].assignmentId) === isFilled && isOpenToSubs(district, vacancy));
  },
});
